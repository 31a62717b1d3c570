/// <summary>What the player does with shuttles. Those that return are answered by a <see cref="Shuttle.CompleteResponse"/>.</summary>
public static class ShuttleMessages
{
    /// <summary>The reply brings the shuttle as it is now.</summary>
    public static NetMsg.Builder Refresh(long shuttleId) => NetMsg.Get("shuttle").Param("id", shuttleId);

    public static void Complete(long shuttleId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Send("shuttle/complete", shuttleId, success, error);

    public static void SpeedupWithAd(long shuttleId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Send("shuttle/speedup_with_ad", shuttleId, success, error);

    public static void Speedup(long shuttleId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Send("shuttle/speedup", shuttleId, success, error);

    /// <summary>The reply names the new shuttle: <see cref="Shuttle.RedeemTokenResponse"/>.</summary>
    public static NetMsg.Builder RedeemToken(long tokenId, int? eventInstanceId)
    {
        var request = NetMsg.Post("shuttle/redeem_token").Param("id", tokenId);
        return eventInstanceId is { } instanceId ? request.Param("event_instance_id", instanceId) : request;
    }

    /// <inheritdoc cref="RedeemToken(long, int?)"/>
    public static void RedeemToken(long tokenId, int? eventInstanceId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        RedeemToken(tokenId, eventInstanceId).OnSuccess(success).OnError(error).Send();

    private static void Send(string path, long shuttleId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post(path).Param("id", shuttleId).OnSuccess(success).OnError(error).Send();
}
