using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What world/continuum.json says of all missions into the continuum.</summary>
internal sealed class ContinuumPlan(World world)
{
    private readonly JsonNode _json = world["continuum"];

    public List<ContinuumMissionPlan> Missions => [.. _json["missions"].Objects().Select(mission => new ContinuumMissionPlan(mission))];

    /// <summary>That of a player in the middle of the game.</summary>
    public ContinuumMissionPlan OfVeterans => Missions.Find(mission => mission.Id == _json["veteran"]!.Int("mission"))!;

    /// <summary>How long each is open.</summary>
    public int Days => _json.Int("days");

    /// <summary>What a conflict teaches the captain, and the points that everybody there gets.</summary>
    public int CaptainXp => _json.Int("captain_xp");
    public int Points => _json.Int("points");

    /// <summary>How many points each slot for equipment of the continuum takes.</summary>
    public JsonNode SlotCosts => _json["slot_costs"]!;
}

/// <summary>What is special about one of them.</summary>
internal sealed class ContinuumMissionPlan(JsonObject json)
{
    public int Id => json.Int("id");

    /// <summary>The symbol of who is seen there.</summary>
    public string Portrait => json.Text("portrait");

    /// <summary>The symbol of what each level brings, by the level's name.</summary>
    public IEnumerable<(string Key, string Value)> Rewards => json["chain_rewards"]!.AsObject().Select(level => (level.Key, (string)level.Value!));
}
