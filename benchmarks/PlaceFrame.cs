using System.Diagnostics;
using System.Text.RegularExpressions;

/// <summary>What the world behind the home screen costs, with the driver's work.</summary>
public static partial class PlaceFrame
{
    /// <summary>Milliseconds of a whole frame without any pause; null where no window can open.</summary>
    public static double? Measure(string program, string size) => Run(program, ["--veteran", "--frames", "300", "--size", size], FrameTime())?[0];

    /// <summary>As <see cref="Measure"/> at 1280 x 720, after a journey to another place.</summary>
    public static double? MeasureAt(string program, string place) =>
        Run(program, ["--veteran", "--command", $"NAV {place}", "--frames", "300", "--size", "1280x720"], FrameTime())?[0];

    /// <summary>Milliseconds of a whole frame of a panel with a world of its own, at 1280 x 720 and the lowest quality.</summary>
    public static double? MeasurePanel(string program, string panel) =>
        Run(program, ["--veteran", "--scene", panel, "--frames", "300", "--size", "1280x720"], FrameTime())?[0];

    /// <summary>Milliseconds of a whole frame in the busiest second of two ships' fight, at the lowest quality.</summary>
    public static double? MeasureBattle(string program) =>
        Run(program, ["--veteran", "--command", "DUEL", "--frames", "900", "--size", "1280x720"], BusiestSecond())?[0];

    /// <summary>Milliseconds until a place is there, and the megabytes that journeys leave behind once every place has been seen.</summary>
    public static (double Loading, double Growth)? MeasureJourneys(string program, int count) =>
        Run(program, ["--veteran", "--journeys", $"{count}", "--size", "1280x720"], Journeys()) is [var loading, var growth] ? (loading, growth) : null;

    /// <summary>Megabytes that the second of two rounds through all places leaves behind, without a captain.</summary>
    public static double? MeasureRounds(string program) =>
        Run(program, ["--place", "map_halden_reach_ostra_station", "--journeys", "26", "--size", "1280x720"], Journeys())?[1];

    /// <summary>All that the program says until it ends.</summary>
    internal static string Output(string program, string[] arguments)
    {
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        process.ErrorDataReceived += (_, _) => { };
        process.BeginErrorReadLine();
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return output;
    }

    private static double[]? Run(string program, string[] arguments, Regex answer)
    {
        var found = answer.Match(Output(program, arguments));
        return found.Success ? [.. found.Groups.Values.Skip(1).Select(g => double.Parse(g.Value))] : null;
    }

    [GeneratedRegex("A frame takes ([0-9.]+) ms")]
    private static partial Regex FrameTime();

    [GeneratedRegex("In the busiest second it takes ([0-9.]+) ms")]
    private static partial Regex BusiestSecond();

    [GeneratedRegex("Loading a place takes ([0-9.]+) ms, and memory has grown by ([-0-9.]+) MB")]
    private static partial Regex Journeys();
}
