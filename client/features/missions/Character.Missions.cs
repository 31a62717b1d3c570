using Cadet;
using Conflict;
using Continuum;

/// <summary>The star map, and what there is to play on it.</summary>
public sealed partial class Character
{
    public NavMap? navMap;
    public List<Mission> accepted_missions = [];
    /// <summary>Quests that belong to no mission.</summary>
    public List<Quest> freestandingQuests = [];
    public List<Dispute> disputes = [];
    public List<Dispute.History> disputeHistories = [];
    public List<OpenPack> openPacks = [];
    /// <summary>What the captain has looked at on the star map.</summary>
    public List<NavMapCallToAction> navMapCallsToAction = [];
    public ConflictProgress? activeConflict;
    public Schedule? cadetSchedule;
    /// <summary>A developer has chosen the cadet challenge.</summary>
    public bool cadetOverridden;
    /// <summary>A developer has every challenge of a conflict succeed.</summary>
    public bool conflictGodMode;
    public Containers? continuumContainers;
    public ContinuumMissionProgress? ContinuumMissionProgress;

    private readonly RecordIndex<int, Mission> _missionsById = new(mission => mission.id);

    public Signal NavMapChanged { get; } = new();
    public Signal MissionsChanged { get; } = new();
    public Signal<Mission> MissionCompleted { get; } = new();
    public Signal QuestsChanged { get; } = new();
    public Signal FreestandingQuestsChanged { get; } = new();
    public Signal DisputesChanged { get; } = new();
    public Signal<Dispute> DisputeCompleted { get; } = new();
    public Signal DisputeHistoriesChanged { get; } = new();
    public Signal CadetScheduleChanged { get; } = new();
    public Signal OnContainersChanged { get; } = new();
    public Signal OnContinuumProgressChanged { get; } = new();

    /// <summary>Fetches missions of which only a part is known.</summary>
    public MissionFetcher missionFetcher => field ??= new(this);

    public bool HasActiveCadetChallenge => cadetSchedule is { IsCurrentActive: true };

    public Mission? GetMissionById(int missionId) => missionId == 0 ? null : _missionsById.FindFirst(accepted_missions, missionId);
    public Mission? GetMissionBySymbol(string? missionSymbol) =>
        missionSymbol is null ? null : accepted_missions.Find(mission => mission.symbol == missionSymbol);

    /// <summary>Gives a cadet challenge, and enters it first when the character doesn't have it yet. Null when the server refuses.</summary>
    public async Task<Mission?> EnterCadetAsync(int missionId)
    {
        if (GetMissionById(missionId) is { IsHearsay: false } mission)
        {
            if (MissionFetcher.IsMissionComplete(mission)) return mission;
            mission.quests = null;
        }
        return ErrorPanel.TryHandleError(await MissionMessages.EnterCadet(missionId).SendAsync(lockUI: true)) ? null : GetMissionById(missionId);
    }

    public bool HasVisitedCallToAction(NavMapCallToAction call) =>
        navMapCallsToAction.Find(known => (known.externalType, known.externalId) == (call.externalType, call.externalId)) is { visited: true };

    public void DispatchMissionChangedEvent() => MissionsChanged.Raise();
    public void DispatchMissionCompleted(Mission mission) => MissionCompleted.Raise(mission);
    public void DispatchQuestChangedEvent() => QuestsChanged.Raise();
    public void DispatchDisputeCompleted(Dispute dispute) => DisputeCompleted.Raise(dispute);

    private void SerializeMissions(IStreamSerializer s)
    {
        var hasMissions = s.SerializeList("accepted_missions", ref accepted_missions);
        _missionsById.Clear();
        if (hasMissions) MissionsChanged.Raise();
        s.SerializeList("navmap_pois", ref navMapCallsToAction);
        if (s.SerializePolymorphicList("freestanding_quests", ref freestandingQuests, Quest.QuestFactory)) FreestandingQuestsChanged.Raise();
    }
}
