using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// A quest: as a mission lists it, with the player's stars; as the player has it while it is next; or as the world knows it, with its
/// board or its screens.
/// </summary>
internal sealed class QuestRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public string Symbol => Json.Text("symbol", "");
    public string Name => Json.Text("name");

    /// <summary>One of <see cref="QuestType"/>.</summary>
    public string Type => Json.Text("quest_type");

    /// <summary>One of <see cref="QuestStatus"/>.</summary>
    public string Status { get => Json.Text("status", ""); set => Set("status", value); }

    /// <summary>What the player has yet to play.</summary>
    public bool IsLocked { get => Json.Is("locked"); set => Set("locked", value); }

    /// <summary>The run of the event whose story it is.</summary>
    public int EventInstance { set => Set("event_instance_id", value); }

    public string Place { set => Set("place", value); }

    public IEnumerable<MasteryRecord> Levels => Json["mastery_levels"].Objects().Select(level => new MasteryRecord(level, Owner));

    /// <summary>Whether it has stars, and can be played again for them. A story is told once.</summary>
    public bool HasLevels => Json["mastery_levels"] is JsonArray { Count: > 0 };

    /// <summary>The ways through a dialogue, and the way on which it is.</summary>
    public IEnumerable<string> Ways => Json["compiled_paths"].Texts();
    public string? Way { get => (string?)Json["current_quest_path"]; set => Set("current_quest_path", value); }

    /// <summary>What an answer of a dialogue brings.</summary>
    public JsonNode? RewardsOf(int screen, int answer) => Json["screens"]![screen]!["responses"]![answer]!["loot_rewards"];

    /// <summary>The board of a conflict.</summary>
    public IEnumerable<ChallengeRecord> Challenges => Json["challenges"].Objects().Select(challenge => new ChallengeRecord(challenge, Owner));
    public JsonObject? CrewRequirement => Json["crew_requirement"]?.AsObject();
    public bool IsCadets => Json.Is("cadet");
    public bool IsContinuum => Json.Is("continuum");

    /// <summary>Makes a quest of a new mission one that is yet to be played.</summary>
    public static void Lock(JsonObject quest) => quest["locked"] = true;

    /// <summary>Says who calls for a quest. Once nobody did.</summary>
    public static void NameCaller(JsonObject quest, World world)
    {
        if (quest["notifier_icon"] is null && world["quests"].WithId(quest.Int("id"))?["notifier_icon"] is { } caller)
            quest["notifier_icon"] = caller.DeepClone();
    }

    public MasteryRecord Level(int mastery) => Levels.ElementAtOrDefault(mastery) ?? throw new GameError(400, "There is no such level");
}

internal static class QuestType
{
    public const string Narrative = "NarrativeQuest";
    public const string Conflict = "ConflictQuest";
    public const string ShipBattle = "ShipBattleQuest";
    public const string Animation = "AnimationQuest";
}

internal static class QuestStatus
{
    public const string Unstarted = "Unstarted";
    public const string Started = "Started";
    public const string Completed = "Completed";
}
