/*
 * Holds the objective events as the server reports them and derives their stage, what can be
 * claimed and how many milestones are done. ObjectiveEventRoot loads the list of statuses; each
 * status loads its objectives and requests its archetypes by id, which arrive one by one through
 * OnArchetypeFetched. Changes are announced under typeof(ObjectiveEventStatus), to which
 * ObjectiveEventService listens. The stage depends on the clock, so it can change without any load
 * or notification.
 */
using Core.GameServer.Net;
using Game.Archetype;
using Game.Objective;

[assembly: NetMsg.ObjectType<Game.ObjectiveEvent.ObjectiveEventRoot>]
[assembly: NetMsg.ObjectType<Game.ObjectiveEvent.ObjectiveEventStatus>]

namespace Game.ObjectiveEvent;

/// <summary>An event that sets objectives all over the game: when it runs, who may take part, and how far the player is.</summary>
public sealed class ObjectiveEventStatus : NetMsg.RootObject, IScheduledEvent, ISerializable, IArchetypeCallback
{
    public int id;
    private Timestamp _announceAt;
    private Timestamp _startAt;
    private Timestamp _endAt;
    private string _name = "";
    private string _description = "";
    private int _levelGate;
    private ImageRef? _image;
    private Reward[] _rewards = [];
    private bool _completionRewardsClaimed;
    private Reward[] _participationRewards = [];
    private bool _participationRewardsClaimed;
    private bool _opened;
    private List<Objective.Objective> _objectives = [];
    private List<Prerequisite> _prerequisites = [];
    /// <summary>
    /// Filled as the cache delivers, so it may be partly filled for a while, and its order is that
    /// of arrival.
    /// </summary>
    private readonly List<ObjectiveArchetype> _objectiveArchetypes = [];

    public Timestamp AnnounceAt => _announceAt;
    public Timestamp StartAt => _startAt;
    public Timestamp EndAt => _endAt;
    public string Name => _name;
    public string Description => _description;
    public int LevelGate => _levelGate;
    public ImageRef? Image => _image;
    public IReadOnlyList<Reward> Rewards => _rewards;
    public bool CompletionRewardsClaimed => _completionRewardsClaimed;
    public IReadOnlyList<Reward> ParticipationRewards => _participationRewards;
    public bool ParticipationRewardsClaimed => _participationRewardsClaimed;
    public IReadOnlyList<ObjectiveArchetype> ObjectiveArchetypes => _objectiveArchetypes;
    public IReadOnlyList<Objective.Objective> Objectives => _objectives;
    public IReadOnlyList<Prerequisite> Prerequisites => _prerequisites;

    /// <summary>
    /// A timestamp is incomplete while it still lies ahead. With the start before the end, exactly
    /// one of this and the next two holds: upcoming until the start, in progress until the end,
    /// concluded after it.
    /// </summary>
    public bool IsUpcoming => _startAt.IsIncomplete;
    public bool IsInProgress => !_startAt.IsIncomplete && _endAt.IsIncomplete;
    public bool Concluded => !_endAt.IsIncomplete;
    public bool IsSufficientLevel => Character.Get.level >= _levelGate;
    /// <summary>
    /// The opened flag comes from the server; once it is loaded as true, ObjectiveEventService no
    /// longer refreshes at once on account of this event.
    /// </summary>
    public bool CanBeOpened => IsInProgress && !_opened && IsSufficientLevel;
    /// <summary>
    /// TrueForAll is true for an empty list, so without the count an event with no objectives
    /// loaded would offer its completion rewards.
    /// </summary>
    public bool AllObjectivesComplete => _objectives.Count > 0 && _objectives.TrueForAll(static objective => objective.IsComplete);
    public bool CanClaimEventRewards => AllObjectivesComplete && !_completionRewardsClaimed;
    public bool CanClaimMilestoneRewards => _objectives.Exists(static objective => objective.IsClaimable);
    /// <summary>
    /// Reaching a single milestone is enough, claimed or not: a value of 10 against a target of 10
    /// qualifies. An objective whose archetype has not arrived does not count.
    /// </summary>
    public bool QualifiesForParticipation => !_participationRewardsClaimed
        && _objectives.Exists(static objective => objective.Archetype?.Milestones.Any(milestone => objective.CurrentValue >= milestone.TargetValue) == true);
    /// <summary>
    /// Counts the archetypes that have arrived, so the total grows while they are being fetched.
    /// </summary>
    public int NumTotalMilestones => _objectiveArchetypes.Sum(static archetype => archetype.Milestones.Count);
    /// <summary>
    /// A complete objective counts its whole ladder, another one its claimed steps, where -1 gives
    /// 0. One complete with three milestones and one claimed up to index 1 make 3 + 2 = 5. A
    /// complete one without its archetype adds 0.
    /// </summary>
    public int NumCompletedMilestones => _objectives.Sum(static objective => objective.IsComplete ? objective.Archetype?.Milestones.Count ?? 0 : objective.MilestoneClaimed + 1);
    /// <summary>
    /// After the end this remains the end, which then lies in the past.
    /// </summary>
    public Timestamp NextRelevantTimestamp => IsUpcoming ? _startAt : _endAt;

