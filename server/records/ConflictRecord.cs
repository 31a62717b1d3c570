using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A conflict that is being played. Its id is that of the quest.</summary>
internal sealed class ConflictRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Key = "active_conflict";

    // What it takes over from the quest.
    private static readonly string[] _board = ["symbol", "id", "mission_id", "stages", "starting_challenge_id", "challenges", "star_background", "material_bundle", "cadet", "cadet_crew_select_info"];

    public int MissionId => Json.Int("mission_id", 0);
    public bool IsContinuum => Json.Is("continuum");

    /// <summary>The difficulty, as a number.</summary>
    public int Mastery => Array.IndexOf(Conflicts.MasteryLevels, MasteryName);
    public string MasteryName => Json.Text("mastery_level");

    /// <summary>One of <see cref="ConflictState"/>.</summary>
    public string Status { get => Json.Text("status"); set => Set("status", value); }
    public string Text { set => Set("text", value); }

    /// <summary>The team, in the order of its seats.</summary>
    public IEnumerable<int> Crew => Json["crew"].Ints();

    /// <summary>Who has tried the last challenge.</summary>
    public int TiredCrewId { get => Json.Int("tired_crew_id"); set => Set("tired_crew_id", value); }

    public int FirstChallenge => Json.Int("starting_challenge_id");

    /// <summary>What each challenge has become harder by.</summary>
    public JsonObject DifficultyModifiers { get => Json["difficulty_modifiers"]?.AsObject() ?? []; set => Set("difficulty_modifiers", value); }

    public IEnumerable<ResultRecord> Results => Json["results"].Objects().Select(result => new ResultRecord(result, Owner));

    /// <summary>What the end will bring, when it is a good one.</summary>
    public int PendingXp => Json["pending_rewards"]!.Int("character_xp");
    public IEnumerable<JsonObject> PendingLoot => Json["pending_rewards"]!["loot"].Objects();

    public static ConflictRecord? Of(Call call) => call.Character[Key] is JsonObject run ? new(run, call) : null;

    public static void Begin(Call call, JsonObject quest, int missionId, IEnumerable<int> team, int mastery) =>
        call.Set(call.Character, Key, new JsonObject(quest.Where(field => _board.Contains(field.Key)).Select(field => KeyValuePair.Create(field.Key, field.Value?.DeepClone())))
        {
            ["mission_id"] = missionId,
            ["title"] = quest.Text("name"),
            ["crew"] = new JsonArray([.. team.Select(id => JsonValue.Create(id))]),
            ["status"] = ConflictState.Started,
            ["results"] = new JsonArray(),
            ["text"] = "",
            ["tired_crew_id"] = 0,
            ["difficulty_modifiers"] = new JsonObject(),
            ["pending_rewards"] = Pending(0, []),
            ["mastery_level"] = Conflicts.MasteryLevels[mastery],
            ["continuum"] = quest.Is("continuum"),
        });

    public static void End(Call call) => call.Set(call.Character, Key, null);

    /// <summary>Answers with the conflict as it stands.</summary>
    public void Repeat() => Call.Repeat(Call.Character, Key);

    public ChallengeRecord Challenge(int id) => new(Json["challenges"].WithId(id)!, Owner);

    public bool HasWon(int challenge) => Json["results"].WithId(challenge) is { } result && new ResultRecord(result).IsSuccess;

    public void SetResults(IEnumerable<ResultRecord> results) => Set("results", new JsonArray([.. results.Select(result => result.Json.Parent is null ? result.Json : result.Json.DeepClone())]));

    public void SetPending(int xp, IEnumerable<JsonObject> loot) => Set("pending_rewards", Pending(xp, loot));

    private static JsonObject Pending(int xp, IEnumerable<JsonObject> loot) => new() { ["character_xp"] = xp, ["loot"] = new JsonArray([.. loot]) };
}

internal static class ConflictState
{
    public const string Started = "Started";
    public const string Succeeded = "Succeeded";
    public const string Failed = "Failed";
}

/// <summary>How somebody has done at a challenge, whose id it has. One that was only reached has nobody.</summary>
internal sealed class ResultRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public ResultRecord(int challenge, int crew) : this(new JsonObject { ["id"] = challenge, ["crew"] = crew })
    {
    }

    public int CrewId => Json.Int("crew");

    /// <summary>What has been reached in all, of it by chance, and between what that could be.</summary>
    public int Competency { set => Set("competency", value); }
    public (int Value, int Min, int Max) Roll
    {
        set
        {
            Set("competency_bonus", value.Value);
            Set("min_competency_bonus", value.Min);
            Set("max_competency_bonus", value.Max);
        }
    }

    public IEnumerable<BonusRecord> Bonuses { set => Set("bonuses_applied", new JsonArray([.. value.Select(bonus => bonus.Json)])); }
    public bool IsSuccess { get => Json.Is("success"); set => Set("success", value); }
    public bool IsCritical { get => Json.Is("critical_success"); set => Set("critical_success", value); }
    public bool HasJackpot { get => Json.Is("jackpot_claimed"); set => Set("jackpot_claimed", value); }
    public string Text { get => Json.Text("text"); set => Set("text", value); }
    public IEnumerable<JsonObject> Loot { set => Set("rewards", new JsonObject { ["loot"] = new JsonArray([.. value.Select(reward => reward.DeepClone())]) }); }
}

/// <summary>A part of what somebody has reached at a challenge that was no chance.</summary>
internal sealed class BonusRecord(JsonObject json) : WireRecord(json, call: null)
{
    public BonusRecord(string type, string name, int value) : this(new JsonObject { ["type"] = type, ["name"] = name, ["value"] = value })
    {
    }

    public int Value => Json.Int("value");
}
