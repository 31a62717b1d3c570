namespace Kelm.Scripts.Utility;

public static class ColorParser
{
    /// <summary>The colour of a code such as "#FF8800"; white for anything else.</summary>
    public static Color SafeParseHtmlString(string? colorCode) => TryParseHtmlString(colorCode, out var color) ? color : Color.White;

    internal static bool TryParseHtmlString(string? text, out Color color)
    {
        color = default;
        return text is ['#', ..] && Color.TryParse(text, out color);
    }
}
