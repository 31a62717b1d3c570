using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Something that a faction sells, or everybody while an event runs, as the world's data has it.</summary>
internal sealed class ShopGood(JsonObject json)
{
    public ShopGood(string symbol, string item, int count, PriceRecord price, int limit)
        : this(new JsonObject { ["symbol"] = symbol, ["item"] = item, ["count"] = count, ["cost"] = price.Json, ["limit"] = limit })
    {
    }

    public string Symbol => json.Text("symbol");

    /// <summary>The symbol of what one gets, so many at once.</summary>
    public string Item => json.Text("item");
    public int Count => json.Int("count");

    /// <summary>Null for a gift.</summary>
    public JsonObject? Price => json["cost"]?.AsObject();

    /// <summary>How often everybody can buy it until others come; null for as often as they like.</summary>
    public int? Limit => (int?)json["limit"];

    /// <summary>What a captain in the middle of the game has bought of it today.</summary>
    public int BoughtBefore => json.Int("bought_before", 0);

    /// <summary>How well the faction has to think of the captain, and what it says to others.</summary>
    public int Reputation => json.Int("locked_below", 0);
    public string Requirement => json.Text("requirement");

    /// <summary>For how long of the shop's hours it lies there; null for all of them.</summary>
    public int? Minutes => (int?)json["minutes"];

    /// <summary>Whether it is put aside for those of whom the faction thinks so well, who get a letter then.</summary>
    public bool IsGift => json.Is("gift");
    public int GiftReputation => json.Int("from_reputation");
    public JsonObject Letter => json["letter"]!.DeepClone().AsObject();
}
