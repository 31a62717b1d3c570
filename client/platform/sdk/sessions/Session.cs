namespace Core.Platform.SDK.Sessions;

/// <summary>The time at which a player was last seen.</summary>
/// <param name="heartbeat">In seconds since 1970; 0 for a player who never was.</param>
public sealed class Session(long heartbeat)
{
    public long Heartbeat { get; } = heartbeat;

    /// <summary>The minutes since the player was last seen, at the time of the answer.</summary>
    public long LastSeenMinutes { get; } = (CurrentTimeSeconds - heartbeat) / 60;

    public static long CurrentTimeSeconds => Clock.Provider.GetUtcNow().ToUnixTimeSeconds();
}
