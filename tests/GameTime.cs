using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>
/// The time of the game and its server: it passes with the frames, and can leap. Every test starts at the same hour.
/// </summary>
public sealed class GameTime : TimeProvider
{
    private static readonly DateTime _start = DateTime.UtcNow.Date.AddDays(1).AddHours(10);

    private TimeSpan _leapt;

    // The game counts its moments from their first use, which must not lie in a test's future.
    static GameTime() => RuntimeHelpers.RunClassConstructor(typeof(Timestamp).TypeHandle);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => new(_start + _leapt + TimeSpan.FromSeconds(Clock.UnscaledTime), TimeSpan.Zero);

    public void Leap(TimeSpan time) => _leapt += time;
}
