/*
 * Words a length of time as a translated "ago" text, and passes the other conversions on to
 * Core.Utility.TimeUtil. A date is first reduced to whole seconds without a sign.
 */
namespace CorvaneEngine;

public static class TimeUtil
{
    public static string SecsToString(int seconds) => Core.Utility.TimeUtil.SecsToString(seconds);
    public static DateTime TimeSinceHeartbeat(long seconds) => Core.Utility.TimeUtil.TimeSinceHeartbeat(seconds);
    public static DateTime TimeSinceEpoch(long milliseconds) => Core.Utility.TimeUtil.TimeSinceEpoch(milliseconds);

    /// <summary>How long ago a moment in UTC was.</summary>
    public static string FormatTimeAgo(DateTime date) => FormatTimeAgo((long)Math.Round(Math.Abs((Clock.UtcNow - date).TotalSeconds)));

    public static string FormatTimeAgo(long seconds)
    {
        var span = TimeSpan.FromSeconds(seconds);
        // The first matching arm wins, so the limits must rise. 2,700 seconds is already one hour,
        // and 360 days is a year, where 360 / 365 gives 0 and Max lifts it to 1.
        return Math.Abs(span.TotalSeconds) switch
        {
            < 60 => Ago("Second", span.Seconds),
            < 2 * 60 => Ago("Minute", 1),
            < 45 * 60 => Ago("Minute", span.Minutes),
            < 90 * 60 => Ago("Hour", 1),
            < 24 * 3600 => Ago("Hour", span.Hours),
            < 48 * 3600 => Ago("Day", 1),
            < 30 * 86400 => Ago("Day", span.Days),
            < 360 * 86400 => Ago("Month", Math.Max(1, span.Days / 30)),
            _ => Ago("Year", Math.Max(1, span.Days / 365)),
        };
    }

    /// <summary>
    /// A count of one uses a key such as DayAgo without a number; others use DaysAgo with it.
    /// </summary>
    private static string Ago(string unit, int count) => count == 1 ? LanguageManager.Get($"{unit}Ago") : LanguageManager.Get($"{unit}sAgo", count);
}
