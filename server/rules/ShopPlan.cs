using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A faction's shop, as world/factionshops.json has it.</summary>
internal sealed class ShopPlan(JsonObject json)
{
    // Where goods never change by themselves, there is more of them the next day.
    private const int HoursOfADay = 24;

    public string Faction => json.Text("faction");
    public string Layout => FactionShops.LayoutOf(Faction);

    /// <summary>Whether the player can't ask for other goods.</summary>
    public bool IsStill => json.Is("is_still");

    /// <summary>Whether other goods come by themselves, after so many hours, and what they cost before.</summary>
    public bool Changes => json.ContainsKey("hours");
    public int Hours => json.Int("hours", HoursOfADay);
    public JsonObject? ChangePrice => json["refresh"]?.AsObject();

    /// <summary>The places, with how much room each has and the goods that take turns there.</summary>
    public IEnumerable<(string Size, IReadOnlyList<ShopGood> Goods)> Shelves =>
        json["shelves"].Objects().Select(place => (place.Text("size"), (IReadOnlyList<ShopGood>)[.. place["goods"].Objects().Select(good => new ShopGood(good))]));

    public IEnumerable<ShopGood> Goods => Shelves.SelectMany(place => place.Goods);

    /// <summary>What lies there for those to whom it is given.</summary>
    public IEnumerable<ShopGood> Gifts => Goods.Where(good => good.IsGift);

    public static IEnumerable<ShopPlan> All(World world) => world["factionshops"].Objects().Select(shop => new ShopPlan(shop));
}
