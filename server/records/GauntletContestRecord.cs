using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How one contest of a gauntlet went.</summary>
internal sealed class GauntletContestRecord(JsonObject json) : WireRecord(json, call: null)
{
    public GauntletContestRecord(ContestRolls own, ContestRolls rival, bool hasWon, int points, int rivalScore, int box) : this(new JsonObject
    {
        ["player_rolls"] = new JsonArray([.. own.Rolls.Select(roll => (JsonNode)roll)]),
        ["opponent_rolls"] = new JsonArray([.. rival.Rolls.Select(roll => (JsonNode)roll)]),
        ["player_crit_rolls"] = new JsonArray([.. own.Criticals.Select(isCritical => (JsonNode)isCritical)]),
        ["opponent_crit_rolls"] = new JsonArray([.. rival.Criticals.Select(isCritical => (JsonNode)isCritical)]),
        ["win"] = hasWon,
        ["value"] = points,
        ["opponent_value"] = 0,
        ["opponent_score"] = rivalScore,
        ["loot_box_rarity"] = box,
    })
    {
    }

    public bool HasWon => Json.Is("win");

    /// <summary>The rarity of the box that a win brings.</summary>
    public int Box => Json.Int("loot_box_rarity");
}

/// <summary>What somebody has rolled, and which of it were critical ones.</summary>
internal sealed record ContestRolls(int[] Rolls, bool[] Criticals)
{
    public int Sum => Rolls.Sum();
}
