using System.Globalization;

/// <summary>The ways in which commands read numbers, whatever the player's language.</summary>
public static class ConsoleArguments
{
    /// <summary>What is no number counts as 0, what is missing as the fallback.</summary>
    public static int ReadInt(this IReadOnlyList<string> arguments, int index, int fallback)
    {
        if (index >= arguments.Count) return fallback;
        return ToInt(arguments[index]) ?? 0;
    }

    /// <summary>What is no number ends the command with an error.</summary>
    public static int RequireInt(this IReadOnlyList<string> arguments, int index) => int.Parse(arguments[index], CultureInfo.InvariantCulture);

    /// <inheritdoc cref="RequireInt"/>
    public static float RequireFloat(this IReadOnlyList<string> arguments, int index) => float.Parse(arguments[index], CultureInfo.InvariantCulture);

    public static int? ToInt(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>With a point or a comma.</summary>
    public static float? ToFloat(string text) =>
        float.TryParse(text.Replace(',', '.'), CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : null;
}
