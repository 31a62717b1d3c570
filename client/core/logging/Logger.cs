using System.Globalization;
using System.Runtime.CompilerServices;

namespace Core.Spew;

/// <summary>Writes the texts of all log channels to the engine's log.</summary>
public static class Logger
{
    /// <summary>For hunting a fault: only texts that contain the filter are written.</summary>
    public static string filter = "";

    public static void DoSpew(string format, params object?[] arguments) =>
        DoSpew(string.Format(CultureInfo.InvariantCulture, format, arguments));

    // A lone text is a message, not a format: it may hold braces.
    [OverloadResolutionPriority(1)]
    public static void DoSpew(object? message)
    {
        var text = message?.ToString() ?? "";
        if (text.Contains(filter, StringComparison.Ordinal)) Engine.Log.Info(text);
    }
}
