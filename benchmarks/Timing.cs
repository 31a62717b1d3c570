using System.Diagnostics;

internal static class Timing
{
    public static double Milliseconds(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public static double Median(this IEnumerable<double> times)
    {
        var sorted = times.Order().ToArray();
        return sorted[sorted.Length / 2];
    }

    /// <summary>The median frame of many, and the bytes that one allocates.</summary>
    public static (double Milliseconds, long Bytes) Frames(int count, Action? before = null)
    {
        var times = new double[count];
        var bytes = 0L;
        // One that still ran beside the frames would throw away the room that the thread has for its next objects, and that counts as allocated.
        GC.Collect();
        for (var i = 0; i < count; i++)
        {
            before?.Invoke();
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            Loop.Step(1 / 60.0);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes += GC.GetAllocatedBytesForCurrentThread() - allocated;
        }
        return (times.Median(), bytes / count);
    }
}
