using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Those who can bar a voyage's way, as the world's data has them.</summary>
internal sealed class EncounterPlan(JsonObject json)
{
    public string Symbol => json.Text("symbol");

    /// <summary>Those that help against them.</summary>
    public IEnumerable<string> Traits => json["traits"].Texts();
    public IReadOnlyList<ContestPlan> Contests => [.. json["contests"].Objects().Select(contest => new ContestPlan(contest))];

    public static IEnumerable<EncounterPlan> All(World world) => world["voyages"]["encounters"].Objects().Select(encounter => new EncounterPlan(encounter));
}

/// <summary>One of them, to be beaten at some skills.</summary>
internal sealed class ContestPlan(JsonObject json)
{
    /// <summary>The symbol of who it looks like.</summary>
    public string Face => json.Text("who");
    public string Name => json.Text("name");
    public string Text => json.Text("text");
    public IReadOnlyList<string> Skills => [.. json["skills"].Texts()];

    /// <summary>The chance of a critical, in percent, which only their leader has.</summary>
    public int? Critical => (int?)json["crit"];
}
