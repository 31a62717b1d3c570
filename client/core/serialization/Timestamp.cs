using System.Globalization;

namespace Core.Serialization;

/// <summary>
/// A moment on the client's clock, as the backend platform counts it: unlike the game's, it can lie in the past from the
/// start.
/// </summary>
public readonly struct Timestamp : IComparable<Timestamp>
{
    private readonly bool _defined;
    private readonly double _value;

    public Timestamp(float value) : this((double)value) { }
    private Timestamp(double value) => (_defined, _value) = (true, value);

    public static float realtimeSinceStartup => global::Timestamp.realtimeSinceStartup;

    public bool IsDefined => _defined;
    public bool IsComplete => _defined && SecondsFromNow <= 0;
    public bool IsIncomplete => _defined && SecondsFromNow > 0;

    public float SecondsFromNow => _defined ? Math.Max(0, RawSecondsFromNow) : 0;

    /// <summary>The seconds until the moment, negative once it has passed.</summary>
    public float RawSecondsFromNow => (float)(_value - global::Timestamp.Now);

    public TimeSpan TimeSpanFromNow => TimeSpan.FromSeconds(SecondsFromNow);

    public static bool operator <(Timestamp a, Timestamp b) => a._value < b._value;
    public static bool operator >(Timestamp a, Timestamp b) => a._value > b._value;
    public static bool operator <=(Timestamp a, Timestamp b) => a._value <= b._value;
    public static bool operator >=(Timestamp a, Timestamp b) => a._value >= b._value;

    public static Timestamp FromOffset(float seconds) => new(global::Timestamp.Now + seconds);

    /// <summary>Takes the date as UTC, whatever its kind.</summary>
    public static Timestamp FromDateTime(DateTime date) => new(global::Timestamp.SecondsAt(date));

    /// <summary>Reads the seconds from now that a reply holds; null is no moment. A length that no clock can show is an error.</summary>
    internal static Timestamp ReadOffset(object? seconds, IFormatProvider culture) =>
        seconds is null ? default : FromOffset((float)TimeSpan.FromSeconds(Convert.ToSingle(seconds, culture)).TotalSeconds);

    public DateTime ToUtcDateTime() => global::Timestamp.UtcAt(_value);

    public int CompareTo(Timestamp other) => _value.CompareTo(other._value);

    public string FormatSecondsFromNow() => FormatSecondsFromNow((int)SecondsFromNow);

    public static string FormatSecondsFromNow(int seconds)
    {
        var t = TimeSpan.FromSeconds(seconds);
        return t.Days >= 1 ? $@"{t.Days}{TimeSpanExtensions.DayLetter} {t:hh\:mm}" : t.ToString(t.Hours >= 1 ? @"hh\:mm\:ss" : @"mm\:ss", CultureInfo.InvariantCulture);
    }

    /// <summary>The time from one moment to another.</summary>
    public readonly struct Duration(Timestamp begin, Timestamp end)
    {
        public readonly float total = Math.Abs((float)(end._value - begin._value));

        public bool IsDefined => begin.IsDefined && end.IsDefined;

        /// <summary>The share of the time that has passed, from 0 to 1.</summary>
        public float PercentComplete => CalcPercentComplete(0);

        /// <summary>The share that has passed of a time that began with another length. Without a positive length, its own counts.</summary>
        public float CalcPercentComplete(float originalDuration)
        {
            if (!begin.IsComplete) return 0;
            if (end.IsComplete) return 1;
            return 1 - end.SecondsFromNow / (originalDuration > 0 ? originalDuration : total);
        }
    }
}
