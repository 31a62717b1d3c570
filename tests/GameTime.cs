using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>
/// The time of the game and its server: it passes with the frames, and can leap. Every test starts on the same Sunday morning, whenever it
/// runs: on other days there are other tasks and offers, and the cadets' challenge isn't for everybody.
/// </summary>
public sealed class GameTime : TimeProvider
{
    private static readonly DateTime _start = new(2031, 3, 2, 10, 0, 0, DateTimeKind.Utc);

    private TimeSpan _leapt;

    // The game counts its moments from their first use, which must not lie in a test's future.
    static GameTime() => RuntimeHelpers.RunClassConstructor(typeof(Timestamp).TypeHandle);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => new(_start + _leapt + TimeSpan.FromSeconds(Clock.UnscaledTime), TimeSpan.Zero);

    public void Leap(TimeSpan time) => _leapt += time;
}