    public override string GetObjectTypeName() => "objective_event_status";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeTimestamp("announce_at", ref _announceAt);
        s.SerializeTimestamp("start_at", ref _startAt);
        s.SerializeTimestamp("end_at", ref _endAt);
        s.SerializeOrEmpty("name", ref _name);
        s.SerializeOrEmpty("description", ref _description);
        s.Serialize("level_gate", ref _levelGate);
        s.Serialize("image", ref _image);
        s.SerializeArray("rewards", ref _rewards);
        s.Serialize("completion_rewards_claimed", ref _completionRewardsClaimed);
        s.SerializeArray("participation_rewards", ref _participationRewards);
        s.Serialize("participation_rewards_claimed", ref _participationRewardsClaimed);
        s.Serialize("opened", ref _opened);
        long[] ids = [];
        // The ids are read only while no archetype is there, so later loads do not fetch them all
        // again.
        if (_objectiveArchetypes.Count == 0 && s.SerializeArray("objective_archetype_ids", ref ids))
            foreach (var each in ids) ArchetypeCache.Get.FetchById((int)each, this);
        s.SerializeList("objectives", ref _objectives);
        s.SerializeList("prerequisites", ref _prerequisites);
        if (!s.isLoading) return;
        AfterLoad();
        EventBuffer.TryNotify(typeof(ObjectiveEventStatus));
    }

    public override void AfterDelete()
    {
        base.AfterDelete();
        // Deletion is announced too, so that the service checks again and drops a timer set for
        // this event.
        EventBuffer.TryNotify(typeof(ObjectiveEventStatus));
    }

    public void OnArchetypeFetched(Archetype.Archetype? archetype)
    {
        // Two loads before the first archetype arrives request each id twice. Dropping known ids
        // keeps NumTotalMilestones from counting a ladder double.
        if (archetype is not ObjectiveArchetype fetched || _objectiveArchetypes.Exists(known => known.Id == fetched.Id)) return;
        _objectiveArchetypes.Add(fetched);
        EventBuffer.TryNotify(typeof(ObjectiveEventStatus));
    }
}

/// <summary>Objectives that must be complete before another one can be worked on, all by their symbols.</summary>
public sealed class Prerequisite : ISerializable
{
    /// <summary>
    /// The symbol of the objective that has to wait for those in the list below. The pair is only
    /// stored here; whether they are complete is not checked in this class.
    /// </summary>
    private string _dependent = "";
    private List<string> _dependencies = [];

    public string Dependent => _dependent;
    public IReadOnlyList<string> Dependencies => _dependencies;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("dependent", ref _dependent);
        s.SerializeList("dependencies", ref _dependencies);
    }
}

/// <summary>All events made of objectives that the player has.</summary>
public sealed class ObjectiveEventRoot : NetMsg.RootObject, ISerializable
{
    public int id;
    private List<ObjectiveEventStatus> statuses = [];

    public static ObjectiveEventRoot Get => NetMsg.GetFirstAvailableInstance<ObjectiveEventRoot>("objective_event_root");

    public IReadOnlyList<ObjectiveEventStatus> Statuses => statuses;

    public override string GetObjectTypeName() => "objective_event_root";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeList("statuses", ref statuses);
        if (!s.isLoading) return;
        AfterLoad();
        // Those who listen to the root itself and those who listen to statuses in general are told
        // separately; the second call is the one that reaches ObjectiveEventService.
        EventBuffer.TryNotify(this);
        EventBuffer.TryNotify(typeof(ObjectiveEventStatus));
    }
}
