namespace Engine;

/// <summary>All tweens that run, and the ways to end some of them without a handle.</summary>
public static class Tweens
{
    private static readonly List<Tween> _running = [];

    /// <summary>Whether the list holds tweens that have ended.</summary>
    internal static bool HaveEnded { get; set; }

    /// <summary>Whether all that move have arrived, but for those that go on for ever.</summary>
    public static bool HaveArrived => !_running.Exists(static t => t is { IsPlaying: true, Parent: null } && double.IsFinite(t.TimeLeft));

    /// <summary>Whether a tween changes this object, also as a part of a sequence.</summary>
    public static bool IsRunning(object target) => Any(t => t.Target == target);

    public static bool IsRunning(string id) => Any(t => t.Name == id);

    public static void Complete(object target) => Find(t => t.Target == target).ForEach(t => t.Complete());

    public static void Complete(string id) => Find(t => t.Name == id).ForEach(t => t.Complete());

    public static void Kill(object target) => Find(t => t.Target == target).ForEach(t => t.Kill());

    public static void Kill(string id) => Find(t => t.Name == id).ForEach(t => t.Kill());

    internal static void Add(Tween tween)
    {
        if (tween.IsListed) return;
        tween.IsListed = true;
        _running.Add(tween);
    }

    internal static void Step()
    {
        // Tweens that begin during the step come in the next one.
        var count = _running.Count;
        for (var i = 0; i < count; i++)
            if (_running[i] is { IsClosed: false, Parent: null } tween) tween.Advance();

        if (!HaveEnded) return;
        HaveEnded = false;
        _running.RemoveAll(static t =>
        {
            t.IsListed = !t.IsClosed && t.Parent is null;
            return !t.IsListed;
        });
    }

    internal static void Reset() => _running.Clear();

    private static bool Any(Func<Tween, bool> matches)
    {
        foreach (var tween in _running)
            if (tween is { IsClosed: false, Parent: null } && (matches(tween) || tween is Sequence sequence && sequence.Contains(matches))) return true;
        return false;
    }

    private static List<Tween> Find(Func<Tween, bool> matches)
    {
        var found = new List<Tween>();
        foreach (var tween in _running)
        {
            if (tween is not { IsClosed: false, Parent: null }) continue;
            if (matches(tween)) found.Add(tween);
            else (tween as Sequence)?.Collect(found, matches);
        }
        return found;
    }
}
