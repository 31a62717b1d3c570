[assembly: NetMsg.ObjectType<ServerState.Voyage.Voyage>]

namespace ServerState.Voyage;

/// <summary>
/// A long journey of a ship of the player's. The server tells its story, and stops it where the player has to decide.
/// </summary>
public sealed partial class Voyage : NetMsg.RootObject, ISerializable
{
    public int id;
    public string? name;
    /// <summary>The symbol of the offer that the voyage was started from.</summary>
    public string? symbol;
    public string? description;
    public VoyageType voyageType;
    public int eventInstanceId;
    /// <summary>The place of the phase in its event.</summary>
    public int phaseId;
    public int shipId;
    /// <summary>The name that the ship got for this voyage.</summary>
    public string? shipName;
    public State state;

    // The antimatter that is left. Without it the voyage fails.
    public int maxHp;
    public int hp;

    /// <summary>How many entries of the story the client has.</summary>
    public int logIndex;

    // Times in seconds. They go on by themselves between two replies, frame by frame, for which a float is too coarse after some hours.
    public double duration;
    public double recallTimeLeft;

    public Cost reviveCost = new();
    public Cost speedupCost = new();
    public global::Rewards pendingRewards = new();
    public global::Rewards grantedRewards = new();
    public List<VoyageCrewSlot> crewSlots = [];
    public VoyageOrdersSkills? orderSkills;
    public string? shipTrait;
    public VoyageSkillAggregates? skillAgggregates;

    // The decision that the voyage waits for.
    public Dilemma? dilemma;
    public Encounter? encounter;

    public EncounterSkipBoost? encounterSkipBoost;
    public FastForwardBoost? fastForwardBoost;
    public int secondsBetweenDilemmas = 1;
    public int narrativeEventsFrequencySeconds = 20;
    public int rewardsFrequencyEvents = 7;
    public float secondsSinceLastDilemma;

    private bool _firstLeave;
    private int _secondsTilNextEvent;
    private string _nextInteraction = "";
    private int _timeTillNextInteraction;
    private DateTime _lastRefreshTime;

    public enum State
    {
        unstarted,
        started,
        failed,
        recalled,
        completed,
    }

    public enum VoyageType
    {
        Common,
        VoyageEvent,
    }

    /// <summary>The server's names for the voyage types, in the same order.</summary>
    private enum VoyageTypeInternal
    {
        dilemma,
        encounter,
    }

    public Signal<int> HpChanged { get; } = new();
    public Signal<State> StateChanged { get; } = new();

    public bool IsCompleted => state is State.failed or State.completed;
    /// <summary>It goes on only when the player has decided.</summary>
    public bool WaitsForDecision => dilemma is { state: Dilemma.State.unresolved } || encounter is { state: Encounter.State.unresolved };
    /// <summary>The player has left the log before, and knows that the voyage goes on.</summary>
    public bool FirstLeave => _firstLeave;
    public int SecondsTilNextEvent => _secondsTilNextEvent;
    /// <summary>The next event that will need the player.</summary>
    public string NextInteraction => _nextInteraction;
    public int TimeTillNextInteraction => _timeTillNextInteraction;
    public DateTime LastRefreshTime => _lastRefreshTime;

    public override string GetObjectTypeName() => "voyage";

    public void Serialize(IStreamSerializer s)
    {
        var wasKnown = id != 0;
        s.Serialize("id", ref id);
        s.Serialize("name", ref name);
        s.Serialize("symbol", ref symbol);
        s.Serialize("description", ref description);
        SerializeType(s, ref voyageType);
        if (IsVoyageEvent())
        {
            s.Serialize("event_instance_id", ref eventInstanceId);
            s.Serialize("phase_id", ref phaseId);
        }
        s.Serialize("ship_id", ref shipId);
        s.Serialize("ship_name", ref shipName);
        if (s.SerializeEnum("state", ref state)) StateChanged.Raise(state);
        s.Serialize("max_hp", ref maxHp);
        if (s.Serialize("hp", ref hp)) HpChanged.Raise(hp);
        if (s.Serialize("log_index", ref logIndex) && wasKnown) _lastRefreshTime = Clock.UtcNow;
        var shown = duration;
        SerializeSeconds(s, "voyage_duration", ref duration);
        // The server tells whole seconds only.
        if (wasKnown && shown - duration is > 0 and < 1) duration = shown;
        SerializeSeconds(s, "recall_time_left", ref recallTimeLeft);
        s.SerializeOrEmpty("revive_cost", ref reviveCost);
        s.SerializeOrEmpty("speedup_cost", ref speedupCost);
        s.SerializeOrEmpty("pending_rewards", ref pendingRewards);
        s.SerializeOrEmpty("granted_rewards", ref grantedRewards);
        s.SerializeList("crew_slots", ref crewSlots);
        s.Serialize("skills", ref orderSkills);
        s.Serialize("ship_trait", ref shipTrait);
        s.Serialize("skill_aggregates", ref skillAgggregates);
        s.Serialize("dilemma", ref dilemma);
        s.Serialize("encounter", ref encounter);
        s.Serialize("encounter_skip_boost", ref encounterSkipBoost);
        s.Serialize("fast_forward_boost", ref fastForwardBoost);
        s.Serialize("seconds_between_dilemmas", ref secondsBetweenDilemmas);
        s.Serialize("narrative_events_frequency", ref narrativeEventsFrequencySeconds);
        s.Serialize("rewards_frequency", ref rewardsFrequencyEvents);
        s.Serialize("seconds_since_last_dilemma", ref secondsSinceLastDilemma);
        s.Serialize("first_leave", ref _firstLeave);
        s.Serialize("time_to_next_event", ref _secondsTilNextEvent);
        SerializeNextInteraction(s);
        if (s.isLoading) AfterLoad();
    }

    public bool IsVoyageEvent() => voyageType == VoyageType.VoyageEvent;

    public bool IsOfEvent(int instanceId) => IsVoyageEvent() && eventInstanceId == instanceId;

    /// <summary>What the voyage has brought so far.</summary>
    public List<Reward> Rewards() => grantedRewards?.loot is { Count: > 0 } granted ? granted : pendingRewards?.loot ?? [];

    private static void SerializeSeconds(IStreamSerializer s, string key, ref double value)
    {
        var seconds = (float)value;
        if (s.Serialize(key, ref seconds)) value = seconds;
    }

    internal static void SerializeType(IStreamSerializer s, ref VoyageType type)
    {
        var wireType = (VoyageTypeInternal)type;
        if (s.SerializeEnum("voyage_type", ref wireType)) type = (VoyageType)wireType;
    }
}
