/*
 * Fills all places in one regex pass, so braces within an inserted value stay as they are.
 */
using System.Text.RegularExpressions;

/// <summary>Fills texts whose places have names, such as "{count}".</summary>
public static partial class KeywordFormatter
{
    /// <summary>
    /// A name without a value keeps its place, braces included.
    /// </summary>
    public static string KeywordFormat<T>(string? format, IReadOnlyDictionary<string, T> values) =>
        format is null
            ? "NO DESCRIPTION FOUND"
            : Place().Replace(format, match => values.TryGetValue(match.Groups[1].Value, out var value) ? $"{value}" : match.Value);

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Place();
}
