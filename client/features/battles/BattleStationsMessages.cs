/// <summary>Who sits at the battle stations.</summary>
public static class BattleStationsMessages
{
    /// <summary>
    /// Returns the builder, so that the caller can go on adding to the request.
    /// </summary>
    public static NetMsg.Builder AddCrew(int crewId, int index) => NetMsg.Post("battle_stations/add_crew").Param("crew", crewId).Param("index", index);

    /// <summary>
    /// Takes no index: the id alone tells whom to remove.
    /// </summary>
    public static NetMsg.Builder RemoveCrew(int crewId) => NetMsg.Post("battle_stations/remove_crew").Param("crew", crewId);

    /// <summary>
    /// Names crew and index by the same keys as AddCrew, under a path of its own, and lets ForEvent
    /// add which event they are for.
    /// </summary>
    public static NetMsg.Builder AddCrewForEvent(int crewId, int index, int eventInstanceId, int phase, string difficulty) =>
        ForEvent(NetMsg.Post("battle_stations/add_crew_for_event").Param("crew", crewId).Param("index", index), eventInstanceId, phase, difficulty);

    public static NetMsg.Builder RemoveCrewForEvent(int crewId, int eventInstanceId, int phase, string difficulty) =>
        ForEvent(NetMsg.Post("battle_stations/remove_crew_for_event").Param("crew", crewId), eventInstanceId, phase, difficulty);

    /// <summary>Seats exactly these, in their order.</summary>
    public static NetMsg.Builder ForceSync(string rosterIds) => NetMsg.Post("battle_stations/force_sync").Param("roster_ids", rosterIds);

    /// <summary>
    /// Appends the three event keys to a request already begun. Adding and removing both go through
    /// here, so a key renamed here changes for both.
    /// </summary>
    private static NetMsg.Builder ForEvent(NetMsg.Builder request, int eventInstanceId, int phase, string difficulty) =>
        request.Param("instance_id", eventInstanceId).Param("phase", phase).Param("difficulty", difficulty);
}
