using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Battles that admit only some ships and crew, and with whom the player goes there.</summary>
internal abstract class LimitedBattlesRecord(JsonObject json, Call? call) : WireRecord(json, call)
{
    protected const string Chosen = "setup";

    private const string Ship = "ship_id", Crew = "slots";

    public int MaxCrewRarity => Json.Int("max_crew_rarity");

    /// <summary>0 before any was chosen.</summary>
    public int ShipId => Json[Chosen].Int(Ship, 0);

    /// <summary>By their stations; 0 for nobody.</summary>
    public IEnumerable<int> CrewIds => Json[Chosen]?[Crew].Ints() ?? [];

    public bool Admits(ShipRecord ship) => ship.Rarity >= Json.Int("min_ship_rarity") && ship.Rarity <= Json.Int("max_ship_rarity");

    public void Choose(int ship, IEnumerable<int> crew) => Set(Chosen, new JsonObject { [Ship] = ship, [Crew] = new JsonArray([.. crew.Select(id => JsonValue.Create(id))]) });
}
