using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A line of a voyage's story.</summary>
internal sealed class StoryLineRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="kind">One of <see cref="StoryLineKind"/>.</param>
    /// <param name="crew">The symbols of those whom it names.</param>
    public StoryLineRecord(int number, string kind, string text, IEnumerable<string> crew, DateTimeOffset at) : this(new JsonObject
    {
        ["index"] = number,
        ["text"] = text,
        ["counter"] = number,
        ["encounter_type"] = kind,
        ["crew"] = new JsonArray([.. crew.Select(symbol => JsonValue.Create(symbol))]),
        ["event_time"] = at.ToUnixTimeSeconds(),
    })
    {
    }

    public DateTimeOffset At { set => Set("event_time", value.ToUnixTimeSeconds()); }
    public IEnumerable<JsonObject> Rewards { set => Set("rewards", new JsonObject { ["loot"] = new JsonArray([.. value]) }); }

    /// <summary>The test that a danger was for them.</summary>
    public void Test(string skill, bool isPassed) => Set("skill_check", new JsonObject { ["skill"] = skill, ["passed"] = isPassed });

    public void NameNobody() => Set("crew", new JsonArray());
}

/// <summary>What a line tells of. Only what went wrong is shown like damage.</summary>
internal static class StoryLineKind
{
    public const string Usual = "flavor";
    public const string Danger = "hazard";
    public const string Damage = "hp_change";
    public const string Find = "reward";
    public const string RareFind = "reward_found";
    public const string Dilemma = "dilemma";
    public const string Encounter = "encounter";
}
