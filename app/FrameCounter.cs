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
        var times = _times.Skip(count / 2).Order().ToList();
        var work = (Environment.CpuUsage.TotalTime - _work).TotalMilliseconds / Math.Max(1, times.Count);
        Console.WriteLine(FormattableString.Invariant($"A frame takes {times.ElementAtOrDefault(times.Count / 2):0.0} ms, and {work:0.0} ms of all processors"));
    }
}
