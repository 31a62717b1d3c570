using System.Collections;
using System.Diagnostics;

/// <summary>A frame with 10,000 waiting routines and 10,000 running tweens.</summary>
public static class MotionFrame
{
    private const int Count = 10_000;
    private const int Frames = 300;

    /// <summary>Median milliseconds, and the bytes that such a frame allocates.</summary>
    public static (double Milliseconds, long Bytes) Measure()
    {
        Loop.Reset();
        var root = new SceneObject("root", isRect: true);
        for (var i = 0; i < Count; i++)
        {
            var group = new SceneObject("item", root).Add<CanvasGroup>();
            group.TweenAlpha(0, 2).Loop(-1, LoopType.ThereAndBack);
            group.StartRoutine(WaitForLong());
        }
        for (var i = 0; i < Frames; i++) Loop.Step(1 / 60.0);

        var times = new double[Frames];
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Loop.Step(1 / 60.0);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames;
        Array.Sort(times);
        Loop.Reset();
        return (times[Frames / 2], bytes);
    }

    private static IEnumerator WaitForLong()
    {
        yield return Wait.Seconds(1000);
    }
}
