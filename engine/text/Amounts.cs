using System.Globalization;

namespace Engine;

/// <summary>Whole numbers as the language of the texts writes them.</summary>
public static class Amounts
{
    // Spanish parts the thousands by a space, and leaves four digits together.
    private const int SpanishGroups = 10_000;
    private static readonly NumberFormatInfo _spanish = new() { NumberGroupSeparator = "\u202F" };

    /// <summary>What parts the thousands.</summary>
    public static string Mark => IsSpanish ? _spanish.NumberGroupSeparator : Text.Language.NumberFormat.NumberGroupSeparator;

    private static bool IsSpanish => Text.Language.TwoLetterISOLanguageName == "es";

    public static string Write(decimal number) =>
        IsSpanish ? number.ToString(IsParted(number) ? "N0" : "0", _spanish) : number.ToString("N0", Text.Language);

    /// <summary>Whether the number is long enough to be parted.</summary>
    public static bool IsParted(decimal number) => Math.Abs(number) >= (IsSpanish ? SpanishGroups : 1000);
}
