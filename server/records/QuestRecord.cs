using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// A quest: as a mission lists it, with the player's stars; as the player has it while it is next; or as the world knows it, with its
/// board or its screens.
/// </summary>
internal sealed class QuestRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string OfLevels = "mastery_levels";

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

    public string? Place { get => (string?)Json["place"]; set => Set("place", value); }

    public IEnumerable<MasteryRecord> Levels
    {
        get => Json[OfLevels].Objects().Select(level => new MasteryRecord(level, Owner) { IsUntold = IsUntold });
        set => Set(OfLevels, new JsonArray([.. value.Select(level => level.Json)]));
    }

    /// <summary>Whether it has stars, and can be played again for them. A story is told once.</summary>
    public bool HasLevels => Json[OfLevels] is JsonArray { Count: > 0 };

    /// <summary>The ways through a dialogue, and the way on which it is.</summary>
    public IEnumerable<string> Ways => Json["compiled_paths"].Texts();
    public string? Way { get => (string?)Json["current_quest_path"]; set => Set("current_quest_path", value); }

    /// <summary>What an answer of a dialogue brings.</summary>
    public JsonNode? RewardsOf(int screen, int answer) => Json["screens"]![screen]!["responses"]![answer]!["loot_rewards"];

    /// <summary>Who went there the last time.</summary>
    public IEnumerable<int> Crew { set => Set("crew", new JsonArray([.. value.Select(id => JsonValue.Create(id))])); }

    /// <summary>The board of a conflict.</summary>
    public IEnumerable<ChallengeRecord> Challenges => Json["challenges"].Objects().Select(challenge => new ChallengeRecord(challenge, Owner));
    public CrewRequirementRecord? CrewRequirement => Json["crew_requirement"] is JsonObject requirement ? new(requirement) : null;
    public bool IsCadets => Json.Is("cadet");
    public bool IsContinuum => Json.Is("continuum");

    /// <summary>With all that it takes to play it.</summary>
    public static QuestRecord Find(World world, int id) => new(world["quests"].WithId(id)!);

    /// <summary>As its mission in the world lists it; null when none does.</summary>
    public static QuestRecord? Listed(World world, int id) => MissionRecord.All(world).SelectMany(mission => mission.Quests).FirstOrDefault(quest => quest.Id == id);

    /// <summary>The same, to be changed.</summary>
    public QuestRecord Copy() => new(Json.DeepClone().AsObject());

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
