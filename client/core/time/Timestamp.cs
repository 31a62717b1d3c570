/// <summary>
/// The moment at which something ends or becomes available. The server sends it as seconds from now; here it is a point
/// on the client's clock. The default value means that no moment is set.
/// </summary>
public readonly struct Timestamp : IComparable<Timestamp>
{
    // The clock's zero lies a second before the start, so that a moment at the very start differs from none.
    private static readonly DateTime _startTime = Clock.UtcNow.AddSeconds(-1);

    private readonly double _value;

    /// <summary>A value of 0 or less is no moment.</summary>
    public Timestamp(float value) => _value = Math.Max(0, value);

    // A negative value is kept: now can lie before the start, when the device's clock was set back.
    private Timestamp(double value) => _value = value;

    public static float realtimeSinceStartup => (float)Now;

    public bool IsDefined => _value != 0;
    public bool IsComplete => IsDefined && SecondsFromNow <= 0;
    public bool IsIncomplete => IsDefined && SecondsFromNow > 0;

    public float SecondsFromNow => IsDefined ? Math.Max(0, RawSecondsFromNow) : 0;
    public float SecondsToNow => Math.Max(0, -RawSecondsFromNow);

    /// <summary>The seconds until the moment, negative once it has passed.</summary>
    public float RawSecondsFromNow => (float)(_value - Now);

    /// <summary>The present moment by the device's clock in UTC, which no change of zone or season moves.</summary>
    internal static double Now => SecondsAt(Clock.UtcNow);

    public static bool operator <(Timestamp a, Timestamp b) => a._value < b._value;
    public static bool operator >(Timestamp a, Timestamp b) => a._value > b._value;
    public static bool operator <=(Timestamp a, Timestamp b) => a._value <= b._value;
    public static bool operator >=(Timestamp a, Timestamp b) => a._value >= b._value;

    /// <summary>A negative offset gives no moment.</summary>
    public static Timestamp FromOffset(float seconds) => seconds >= 0 ? new(Now + seconds) : default;

    /// <summary>A date before the start of the client gives no moment.</summary>
    public static Timestamp FromDateTime(DateTime date) => new(Math.Max(0, SecondsAt(date.ToUniversalTime())));

    public int CompareTo(Timestamp other) => _value.CompareTo(other._value);

    public string FormatSecondsFromNow() => FormatSecondsFromNow((int)SecondsFromNow);
    public string FormatSecondsFromNowShort() => FormatSecondsFromNowShort((int)SecondsFromNow);

    public static string FormatSecondsFromNow(double seconds) => TimeSpan.FromSeconds(seconds) switch
    {
        { Days: >= 1 } t => $"{t.Days}{TimeSpanExtensions.DayLetter} {t.Hours}h {t.Minutes}m {t.Seconds}s",
        { Hours: >= 1 } t => $"{t.Hours}h {t.Minutes}m {t.Seconds}s",
        { Minutes: >= 1 } t => $"{t.Minutes}m {t.Seconds}s",
        var t => $"{t.Seconds}s",
    };

    public static string FormatSecondsFromNowShort(double seconds) => TimeSpan.FromSeconds(seconds) switch
    {
        { Days: >= 1 } t => $"{t.Days}{TimeSpanExtensions.DayLetter} {t.Hours}h",
        { Hours: >= 1 } t => $"{t.Hours}h {t.Minutes}m",
        var t => $"{t.Minutes}m",
    };

    /// <summary>Reads the seconds from now that a reply holds; null is no moment. A length that no clock can show is an error.</summary>
    internal static Timestamp ReadOffset(object? seconds, IFormatProvider culture) =>
        seconds is null ? default : FromOffset((float)TimeSpan.FromSeconds(Convert.ToSingle(seconds, culture)).TotalSeconds);

    internal static double SecondsAt(DateTime utc) => (utc - _startTime).TotalSeconds;
    internal static DateTime UtcAt(double seconds) => _startTime.AddSeconds(seconds);
}
