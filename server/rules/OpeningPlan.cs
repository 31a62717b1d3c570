using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What comes to captains together, as world/openings.json has it: missions, disputes and scenes, by their symbols.</summary>
internal sealed class OpeningPlan(JsonObject json)
{
    /// <summary>The level of the captain at which it comes at the earliest.</summary>
    public int Level => json.Int("level");

    public IEnumerable<string> Missions => json["missions"].Texts();
    public IEnumerable<string> Disputes => json["disputes"].Texts();
    public IEnumerable<string> Quests => json["quests"].Texts();

    /// <summary>The missions of which one has to be over, so many hours before it comes; null for nothing and for at once.</summary>
    public IReadOnlyList<string>? After => json["after"] is { } missions ? [.. missions.Texts()] : null;
    public double? Hours => (double?)json["hours"];

    public static IEnumerable<OpeningPlan> All(World world) => world["openings"].Objects().Select(opening => new OpeningPlan(opening));
}
