using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A choice that a voyage waits for, or that the world has for one.</summary>
internal sealed class DilemmaRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    /// <summary>One of the world's, as somebody meets it.</summary>
    public DilemmaRecord(int id, DilemmaRecord known, IEnumerable<DilemmaAnswerRecord> answers) : this(new JsonObject
    {
        ["id"] = id,
        ["symbol"] = known.Symbol,
        ["title"] = known.Json.Text("title"),
        ["icon"] = known.Json.Text("icon"),
        ["intro"] = known.Json.Text("intro"),
        ["state"] = DecisionState.Open,
        ["resolutions"] = new JsonArray([.. answers.Select(answer => answer.Json)]),
    })
    {
    }

    public string Symbol => Json.Text("symbol");

    /// <summary>One of <see cref="DecisionState"/>.</summary>
    public string State { get => Json.Text("state"); set => Set("state", value); }
    public bool IsOpen => State == DecisionState.Open;

    /// <summary>The only way on which it comes; null for one that comes on all. No client hears of it.</summary>
    public string? Way => (string?)Json["route"];

    public IReadOnlyList<DilemmaAnswerRecord> Answers => [.. Json["resolutions"].Objects().Select(answer => new DilemmaAnswerRecord(answer))];

    /// <summary>Whether there is such an answer, and somebody aboard who can give it.</summary>
    public bool CanChoose(int answer) => Answers.ElementAtOrDefault(answer) is { IsLocked: false };

    /// <summary>All that the world has.</summary>
    public static IEnumerable<DilemmaRecord> All(World world) => world["voyages"]["dilemmas"].Objects().Select(dilemma => new DilemmaRecord(dilemma));
}

/// <summary>What can be done about a dilemma.</summary>
internal sealed class DilemmaAnswerRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="crew">The symbols of those who do it.</param>
    public DilemmaAnswerRecord(DilemmaAnswerRecord known, IEnumerable<string> crew, bool isLocked) : this(new JsonObject
    {
        ["option"] = known.Json.Text("option"),
        ["skill"] = known.Skill,
        ["outro"] = known.Json.Text("outro"),
        ["outro_crew"] = new JsonArray([.. crew.Select(symbol => JsonValue.Create(symbol))]),
        ["locked"] = isLocked,
    })
    {
    }

    public string Skill => Json.Text("skill");
    public bool IsLocked => Json.Is("locked");

    /// <summary>What only the server knows: how much of the skill it takes, and what follows from it.</summary>
    public int Takes => Json.Int("takes", 0);
    public int Antimatter => Json.Int("antimatter", 0);
    public JsonNode? Rewards => Json["rewards"];
}

/// <summary>How far a dilemma, an encounter or one of its contests is.</summary>
internal static class DecisionState
{
    public const string Open = "unresolved";
    public const string Resolved = "resolved";
    public const string Won = "succeed";
    public const string Lost = "failed";
}
