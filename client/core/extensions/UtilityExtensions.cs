using System.Globalization;

namespace Utility.Extensions;

/// <summary>Converts texts and numbers.</summary>
public static partial class UtilityExtensions
{
    public static int ToInt(this string? text, int fallback) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : fallback;

    public static long ToLong(this string? text, long fallback) =>
        long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : fallback;

    public static float ToFloat(this string? text, float fallback) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : fallback;

    /// <summary>Replaces typographic quotes by those on the keyboard.</summary>
    public static string StupefySmartQuotes(this string text) =>
        text.Replace('\u2018', '\'').Replace('\u2019', '\'').Replace('\u201C', '"').Replace('\u201D', '"');

    /// <summary>The text that a player has typed, fit to be searched for.</summary>
    public static string SanitizeSearchInput(this string text) => text.StupefySmartQuotes().Trim();

    public static string ToFormattedSecondsFromNow(this int seconds) => Timestamp.FormatSecondsFromNow(seconds);

    /// <summary>Converts a value of one range to the same place in another, never beyond its ends.</summary>
    public static float Remap(this float value, float fromStart, float fromEnd, float toStart, float toEnd) =>
        toStart + (toEnd - toStart) * (fromStart == fromEnd ? 0 : Math.Clamp((value - fromStart) / (fromEnd - fromStart), 0, 1));
}
