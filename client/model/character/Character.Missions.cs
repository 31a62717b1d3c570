/*
 * Holds the star map, missions, quests, disputes and event progress, with signals that announce
 * changes. SerializeMissions reads just the accepted missions and the freestanding quests;
 * Character.Serialize reads the star map, disputes, packs, conflict, cadet schedule and continuum
 * state itself. The Dispatch methods let other code raise a signal when no list has been read.
 * Mission lookups go through accepted_missions directly, so they need no index to be cleared.
 */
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
    /// <summary>
    /// Serialize reads the packs, and later the active conflict, without raising a signal.
    /// </summary>
    public List<OpenPack> openPacks = [];
    public ConflictProgress? activeConflict;
    public Schedule? cadetSchedule;
    /// <summary>A developer has chosen the cadet challenge.</summary>
    public bool cadetOverridden;
    public Containers? continuumContainers;
    public ContinuumMissionProgress? ContinuumMissionProgress;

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

    /// <summary>
    /// Id 0 stands for no mission. Missions that aren't accepted are not found.
    /// </summary>
    public Mission? GetMissionById(int missionId) => missionId == 0 ? null : accepted_missions.Find(mission => mission.id == missionId);
    public Mission? GetMissionBySymbol(string? missionSymbol) =>
        missionSymbol is null ? null : accepted_missions.Find(mission => mission.symbol == missionSymbol);

    public void DispatchMissionChangedEvent() => MissionsChanged.Raise();
    /// <summary>
    /// Passes the mission on to listeners and leaves accepted_missions as it is.
    /// </summary>
    public void DispatchMissionCompleted(Mission mission) => MissionCompleted.Raise(mission);
    public void DispatchQuestChangedEvent() => QuestsChanged.Raise();
    public void DispatchDisputeCompleted(Dispute dispute) => DisputeCompleted.Raise(dispute);

    private void SerializeMissions(IStreamSerializer s)
    {
        if (s.SerializeList("accepted_missions", ref accepted_missions)) MissionsChanged.Raise();
        // Quests come in several types, so the list is read with a factory that makes them.
        if (s.SerializePolymorphicList("freestanding_quests", ref freestandingQuests, Quest.QuestFactory)) FreestandingQuestsChanged.Raise();
    }
}
