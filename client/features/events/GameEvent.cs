/*
 * Holds the record of one run of an event as the server sends it, and tells listeners what has
 * changed in it. Serialize reads the fields in order, passes points and content to helpers that
 * raise signals, and finally settles PendingCalculation. The questions about state, such as
 * whether the event runs or a phase is open, are answered from these fields and the clock. A
 * refresh may put another object in the character's list, so screens that keep a record exchange
 * it through OnEventsChanged.
 */
[assembly: NetMsg.ObjectType<GameEvent>]

/// <summary>A timed activity with phases, goals and ranks. What the player does in it is up to the content of its phase.</summary>
public sealed partial class GameEvent : NetMsg.RootObject, ThresholdRewardOwner, Game.ObjectiveEvent.IScheduledEvent, ISerializable
{
    /// <summary>
    /// The numbers also give an order: GameEventService sorts by them from high to low when it
    /// picks the event to introduce, so Ready (2) comes before Opened (1).
    /// </summary>
    public enum Status
    {
        Unstarted = 0,
        Opened = 1,
        Ready = 2,
        Complete = 4,
    }

    /// <summary>The id of the event's definition. Most requests name the run instead.</summary>
    public int id;
    /// <summary>The id of this run of the event.</summary>
    public int instance_id;
    public string? symbol;
    public string? name;
    public string? description;
    public string? rules;
    public string? bonus_text;
    public string? rewards_teaser;
    public Reward[]? featured_crew;
    public Status status;
    public int victory_points;
    /// <summary>The points that the squadron adds.</summary>
    public int bonus_victory_points;
    /// <summary>
    /// HasStarted compares this with the clock: 30 seconds ahead means not started, zero or less
    /// means started.
    /// </summary>
    public Timestamp nextBegin;
    public List<Phase> phases = [];
    /// <summary>The kind of each phase.</summary>
    public List<string> ContentTypes = [];
    public int claimed_threshold_reward_points;
    public Reward[] unclaimed_threshold_rewards = [];
    public int last_threshold_points;
    public int next_threshold_points;
    public Reward[] next_threshold_rewards = [];
    public ThresholdReward[]? ThresholdRewards;
    public RankBracket[]? rankBrackets;
    public RankBracket[]? squadronRankBrackets;
    /// <summary>The phase whose content the player has opened.</summary>
    public int opened_phase;
    public EventContent? content;
    public Quest? quest;

    public bool _deleted;

    /// <summary>A phase is being scored, though the record does not say so yet.</summary>
    public bool PendingCalculation { get; set; }

    public Signal OnContentChanged { get; } = new();
    public Signal OnVictoryPointsChanged { get; } = new();
    public Signal OnBonusVictoryPointsChanged { get; } = new();

    public override string GetObjectTypeName() => "event";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("instance_id", ref instance_id);
        s.Serialize("symbol", ref symbol);
        s.Serialize("name", ref name);
        s.Serialize("description", ref description);
        s.Serialize("rules", ref rules);
        s.Serialize("bonus_text", ref bonus_text);
        s.Serialize("rewards_teaser", ref rewards_teaser);
        s.SerializeArray("featured_crew", ref featured_crew);
        s.SerializeEnum("status", ref status);
        SerializePoints(s, "victory_points", ref victory_points, OnVictoryPointsChanged);
        SerializePoints(s, "bonus_victory_points", ref bonus_victory_points, OnBonusVictoryPointsChanged);
        s.SerializeTimestamp("seconds_to_start", ref nextBegin);
        // The index is the position in the list, with 0 for the first phase. It is compared with
        // opened_phase and sent along in requests, so it must be set again whenever the list is
        // read.
        if (s.SerializeList("phases", ref phases))
            for (var i = 0; i < phases.Count; i++) phases[i].index = i;
        s.SerializeList("content_types", ref ContentTypes);
        s.Serialize("claimed_threshold_reward_points", ref claimed_threshold_reward_points);
        s.SerializeArray("unclaimed_threshold_rewards", ref unclaimed_threshold_rewards);
        s.Serialize("last_threshold_points", ref last_threshold_points);
        s.Serialize("next_threshold_points", ref next_threshold_points);
        s.SerializeArray("next_threshold_rewards", ref next_threshold_rewards);
        s.SerializeArray("threshold_rewards", ref ThresholdRewards);
        s.SerializeArray("ranked_brackets", ref rankBrackets);
        s.SerializeArray("squadron_ranked_brackets", ref squadronRankBrackets);
        SerializeContent(s);
        s.SerializePolymorphic("quest", ref quest, Quest.QuestFactory);
        if (!s.isLoading) return;

        // The flag bridges the time in which the record still calls the phase pending. Once the
        // record says calculating, the status itself answers IsCalculatingCurrentPhase; with no
        // current phase there is nothing left to wait for.
        if (CurrentPhase is not { status: Phase.Status.pending }) PendingCalculation = false;
        AfterLoad();
    }

    public override void AfterDelete()
    {
        // For screens that still hold this object: IsOpenedPhaseOver is true from now on, so
        // IsPhaseOpen is false, whatever the dates say.
        _deleted = true;
        base.AfterDelete();
    }

    /// <summary>
    /// While this is set, IsPhaseOpen is false, and the event does not count as over even when its
    /// last end time has passed.
    /// </summary>
    public void SetPendingCalculation(bool pending) => PendingCalculation = pending;

    public void FireOnContentChanged() => OnContentChanged.Raise();

    private static void SerializePoints(IStreamSerializer s, string key, ref int points, Signal changed)
    {
        // Raises the signal only for a real change: 100 read over 100 is silent, 150 over 100 is
        // not. It is raised as soon as the field is read, before Serialize gets to the phases and
        // the content.
        var before = points;
        if (s.Serialize(key, ref points) && points != before) changed.Raise();
    }

    /// <summary>
    /// Reads opened_phase before the content, because a change of phase, say from 0 to 1, drops the
    /// old content first. If the record then brings none, content stays null and OnContentChanged
    /// is not raised.
    /// </summary>
    private void SerializeContent(IStreamSerializer s)
    {
        var before = opened_phase;
        if (s.Serialize("opened_phase", ref opened_phase) && opened_phase != before)
        {
            // The next phase may be of another kind.
            content = null;
            PendingCalculation = false;
        }
        if (!s.SerializePolymorphic("content", ref content, EventContent.Factory) || content is null || !s.isLoading) return;
        // The parent comes before the signal, since listeners may ask the content for things that
        // it finds through its parent.
        content.SetParent(this);
        OnContentChanged.Raise();
    }
}
