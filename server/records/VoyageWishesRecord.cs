using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A phase with a voyage of its own, and whom it favours.</summary>
internal sealed class VoyageWishesRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private static readonly string[] _wishes =
    [
        "featured_ships", "featured_crews", "antimatter_bonus_for_featured_ship", "antimatter_bonus_for_featured_crew",
        "antimatter_bonus_crew_traits", "antimatter_bonus_per_crew_trait", "antimatter_bonus_ship_traits", "antimatter_bonus_per_ship_trait",
    ];

    /// <param name="phase">The phase as the world's data has it, with the wishes.</param>
    public VoyageWishesRecord(VoyageOfferRecord offer, JsonObject phase) : this(new JsonObject(_wishes.Select(wish => KeyValuePair.Create(wish, phase[wish]?.DeepClone())))
    {
        ["voyage_symbol"] = offer.Symbol,
        ["primary_skill"] = offer.FirstSkill,
        ["secondary_skill"] = offer.SecondSkill,
    })
    {
    }

    public string Voyage => Json.Text("voyage_symbol");
    public IEnumerable<string> FavouredShips => Json["featured_ships"].Texts();

    /// <summary>The antimatter that a ship brings because it suits the event, or somebody of the crew.</summary>
    public int AntimatterFor(ShipRecord ship) => Bonus(ship, "ship");
    public int AntimatterFor(CrewRecord member) => Bonus(member, "crew");

    private int Bonus(JsonObject who, string kind) => Json[$"featured_{kind}s"].Texts().Contains(who.Text("symbol"))
        ? Json.Int($"antimatter_bonus_for_featured_{kind}")
        : Json[$"antimatter_bonus_{kind}_traits"].Texts().Count(trait => CrewSkills.HasTrait(who, trait)) * Json.Int($"antimatter_bonus_per_{kind}_trait");
}
