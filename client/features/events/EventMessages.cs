/// <summary>Timed events. Most requests name the run of an event, not its definition.</summary>
public static class EventMessages
{
    public static void Open(int eventId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("event/open").Param("id", eventId).OnSuccess(success).OnError(error).Send();

    public static void Refresh(int instanceId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Of("event/refresh", instanceId).OnSuccess(success).OnError(error).Send();

    public static void RefreshAll(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("event/refresh_all").OnSuccess(success).OnError(error).Send();

    private static NetMsg.Builder Of(string path, int instanceId) => NetMsg.Post(path).Param("instance_id", instanceId);
}
