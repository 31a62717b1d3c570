namespace Core.Extensions;

/// <summary>Countdown texts. What is over counts as zero.</summary>
public static class TimeSpanExtensions
{
    public static string ToCountdown(this TimeSpan span)
    {
        span = NotNegative(span);
        return span.Days > 0 ? $@"{span:d\d\ hh\:mm\:ss}" : $@"{span:hh\:mm\:ss}";
    }

    public static string ToLetterCountdown(this TimeSpan span)
    {
        span = NotNegative(span);
        return span.Days > 0 ? $@"{span:dd\d\ hh\h\ mm\m\ ss\s}" : $@"{span:hh\h\ mm\m\ ss\s}";
    }

    private static TimeSpan NotNegative(TimeSpan span) => span < TimeSpan.Zero ? TimeSpan.Zero : span;
}
