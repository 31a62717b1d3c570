using System.Diagnostics;

namespace Engine;

/// <summary>
/// Asks whether short work on another thread is done. Up to a few milliseconds of each frame are spent waiting for it:
/// work that is all but done would otherwise cost whole frames.
/// </summary>
public static class SideWork
{
    private static TimeSpan _left;
    private static long _frame;

    /// <summary>How long each frame waits at most.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromMilliseconds(4);

    public static bool IsDone(Task work)
    {
        if (work.IsCompleted) return true;
        if (_frame != Clock.Frame) (_frame, _left) = (Clock.Frame, Patience);
        if (_left <= TimeSpan.Zero) return false;
        var start = Stopwatch.GetTimestamp();
        // Unlike a wait on the task itself, this one does not throw the task's exception.
        Task.WaitAny([work], _left);
        _left -= Stopwatch.GetElapsedTime(start);
        return work.IsCompleted;
    }
}
