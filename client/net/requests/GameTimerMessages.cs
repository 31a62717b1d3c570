/// <summary>The server's timers, such as that of the daily reset.</summary>
public static class GameTimerMessages
{
    /// <summary>Asks for a timer, which the reply holds under "global_timer".</summary>
    public static void GetTimer(string name, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get($"player/game_timer/{name}", success, error);
}
