/*
 * Steps coroutines by keeping each suspended one in the list or timer queue that fits what it
 * waits for. Start runs a routine to its first wait; from then on Routine.Step hands the yielded
 * wait to Schedule, and a later Due call resumes it. In a frame, BeginFrame must come before
 * Resume, and ResumeAtEndOfFrame after both. A stopped routine leaves only the owner index; its
 * waiting entries stay until they come up, and do nothing then.
 */
using System.Collections;

namespace Engine;

/// <summary>Runs all routines. Deadlines live here, since waits are shared.</summary>
internal static class Routines
{
    private static readonly Dictionary<Component, LinkedList<Routine>> _byOwner = [];
    private static readonly List<(Routine Routine, IWait? Wait, Func<bool>? Condition, int Ticket)> _polled = [];
    private static readonly List<(ITimed Who, int Ticket)> _current = [];
    private static readonly List<(ITimed Who, int Ticket)> _thisFrame = [];
    private static readonly List<(ITimed Who, int Ticket)> _nextFrame = [];
    private static readonly List<(ITimed Who, int Ticket)> _endOfFrame = [];

    public static TimerQueue Scaled { get; } = new();
    public static TimerQueue Unscaled { get; } = new();

    public static Routine Start(Component owner, IEnumerator steps, string? name)
    {
        var routine = new Routine(owner, steps, name);
        if (!owner.Object.IsActive || owner.IsDestroyed)
        {
            Log.Error($"Routine {name ?? steps.GetType().Name} not started: {owner.Object.Path} is not active");
            routine.Stop();
            return routine;
        }
        if (!_byOwner.TryGetValue(owner, out var routines)) _byOwner[owner] = routines = [];
        // Set before the first step, because a routine that finishes in it calls Forget, which
        // needs the node.
        routine.Place = routines.AddLast(routine);
        routine.Step();
        return routine;
    }

    public static void StopAll(Component owner)
    {
        if (!_byOwner.TryGetValue(owner, out var routines)) return;
        // Each Stop may unlink its routine through Forget, so the walk goes over a copy.
        foreach (var routine in routines.ToArray()) routine.Stop();
    }

    public static void Forget(Routine routine)
    {
        // A removed node has no list, and a routine refused by Start has no node; both end here.
        if (routine.Place is not { List: { } routines } place) return;
        routines.Remove(place);
        if (routines.Count == 0) _byOwner.Remove(routine.Owner);
    }

    /// <summary>Separates the routines that waited for this frame from those that begin to wait in its course, for instance at a click.</summary>
    public static void BeginFrame()
    {
        _thisFrame.AddRange(_nextFrame);
        _nextFrame.Clear();
    }

    public static void ResumeNextFrame(ITimed who, int ticket) => _nextFrame.Add((who, ticket));

    public static void Schedule(Routine routine, object? what, int ticket)
    {
        switch (what)
        {
            case Wait { What: Wait.Kind.EndOfFrame }: _endOfFrame.Add((routine, ticket)); break;
            case Wait { What: Wait.Kind.Seconds, Length: > 0 } wait: Scaled.Add(Clock.Time + wait.Length, routine, ticket); break;
            // The next multiple of the length, strictly ahead: with length 0.5, time 1.3 gives 1.5
            // and time 1.5 gives 2.0, so routines with equal lengths wake together.
            case Wait { What: Wait.Kind.Step, Length: > 0 } wait: Scaled.Add((Math.Floor(Clock.Time / wait.Length) + 1) * wait.Length, routine, ticket); break;
            case Wait { What: Wait.Kind.RealSeconds, Length: > 0 } wait: Unscaled.Add(Clock.UnscaledTime + wait.Length, routine, ticket); break;
            case Wait { What: Wait.Kind.Until } wait: _polled.Add((routine, null, wait.Condition, ticket)); break;
            case IWait wait: _polled.Add((routine, wait, null, ticket)); break;
            default: ResumeNextFrame(routine, ticket); break;
        }
    }

    public static void Resume()
    {
        Run(_thisFrame);
        Scaled.Run(Clock.Time);
        Unscaled.Run(Clock.UnscaledTime);
        Poll();
    }

    public static void ResumeAtEndOfFrame() => Run(_endOfFrame);

    public static void Reset()
    {
        _byOwner.Clear();
        _polled.Clear();
        _thisFrame.Clear();
        _nextFrame.Clear();
        _endOfFrame.Clear();
        Scaled.Clear();
        Unscaled.Clear();
    }

    private static void Run(List<(ITimed Who, int Ticket)> waiting)
    {
        _current.AddRange(waiting);
        // Cleared before the calls, so a routine that waits for the same thing again lands in the
        // next run, not this one.
        waiting.Clear();
        foreach (var (who, ticket) in _current) who.Due(ticket);
        _current.Clear();
    }

    private static void Poll()
    {
        // Waits that begin during this pass are first asked in the next frame.
        var count = _polled.Count;
        var kept = 0;
        for (var i = 0; i < _polled.Count; i++)
        {
            var entry = _polled[i];
            // Kept entries slide down over finished ones. With two entries, if the first resumes
            // and polls again at index 2, the second moves to 0 and the new one to 1, unasked.
            if (i >= count || !IsOver(entry.Routine, entry.Wait, entry.Condition)) _polled[kept++] = entry;
            else ((ITimed)entry.Routine).Due(entry.Ticket);
        }
        _polled.RemoveRange(kept, _polled.Count - kept);
    }

    private static bool IsOver(Routine routine, IWait? wait, Func<bool>? condition)
    {
        if (routine.IsDone) return true;
        try { return wait?.IsDone ?? condition!(); }
        catch (Exception e)
        {
            Log.Exception(e, $"A condition of routine {routine.Name}");
            // Poll still calls Due after this, which does nothing on a routine that is done.
            routine.Stop();
            return true;
        }
    }
}
