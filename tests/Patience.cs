using System.Diagnostics;

namespace Tests;

/// <summary>
/// How long a test waits for other threads, a server or a file before it fails. Only time in which the machine let the test run
/// counts: while it is busy with other work, everything that the test waits for is slower too.
/// </summary>
public sealed class Patience(double seconds = 10)
{
    // A turn of the waiting loop takes less where nothing else wants the processor.
    private const double LongestTurn = 0.002;

    private readonly Stopwatch _turn = Stopwatch.StartNew();
    private double _left = seconds;

    /// <summary>To be asked once in every turn of the waiting loop.</summary>
    public bool HasEnded
    {
        get
        {
            _left -= Math.Min(_turn.Elapsed.TotalSeconds, LongestTurn);
            _turn.Restart();
            return _left <= 0;
        }
    }
}
