using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>An event as the world's data has it, which captains meet again and again.</summary>
internal sealed class EventPlan(JsonObject json)
{
    public int Id => json.Int("id");
    public string Symbol => json.Text("symbol");
    public string Name => json.Text("name");
    public string Description => json.Text("description");
    public string Rules => json.Text("rules");
    public string BonusText => json.Text("bonus_text");
    public string Teaser => json.Text("rewards_teaser");

    /// <summary>The symbols of the two whom it is about.</summary>
    public IReadOnlyList<string> Crew => [.. json["crew"].Texts()];

    /// <summary>The story that leads into it; null when there is none.</summary>
    public JsonNode? Story => json["quest"]?.DeepClone();

    /// <summary>The points of whoever wins it.</summary>
    public int Best => json.Int("best");

    /// <summary>The points at which there are rewards for a captain, and for all who help with a goal.</summary>
    public IEnumerable<int> Steps => json["steps"].Ints();
    public IEnumerable<int> GoalSteps => json["goal_steps"].Ints();

    public IReadOnlyList<PhasePlan> Phases => [.. json["phases"].Objects().Select(phase => new PhasePlan(phase))];

    /// <summary>What its phases are about, each kind once.</summary>
    public IEnumerable<string> Kinds => Phases.Select(phase => phase.Kind).Distinct();

    /// <summary>By how much some of the crew are better at making things for it.</summary>
    public JsonNode CrewFactors => json["crew_bonuses"]!.DeepClone();

    /// <summary>The errands of its phases, what each brings, the great one, and whom they suit.</summary>
    public IReadOnlyList<ErrandPlan> Errands => [.. json["errands"].Objects().Select(errand => new ErrandPlan(errand))];
    public JsonNode ErrandRewards => json["rewards"]!;
    public ErrandPlan GreatErrand => new(json["main"]!.AsObject());
    public JsonNode FavouredCrew => json["featured_crews"]!.DeepClone();
    public JsonNode FavouredTraits => json["featured_traits"]!.DeepClone();

    public static IEnumerable<EventPlan> All(World world) => world["events"].Objects().Select(plan => new EventPlan(plan));

    public static EventPlan? Find(World world, string symbol) => world.Find("events", symbol) is { } plan ? new(plan) : null;

    /// <summary>That of an event which the player has.</summary>
    public static EventPlan Of(World world, EventRecord running) => Find(world, running.Symbol)!;
}

/// <summary>A phase of an event as the world's data has it. What it has beyond that is for the class of its kind.</summary>
internal sealed class PhasePlan(JsonObject json)
{
    public JsonObject Json => json;

    /// <summary>One of <see cref="EventKind"/>.</summary>
    public string Kind => json.Text("kind");
    public int Hours => json.Int("hours");
    public string Image => json.Text("splash");
    public IReadOnlyList<GoalPlan> Goals => [.. json["goals"].Objects().Select(goal => new GoalPlan(goal))];
}

/// <summary>A goal of a phase as the world's data has it.</summary>
internal sealed class GoalPlan(JsonObject json)
{
    /// <summary><see cref="EventGoalRecord.Everybody"/> for one that is for no faction.</summary>
    public int FactionId => json.Int("faction", EventGoalRecord.Everybody);
    public string Flavor => json.Text("flavor", "");
}
