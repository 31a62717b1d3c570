using System.Diagnostics;

/// <summary>The time until the program is there, and the memory that it then needs.</summary>
public static class ProgramStart
{
    // The time for the way to the home screen, which is dark at first.
    private static readonly TimeSpan _arrival = TimeSpan.FromSeconds(4);

    /// <summary>Milliseconds to the first picture of the gallery, or null where no window can open.</summary>
    public static double? Measure(string program)
    {
        var start = Stopwatch.GetTimestamp();
        using var process = Process.Start(new ProcessStartInfo(program, ["--gallery", "--frames", "1"]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        double? first = null;
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.Contains("First picture", StringComparison.Ordinal)) first ??= Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        process.WaitForExit();
        return first;
    }

    /// <summary>
    /// Milliseconds until the player can press Play, with what each step took, and the megabytes of memory at the home screen.
    /// Null when it comes to neither.
    /// </summary>
    public static (double Milliseconds, double Megabytes, List<string> Steps)? MeasurePlay(string program, string dataFolder)
    {
        var start = Stopwatch.GetTimestamp();
        using var process = Process.Start(new ProcessStartInfo(program, ["--play", "--data", dataFolder, "--size", "1920x1080"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        process.ErrorDataReceived += (_, _) => { };
        process.BeginErrorReadLine();
        var steps = new List<string>();
        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (line.StartsWith("Info:  ", StringComparison.Ordinal)) steps.Add(line["Info: ".Length..]);
            if (!line.Contains("Play after", StringComparison.Ordinal)) continue;
            var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            Thread.Sleep(_arrival);
            process.Refresh();
            var memory = process.WorkingSet64 / 1048576.0;
            process.Kill();
            process.WaitForExit();
            return (time, memory, steps);
        }
        return null;
    }
}
