/// <summary>What the player does with shuttles. The replies are a <see cref="Shuttle.CompleteResponse"/>.</summary>
public static class ShuttleMessages
{
    public static void Complete(long shuttleId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Send("shuttle/complete", shuttleId, success, error);

    public static void SpeedupWithAd(long shuttleId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Send("shuttle/speedup_with_ad", shuttleId, success, error);

    public static void Speedup(long shuttleId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Send("shuttle/speedup", shuttleId, success, error);

    private static void Send(string path, long shuttleId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post(path).Param("id", shuttleId).OnSuccess(success).OnError(error).Send();
}
