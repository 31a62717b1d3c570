namespace Kelm.Extensions;

/// <summary>Marks texts for the display.</summary>
public static class ColoredString
{
    public static string Colored(this string message, string colorCode) => $"<color={colorCode}>{message}</color>";
    public static string Colored(this string message, Color color) => message.Colored((color with { A = 1 }).ToString()[..7]);
    public static string Sized(this string message, int size) => $"<size={size}>{message}</size>";
    public static string Bold(this string message) => $"<b>{message}</b>";
    public static string Italics(this string message) => $"<i>{message}</i>";

    /// <summary>The text without any marks, since the log shows none.</summary>
    public static string ColoredLog(this string message, string colorCode) => message;

    /// <inheritdoc cref="ColoredLog(string, string)"/>
    public static string ColoredLog(this string message, Color color) => message;
}
