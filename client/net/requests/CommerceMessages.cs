/// <summary>Packs and purchases.</summary>
public static class CommerceMessages
{
    /// <summary>
    /// Sent without callbacks, so the caller hears of neither success nor failure.
    /// </summary>
    public static void RefreshDailyFreePull() => NetMsg.Get("commerce/daily_free_pull").Send();

    /// <summary>For the developer console, as the next.</summary>
    public static void ResetDailyFreePull(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("admin/daily_free_pull_reset", success, error);

    /// <summary>
    /// Goes through the builder because the seconds are a number, while the short form of Post
    /// takes its names and values as strings only.
    /// </summary>
    public static void DailyFreePullResetTime(int seconds, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("admin/daily_free_pull_time").Param("seconds", seconds).OnSuccess(success).OnError(error).Send();
}
