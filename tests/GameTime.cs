using System.Globalization;

namespace Tests;

/// <summary>
/// The time of the game and its server: it passes with the frames, and can leap. Every test starts on the same Sunday morning, whenever it
/// runs: on other days there are other tasks and offers, and the cadets' challenge isn't for everybody. REACH_TEST_START begins them all at
/// another moment, such as "2032-02-29T10:00", and in the zone of the machine, which TZ names.
/// </summary>
public sealed class GameTime : TimeProvider
{
    private static readonly string? _other = Environment.GetEnvironmentVariable("REACH_TEST_START");

    private static readonly DateTimeOffset _start = DateTimeOffset.Parse(_other ?? "2031-03-02T10:00", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);

    private TimeSpan _leapt;

    /// <summary>Where the player lives.</summary>
    public TimeZoneInfo Zone { get; set; } = _other is null ? TimeZoneInfo.Utc : TimeZoneInfo.Local;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override DateTimeOffset GetUtcNow() => _start + _leapt + TimeSpan.FromSeconds(Clock.UnscaledTime);

    public void Leap(TimeSpan time) => _leapt += time;

    /// <summary>Lets time pass until the server's clock shows this hour, wherever the test has started.</summary>
    public void LeapToHour(double hour)
    {
        var wait = TimeSpan.FromHours(hour) - GetUtcNow().TimeOfDay;
        Leap(wait < TimeSpan.Zero ? wait + TimeSpan.FromDays(1) : wait);
    }
}
