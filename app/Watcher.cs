using System.Diagnostics;
using Engine;

namespace App;

/// <summary>Looks at every picture and ends the program when it has seen enough, or after a minute.</summary>
internal abstract class Watcher
{
    private readonly Stopwatch _watch = Stopwatch.StartNew();

    public int ExitCode { get; private set; } = 1;

    protected double Seconds => _watch.Elapsed.TotalSeconds;

    public void Frame()
    {
        if (Loop.IsQuitting) return;
        if (Look()) End(0);
        else if (Seconds > 60) End(1, "Nothing came within a minute");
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
