using System.Diagnostics;
using Engine;

namespace App;

/// <summary>Looks at every picture and ends the program when it has seen enough, or when nothing comes.</summary>
internal abstract class Watcher
{
    // A machine that stands still for a while, or stops the program, must not use up the patience.
    private const double LongestFrame = 5;

    private long _lastFrame = Stopwatch.GetTimestamp();

    public int ExitCode { get; private set; } = 1;

    /// <summary>How long the program has run.</summary>
    protected double Seconds { get; private set; }

    /// <summary>In seconds.</summary>
    protected virtual double Patience => 60;

    public void Frame()
    {
        if (Loop.IsQuitting) return;
        var now = Stopwatch.GetTimestamp();
        Seconds += Math.Min(Stopwatch.GetElapsedTime(_lastFrame, now).TotalSeconds, LongestFrame);
        _lastFrame = now;
        if (Look()) End(0);
        else if (Seconds > Patience) End(1, $"Nothing came within {Patience / 60:0} minutes");
    }

    /// <summary>Looks at a picture, and tells whether the program can end.</summary>
    protected abstract bool Look();

    protected void End(int exitCode, string? reason = null)
    {
        if (reason is not null) Console.Error.WriteLine(reason);
        ExitCode = exitCode;
        Loop.Quit();
    }
}
