namespace Core.Platform.SDK.Sessions;

/// <summary>When a player was last seen.</summary>
/// <param name="heartbeat">In seconds since 1970; 0 for a player who never was.</param>
public sealed class Session(long heartbeat)
{
    public long Heartbeat { get; } = heartbeat;

    /// <summary>As it stood when the answer came.</summary>
    public long LastSeenMinutes { get; } = (CurrentTimeSeconds - heartbeat) / 60;

    public static long CurrentTimeSeconds => Clock.Provider.GetUtcNow().ToUnixTimeSeconds();
}
