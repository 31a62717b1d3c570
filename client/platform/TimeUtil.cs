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
        return Math.Abs(span.TotalSeconds) switch
        {
            < 60 => span.Seconds == 1 ? "one second ago" : $"{span.Seconds} seconds ago",
            < 2 * 60 => "a minute ago",
            < 45 * 60 => $"{span.Minutes} minutes ago",
            < 90 * 60 => "an hour ago",
            < 24 * 3600 => $"{span.Hours} hours ago",
            < 48 * 3600 => "yesterday",
            < 30 * 86400 => $"{span.Days} days ago",
            < 360 * 86400 => span.Days / 30 is > 1 and var months ? $"{months} months ago" : "one month ago",
            _ => span.Days / 365 is > 1 and var years ? $"{years} years ago" : "one year ago",
        };
    }
}
