/// <summary>The server's timers, such as that of the daily reset.</summary>
public static class GameTimerMessages
{
    /// <summary>Asks for a timer, which the reply holds under "global_timer".</summary>
    public static NetMsg.Builder GetTimer(string name) => NetMsg.Get($"player/game_timer/{name}");
}
