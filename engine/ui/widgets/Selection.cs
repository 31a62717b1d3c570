namespace Engine;

/// <summary>The one widget that the keyboard speaks to.</summary>
public static class Selection
{
    private static Widget? _current;

    public static Widget? Current
    {
        get => _current.Live();
        set
        {
            if (value is not null && !value.IsInteractable) value = null;
            var last = _current;
            if (last == value) return;
            _current = value;
            last.Live()?.Deselect();
            // The listener that heard of the loss may have chosen another widget.
            if (_current == value) value?.Select();
        }
    }

    /// <summary>Moves on to the nearest widget below the selected one.</summary>
    public static void MoveDown()
    {
        if (Current is not { } current) return;
        var from = current.Rect.WorldRect.Center;
        Widget? nearest = null;
        var least = float.PositiveInfinity;
        foreach (var widget in SceneTree.FindAll<Widget>())
        {
            if (widget == current || !widget.IsInteractable) continue;
            var way = widget.Rect.WorldRect.Center - from;
            if (way.Y > -1) continue;
            // Straight below counts as nearer than aside.
            var distance = way.Y * way.Y + 4 * way.X * way.X;
            if (distance >= least || !Pointer.CanReach(widget.Object)) continue;
            (nearest, least) = (widget, distance);
        }
        if (nearest is not null) Current = nearest;
    }

    /// <summary>Selects the nearest widget at work, upwards from what was pressed.</summary>
    internal static void Take(SceneObject? pressed)
    {
        Widget? widget = null;
        for (var o = pressed; o is not null && widget is null; o = o.Parent)
            if (o.Get<Widget>() is { IsRunning: true } found) widget = found;
        Current = widget;
    }

    internal static void Step()
    {
        if (EditKeys.IsEnterTyped && Current is { } current && Novelty.IsNew(current.Object))
        {
            if (Input.IsTyped(Key.Enter)) Input.Consume(Key.Enter);
            else Input.Consume(Key.PadEnter);
        }
        Current?.TakeKeys();
        if (!Input.IsTyped(Key.Tab) || Current is null) return;
        MoveDown();
        // A screen that looks for the key as well must not move on once more.
        Input.Consume(Key.Tab);
    }

    internal static void Reset() => _current = null;
}
