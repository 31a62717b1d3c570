/// <summary>The missions of a dispute, and what became of it.</summary>
public sealed partial class Dispute
{
    /// <summary>A mission of the dispute has something to play.</summary>
    public bool HasQuest => Character.Get.accepted_missions.Exists(mission => mission.dispute_id == id && mission.current_quest is not null);

    /// <summary>All has been played but the end, which is the player's to choose.</summary>
    public bool IsVictoryAvailable => IsStarted && CanResolve && !HasQuest && GetResolutionMission() is null;

    /// <summary>What the player knows of each faction that competes; null for one the player doesn't know.</summary>
    public List<Faction?> GetFactions() => factionDatas.ConvertAll(faction => Character.Get.FindFactionById(faction.id));

    /// <summary>The finished episode, once it is over.</summary>
    public History? GetHistory() => Character.Get.disputeHistories.Find(history => history.id == descId);
    public FactionData? GetWinner() => GetHistory() is { } history ? GetFactionData(history.faction_id) : null;

    public bool IsResolutionMission(Mission mission) => factionDatas.Exists(faction => faction.resolution_mission_id == mission.id);

    /// <summary>The resolution that the player has begun; null before that.</summary>
    public Mission? GetResolutionMission() => factionDatas.Select(faction => Character.Get.GetMissionById(faction.resolution_mission_id))
        .FirstOrDefault(mission => mission is { state: not Mission.State.Unstarted });

    public Task<Mission?> FetchFirstMissionAsync() => Character.Get.missionFetcher.FetchAsync(first_mission_id);

    /// <summary>The first mission, and the resolution that the player has begun.</summary>
    /// <param name="lockUI">Whether the player waits while a request is needed.</param>
    public async Task<(Mission? First, Mission? Resolution)> FetchMissionsAsync(bool lockUI = false)
    {
        var missions = await Character.Get.missionFetcher.FetchAsync([first_mission_id, .. factionDatas.Select(faction => faction.resolution_mission_id)], lockUI);
        return (missions.FirstOrDefault(mission => mission?.id == first_mission_id),
            missions.LastOrDefault(mission => mission is { state: not Mission.State.Unstarted } && IsResolutionMission(mission)));
    }
}
