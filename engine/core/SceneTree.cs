namespace Engine;

/// <summary>All roots, and the ways to find an object by its path or name.</summary>
public static class SceneTree
{
    private static readonly List<IMortal> _doomed = [];

    internal static List<SceneObject> Roots { get; } = [];

    public static IReadOnlyList<SceneObject> AllRoots => Roots;

    /// <summary>Rises when the elements that the canvases draw, or their order, may have changed.</summary>
    internal static int InterfaceVersion { get; private set; }

    /// <summary>An object by its path from a root, such as "/UIRoot/Panels".</summary>
    public static SceneObject? Find(string path)
    {
        var parts = path.Trim('/').Split('/', 2);
        var root = Roots.Find(o => o.Name == parts[0]);
        return parts.Length == 1 ? root : root?.Find(parts[1]);
    }

    /// <summary>The root of this name, made if it is missing.</summary>
    public static SceneObject FindOrCreateRoot(string name, bool isRect = false) =>
        Roots.Find(o => o.Name == name.Trim('/')) ?? new SceneObject(name.Trim('/'), isRect: isRect);

    public static SceneObject? FindByName(string name, bool includeInactive = false) => First(o => o.Name == name, includeInactive);

    public static SceneObject? FindByTag(string tag, bool includeInactive = false) => First(o => o.Tag == tag, includeInactive);

    public static T? FindFirst<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in Roots)
            if (root.GetInChildren<T>(includeInactive) is { } match) return match;
        return null;
    }

    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in Roots) root.Collect(found, includeInactive);
        return found;
    }

    internal static void OrderChanged(SceneObject o)
    {
        if (o.Transform is not RectTransform) return;
        InterfaceChanged();
        if (o.Parent?.Transform is RectTransform { Group: not null } rect) Layout.MarkChanged(rect);
    }

    internal static void InterfaceChanged() => InterfaceVersion++;

    internal static void DestroyLater(IMortal item) => _doomed.Add(item);

    internal static void BuryDoomed()
    {
        // Objects that are marked while others are destroyed go in the same sweep.
        for (var i = 0; i < _doomed.Count; i++)
        {
            if (_doomed[i] is SceneObject o) o.DestroyNow();
            else (_doomed[i] as Component)?.DestroyNow();
        }
        _doomed.Clear();
    }

    internal static void Reset()
    {
        for (var i = Roots.Count - 1; i >= 0; i--)
            if (i < Roots.Count) Roots[i].DestroyNow();
        _doomed.Clear();
    }

    private static SceneObject? First(Predicate<SceneObject> matches, bool includeInactive)
    {
        var open = new Stack<SceneObject>();
        for (var i = Roots.Count - 1; i >= 0; i--) open.Push(Roots[i]);
        while (open.TryPop(out var o))
        {
            if (!includeInactive && !o.IsActive) continue;
            if (matches(o)) return o;
            for (var i = o.Children.Count - 1; i >= 0; i--) open.Push(o.Children[i]);
        }
        return null;
    }
}
