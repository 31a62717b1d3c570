using System.Diagnostics;

/// <summary>From the start of the process to the first picture of the gallery.</summary>
public static class ProgramStart
{
    /// <summary>Milliseconds, or null where no window can open.</summary>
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
}
