/// <summary>What the player does for those who need items.</summary>
public static class GatherMessages
{
    /// <summary>The pool comes back changed, with the event.</summary>
    public static void Complete(int eventInstanceId, int phaseIndex, int poolIndex, int adventureIndex, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("gather/complete").Param("event_instance_id", eventInstanceId).Param("phase", phaseIndex).Param("pool", poolIndex)
            .Param("adventure", adventureIndex).OnSuccess(success).OnError(error).Send();
}
