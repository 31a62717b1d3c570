/// <summary>The missions of a galaxy event. An item may help the crew member who is sent.</summary>
public static class GalaxyMessages
{
    /// <summary>
    /// Without an item the request has no such parameter at all: StartMission(7, 3) posts to
    /// galaxy_mission/start with mission_id 7 and crew_id 3 only.
    /// </summary>
    public static NetMsg.Builder StartMission(int missionId, int crewId, int? consumableArchetypeId = null) =>
        With("consumable_archetype", consumableArchetypeId, For("start", missionId).Param("crew_id", crewId));

    public static NetMsg.Builder AbandonMission(int missionId) => For("abandon", missionId);

    /// <summary>The reply brings the next mission, and the event's main one.</summary>
    public static NetMsg.Builder ClaimMission(int missionId, int goalIndex) => For("claim", missionId).Param("goal_index", goalIndex);

    /// <inheritdoc cref="ClaimMission"/>
    public static NetMsg.Builder SkipMission(int missionId, int goalIndex) => For("skip", missionId).Param("goal_index", goalIndex);

    /// <summary>
    /// Carries both the crew member that a start needs and the goal index that a claim needs,
    /// because one request covers the whole mission.
    /// </summary>
    public static NetMsg.Builder WarpMission(int missionId, int crewId, int goalIndex, int? consumableArchetypeId = null) =>
        With("consumable_archetype", consumableArchetypeId, For("warp", missionId).Param("crew_id", crewId).Param("goal_index", goalIndex));

    /// <summary>Paid with an item, otherwise with premium currency.</summary>
    public static NetMsg.Builder ResetCooldown(int crewId, int? consumableArchetypeId = null) =>
        With("consumable_archetype_id", consumableArchetypeId, NetMsg.Post("galaxy_mission/reset_crew_cooldown").Param("crew_id", crewId));

    /// <summary>
    /// Concerns the event rather than one mission, so it builds its request without For, which
    /// would add a mission_id.
    /// </summary>
    public static NetMsg.Builder RerollMissions(int eventInstanceId) => NetMsg.Post("galaxy_mission/reroll_missions").Param("event_instance_id", eventInstanceId);

    /// <summary>For developers.</summary>
    public static NetMsg.Builder FastForwardMission(int missionId, int minutes) => For("fast_forward_mission", missionId).Param("minutes", minutes);

    /// <inheritdoc cref="FastForwardMission"/>
    public static NetMsg.Builder FastForwardCooldown(int crewId, int minutes) =>
        NetMsg.Post("galaxy_mission/fast_forward_cooldown").Param("crew_id", crewId).Param("minutes", minutes);

    /// <summary>
    /// The action becomes the last part of the route, so it must be spelled as the server expects:
    /// "claim" gives galaxy_mission/claim.
    /// </summary>
    private static NetMsg.Builder For(string action, int missionId) => NetMsg.Post($"galaxy_mission/{action}").Param("mission_id", missionId);

    /// <summary>
    /// Only null leaves the parameter out; an id of 0 would still be sent. The key is passed in
    /// because the requests don't agree on it: a cooldown reset uses consumable_archetype_id, a
    /// start or warp consumable_archetype.
    /// </summary>
    private static NetMsg.Builder With(string key, int? item, NetMsg.Builder request) => item is { } id ? request.Param(key, id) : request;
}
