namespace Engine;

/// <summary>
/// Places what stands in rows, columns and grids, once a frame and only where something changed.
/// <see cref="Force"/> does it at once for one rectangle.
/// </summary>
public static class Layout
{
    // Only rectangles that keep resizing each other get near this.
    private const int MaxRepeats = 10;

    private static readonly List<RectTransform> _waiting = [];

    /// <summary>Says that an element wants another size, or has other children.</summary>
    public static void MarkChanged(RectTransform rect)
    {
        var top = rect;
        top.Group?.Forget();
        while (top.ParentRect is { Group: { } group } parent && top.Element is not { Ignore: true })
        {
            group.Forget();
            top = parent;
        }
        if (top.WaitsForLayout || (top.Group is null && top.Fit is null && top.Aspect is null)) return;
        top.WaitsForLayout = true;
        _waiting.Add(top);
    }

    /// <summary>Settles everything that bears on a rectangle: what lies above it, itself and what lies below it.</summary>
    public static void Force(RectTransform rect)
    {
        for (var i = 0; i < _waiting.Count; i++)
            if (_waiting[i].WaitsForLayout && (IsAbove(_waiting[i], rect) || IsAbove(rect, _waiting[i]))) Settle(_waiting[i]);
    }

    internal static void Run()
    {
        if (_waiting.Count == 0) return;
        // Settling one may resize others, which then join the list.
        var limit = _waiting.Count * MaxRepeats + 1000;
        for (var i = 0; i < _waiting.Count; i++)
        {
            if (i == limit)
            {
                Log.WarnOnce($"The layout of {_waiting[i].Object.Path} does not come to rest");
                break;
            }
            if (_waiting[i].WaitsForLayout) Settle(_waiting[i]);
        }
        foreach (var rect in _waiting) rect.WaitsForLayout = false;
        _waiting.Clear();
    }

    internal static void Reset() => _waiting.Clear();

    internal static LayoutSize Measure(RectTransform rect, int axis)
    {
        var element = rect.Element;
        var wanted = element?.Wanted(axis) ?? -1;
        var least = element?.Least(axis) ?? -1;
        if (wanted >= 0) return new(least >= 0 ? MathF.Min(least, wanted) : wanted, wanted);

        var content = new LayoutSize(0, 0);
        var knows = element is not null;
        var components = rect.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not ILayoutSized sized || !components[i].IsRunning) continue;
            knows = true;
            var size = axis == 0 ? sized.MeasureWidth() : sized.MeasureHeight(rect.Width);
            content = new(MathF.Max(content.Min, size.Min), MathF.Max(content.Preferred, size.Preferred));
        }
        // An element that says nothing about its size keeps the one it has.
        if (!knows) return LayoutSize.Fixed(axis == 0 ? rect.Width : rect.Height);
        if (least >= 0) content = new(least, MathF.Max(least, content.Preferred));
        return content with { Preferred = MathF.Max(content.Min, content.Preferred) };
    }

    /// <summary>Whether anything says how large an element should be.</summary>
    internal static bool HasOpinion(RectTransform rect)
    {
        if (rect.Element is not null) return true;
        var components = rect.Object.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is ILayoutSized && components[i].IsRunning) return true;
        return false;
    }

    private static void Settle(RectTransform rect)
    {
        // The outer groups come first: they may give this one another size.
        for (var above = rect.ParentRect; above is not null; above = above.ParentRect)
            if (above.WaitsForLayout) Settle(above);

        rect.WaitsForLayout = false;
        if (rect.Object.IsDestroyed || !rect.Object.IsActive) return;
        rect.IsSettling = true;
        rect.Aspect?.Apply();
        for (var axis = 0; axis < 2; axis++)
        {
            rect.Fit?.Apply(axis);
            rect.Group?.Arrange(axis);
        }
        rect.IsSettling = false;
    }

    private static bool IsAbove(RectTransform upper, RectTransform lower)
    {
        for (var at = lower; at is not null; at = at.ParentRect)
            if (at == upper) return true;
        return false;
    }
}
