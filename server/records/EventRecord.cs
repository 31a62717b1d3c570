using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A run of a timed event. What several runs have in common is in the world's data.</summary>
internal sealed class EventRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public const string List = "events";

    private const string EarnedBySquadron = "squadron_points", About = "content";

    /// <summary>One that no player has yet.</summary>
    public EventRecord(int id, int instance) : this(new JsonObject { ["id"] = id, ["instance_id"] = instance }) => IsUntold = true;

    /// <summary>The number of this run. Another run of the same event has the same id.</summary>
    public int Instance => Json.Int("instance_id");

    public string Symbol { get => Json.Text("symbol"); set => Set("symbol", value); }
    public string Name { get => Json.Text("name"); set => Set("name", value); }
    public string Description { set => Set("description", value); }
    public string Rules { set => Set("rules", value); }
    public string BonusText { set => Set("bonus_text", value); }
    public string Teaser { set => Set("rewards_teaser", value); }

    /// <summary>Whom it is about, as rewards.</summary>
    public IEnumerable<JsonObject> Crew { set => Set("featured_crew", new JsonArray([.. value])); }

    /// <summary>One of <see cref="EventStatus"/>.</summary>
    public string Status { get => Json.Text("status"); set => Set("status", value); }

    /// <summary>One that doesn't tell any more when it began did so two days before its first phase ends.</summary>
    public DateTimeOffset Begin { get => MomentOf("seconds_to_start") ?? Phases[0].End.AddDays(-2); set => Set("seconds_to_start", Moment.CountDown(value)); }
    public DateTimeOffset End => Phases[^1].End;

    public IReadOnlyList<EventPhaseRecord> Phases
    {
        get => [.. Json["phases"].Objects().Select(phase => new EventPhaseRecord(phase, Owner) { IsUntold = IsUntold })];
        set => Set("phases", new JsonArray([.. value.Select(phase => phase.Json)]));
    }

    /// <summary>The kinds of its phases, each one of <see cref="EventKind"/>.</summary>
    public JsonArray Kinds { get => Json["content_types"]!.AsArray(); set => Set("content_types", value); }

    /// <summary>The place of the phase that runs, or the last one.</summary>
    public int OpenedPhase { get => Json.Int("opened_phase", 0); set => Set("opened_phase", value); }
    public EventPhaseRecord Opened => Phases[OpenedPhase];

    /// <summary>What that phase is about; null before the beginning. Each kind has a record of its own for it.</summary>
    public JsonObject? Content => Json[About] as JsonObject;
    public string Kind => Content.Text("content_type", "");

    public ErrandsRecord? Errands => Kind == EventKind.Errands ? new(Content!, Owner) { IsUntold = IsUntold } : null;
    public ExpeditionRecord? Expedition => Kind == EventKind.Expedition ? new(Content!, Owner) { IsUntold = IsUntold } : null;
    public SkirmishRecord? Skirmish => Kind == EventKind.Skirmish ? new(Content!, Owner) { IsUntold = IsUntold } : null;
    public SuppliesRecord? Supplies => Kind == EventKind.Supplies ? new(Content!, Owner) { IsUntold = IsUntold } : null;
    public VoyageWishesRecord? Voyage => Kind == EventKind.Voyage ? new(Content!, Owner) { IsUntold = IsUntold } : null;

    /// <summary>The story that leads into it; null when there is none.</summary>
    public QuestRecord? Story => Json["quest"] is JsonObject quest ? new(quest, Owner) { IsUntold = IsUntold } : null;

    /// <summary>The captain's points, and those of them that others have brought.</summary>
    public int Points { get => Json.Int("victory_points"); set => Set("victory_points", value); }
    public int BonusPoints { get => Json.Int("bonus_victory_points", 0); set => Set("bonus_victory_points", value); }

    /// <summary>What developers have added to the points of the captain's squadron.</summary>
    public int SquadronPoints { get => Json.Int(EarnedBySquadron, 0); set => Set(EarnedBySquadron, value); }

    /// <summary>What so many points bring, the first step first.</summary>
    public IReadOnlyList<StepRecord> Steps { get => StepRecord.All(Json["threshold_rewards"]); set => Set("threshold_rewards", StepRecord.List(value)); }

    /// <summary>The points up to which steps have been paid, and what is still due.</summary>
    public int ClaimedPoints { get => Json.Int("claimed_threshold_reward_points", 0); set => Set("claimed_threshold_reward_points", value); }
    public IEnumerable<JsonObject> Due { get => Json["unclaimed_threshold_rewards"].Objects(); set => Set("unclaimed_threshold_rewards", new JsonArray([.. value])); }

    /// <summary>The steps between which the captain is, by their points, and what the next one brings.</summary>
    public int LastStep { set => Set("last_threshold_points", value); }
    public int NextStep { set => Set("next_threshold_points", value); }
    public IEnumerable<JsonObject> NextRewards { set => Set("next_threshold_rewards", new JsonArray([.. value])); }

    /// <summary>What places bring at the end: the captain's own, and that of the squadron.</summary>
    public IReadOnlyList<BracketRecord> Brackets { get => BracketRecord.All(Json["ranked_brackets"]); set => Set("ranked_brackets", BracketRecord.List(value)); }
    public IReadOnlyList<BracketRecord> SquadronBrackets { get => BracketRecord.All(Json["squadron_ranked_brackets"]); set => Set("squadron_ranked_brackets", BracketRecord.List(value)); }

    public static IEnumerable<EventRecord> Of(JsonObject character, Call? call = null) => character[List].Objects().Select(running => new EventRecord(running, call));

    /// <summary>Those of somebody who signs in only after this.</summary>
    public static IEnumerable<EventRecord> Untold(PlayerState player) => player.Character[List].Objects().Select(running => new EventRecord(running) { IsUntold = true });

    public void SetContent(string kind, JsonObject content)
    {
        content.Insert(0, "content_type", kind);
        Set(About, content);
    }

    public void SetStory(JsonNode? quest)
    {
        Set("quest", quest);
        // The client tells the story when the player comes, without asking first.
        if (Story is { } story)
            (story.Status, story.EventInstance) = (QuestStatus.Started, Instance);
    }

    /// <summary>Answers with the phase and its content. The client waits for them, whether they have changed or not.</summary>
    public void Repeat() => Call.Repeat(Json, "instance_id", "status", "phases", "opened_phase", About);
    public void RepeatPhases() => Call.Repeat(Json, "phases");
    public void RepeatPoints() => Call.Repeat(Json, "victory_points", "bonus_victory_points");
}

internal static class EventStatus
{
    public const string Unstarted = "Unstarted";

    /// <summary>The captain has looked at it.</summary>
    public const string Opened = "Opened";
}

/// <summary>What the phases of events are about.</summary>
internal static class EventKind
{
    public const string Shuttles = "shuttles";
    public const string Supplies = "gather";
    public const string Errands = "galaxy";
    public const string Voyage = "voyage";
    public const string Skirmish = "skirmish";
    public const string Expedition = "expedition";
}
