using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How hard a boss is in one of the difficulties of world/bosses.json.</summary>
internal sealed class BossTierPlan(JsonObject json)
{
    public JsonObject Json => json;

    /// <summary>Counts from 0.</summary>
    public int Tier => json.Int("tier");
    public bool NeedsAccess => json.Is("needs_access");

    public long Hull => json.Long("hull");
    public int Attack => json.Int("attack");
    public int Accuracy => json.Int("accuracy");

    /// <summary>The share of the hull that the other captains take off in the whole time.</summary>
    public double Fall => json.Number("fall");

    /// <summary>What all rewards grow with, and the damage at which there are some.</summary>
    public int Wealth => json.Int("wealth");
    public IEnumerable<JsonNode> Damage => json["damage"]!.AsArray().Select(least => least!);
}
