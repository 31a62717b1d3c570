/// <summary>Requests for the adventures of an event, in which the player hands items over.</summary>
public static class GatherMessages
{
    /// <summary>The reply brings the changed pool, with the event.</summary>
    public static NetMsg.Builder Complete(int eventInstanceId, int phaseIndex, int poolIndex, int adventureIndex) =>
        NetMsg.Post("gather/complete").Param("event_instance_id", eventInstanceId).Param("phase", phaseIndex).Param("pool", poolIndex)
            .Param("adventure", adventureIndex);

    /// <summary>Exchanges the adventures of a pool for others.</summary>
    public static NetMsg.Builder Refresh(int eventInstanceId, int phaseIndex, int poolIndex) =>
        NetMsg.Post("gather/refresh").Param("event_instance_id", eventInstanceId).Param("phase", phaseIndex).Param("pool", poolIndex);
}
