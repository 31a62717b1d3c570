namespace Core.Extensions;

/// <summary>Countdown texts. What is over counts as zero.</summary>
public static class TimeSpanExtensions
{
    /// <summary>What stands for days behind a number. Hours, minutes and seconds are short in the same way everywhere.</summary>
    public static char DayLetter => Text.Language.TwoLetterISOLanguageName == "fr" ? 'j' : 'd';

    public static string ToCountdown(this TimeSpan span)
    {
        span = NotNegative(span);
        return span.Days > 0 ? $@"{span.Days}{DayLetter} {span:hh\:mm\:ss}" : $@"{span:hh\:mm\:ss}";
    }

    public static string ToLetterCountdown(this TimeSpan span)
    {
        span = NotNegative(span);
        return span.Days > 0 ? $@"{span.Days:00}{DayLetter} {span:hh\h\ mm\m\ ss\s}" : $@"{span:hh\h\ mm\m\ ss\s}";
    }

    /// <summary>Hours, minutes and seconds, however many hours there are.</summary>
    public static string ToClock(this TimeSpan span)
    {
        span = NotNegative(span);
        return $@"{(int)span.TotalHours:00}:{span:mm\:ss}";
    }

    private static TimeSpan NotNegative(TimeSpan span) => span < TimeSpan.Zero ? TimeSpan.Zero : span;
}
