using System.Diagnostics;
using Engine;

namespace App;

/// <summary>Ends after so many pictures, once the way there is over, and says how long one took without any pause between them.</summary>
internal sealed class FrameCounter(int count, Autopilot autopilot) : Watcher
{
    private const double LongestHurry = 60;

    private readonly List<double> _times = [];
    private long _last;
    private TimeSpan _work;

    protected override bool Look()
    {
        if (!autopilot.HasArrived && count > 1) return false;
        if (_last == 0) Window.Hurry(count > 1 ? LongestHurry : 0);
        else _times.Add(Stopwatch.GetElapsedTime(_last).TotalMilliseconds);
        _last = Stopwatch.GetTimestamp();
        // What was prepared on the way is done by the second half.
        if (_times.Count == count / 2) _work = Environment.CpuUsage.TotalTime;
        if (_times.Count < count - 1) return false;
        if (count > 1) Report();
        return true;
    }

    private void Report()
    {
        var counted = _times.Skip(count / 2).ToList();
        var times = counted.Order().ToList();
        var work = (Environment.CpuUsage.TotalTime - _work).TotalMilliseconds / Math.Max(1, times.Count);
        Console.WriteLine(FormattableString.Invariant($"A frame takes {times.ElementAtOrDefault(times.Count / 2):0.0} ms, and {work:0.0} ms of all processors"));
        if (BusiestSecond(counted) is { } busiest) Console.WriteLine(FormattableString.Invariant($"In the busiest second it takes {busiest:0.0} ms"));
    }

    /// <summary>The longest mean time of frames that fill a second together; null when there are too few.</summary>
    private static double? BusiestSecond(List<double> times)
    {
        double? most = null;
        var (first, sum) = (0, 0.0);
        for (var i = 0; i < times.Count; i++)
        {
            sum += times[i];
            while (sum - times[first] >= 1000) sum -= times[first++];
            if (sum >= 1000) most = Math.Max(most ?? 0, sum / (i - first + 1));
        }
        return most;
    }
}
