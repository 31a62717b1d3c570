using System.Diagnostics;
using Engine;

namespace App;

/// <summary>Looks at every picture and ends the program when it has seen enough, or when nothing comes.</summary>
internal abstract class Watcher
{
    private readonly Stopwatch _watch = Stopwatch.StartNew();

    public int ExitCode { get; private set; } = 1;

    protected double Seconds => _watch.Elapsed.TotalSeconds;

    /// <summary>In seconds.</summary>
    protected virtual double Patience => 60;

    public void Frame()
    {
        if (Loop.IsQuitting) return;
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
