using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Where things go along one direction. Stretched ones fill it, unless they name a size of their own.</summary>
public enum Align { Start, Center, End, Stretch }

/// <summary>Places the children of its element and knows the room that they need.</summary>
public abstract class LayoutGroup : Component, ILayoutSized
{
    private readonly List<LayoutItem> _items = [];
    private LayoutSize? _width;
    private LayoutSize? _height;
    private (bool Width, bool Height) _isPlaced;
    private Vector2 _lastSize = new(-1, -1);

    /// <summary>Free room inside the edges: left, top, right, bottom.</summary>
    public Vector4 Padding { get; set => Set(ref field, value); }

    /// <summary>The gap between neighbours.</summary>
    public float Gap { get; set => Set(ref field, value); }

    protected Span<LayoutItem> Items => CollectionsMarshal.AsSpan(_items);

    public LayoutSize MeasureWidth()
    {
        if (_width is { } known) return known;
        _items.Clear();
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i] is { IsActive: true, Transform: RectTransform { Element: not { Ignore: true } } rect })
                _items.Add(new(rect) { Width = Layout.Measure(rect, 0) });
        var size = MeasureItems(0);
        _width = size;
        return size;
    }

    public LayoutSize MeasureHeight(float width)
    {
        if (_height is { } known) return known;
        MeasureWidth();
        foreach (ref var item in Items) item.Height = Layout.Measure(item.Rect, 1);
        var size = MeasureItems(1);
        _height = size;
        return size;
    }

    protected override void OnEnabled()
    {
        Rect.Group = this;
        Layout.MarkChanged(Rect);
    }

    protected override void OnDisabled()
    {
        Layout.MarkChanged(Rect);
        Rect.Group = null;
    }

    protected override void OnRectChanged()
    {
        if (!IsRunning) return;
        var size = Rect.Size;
        if (size.Equals(_lastSize)) return;
        if (!size.X.Equals(_lastSize.X)) (_height, _isPlaced) = (null, default);
        _isPlaced.Height = false;
        _lastSize = size;
        // Whoever is at work on the layout right now comes to this group next.
        if (Rect.IsSettling || (Rect.ParentRect?.Group is { IsArranging: true } && Rect.Element is not { Ignore: true })) return;
        Layout.MarkChanged(Rect);
    }

    internal bool IsArranging { get; private set; }

    internal void Forget()
    {
        (_width, _height) = (null, null);
        _isPlaced = default;
    }

    internal void Arrange(int axis)
    {
        if (axis == 0 ? _isPlaced.Width : _isPlaced.Height) return;
        IsArranging = true;
        try
        {
            if (axis == 0)
            {
                MeasureWidth();
                _isPlaced.Width = true;
                // Sizes that were measured for another width do not hold.
                (_height, _isPlaced.Height) = (null, false);
            }
            else
            {
                MeasureHeight(Rect.Width);
                _isPlaced.Height = true;
            }
            PlaceItems(axis);
            foreach (var item in Items) item.Rect.Group?.Arrange(axis);
        }
        finally
        {
            IsArranging = false;
        }
    }

    /// <summary>The room that all items need along an axis, padding included.</summary>
    protected abstract LayoutSize MeasureItems(int axis);

    protected abstract void PlaceItems(int axis);

    /// <summary>The room before the first item and after the last one along an axis.</summary>
    protected (float Before, float After) Edges(int axis) => axis == 0 ? (Padding.X, Padding.Z) : (Padding.Y, Padding.W);

    protected float Inner(int axis)
    {
        var (before, after) = Edges(axis);
        return MathF.Max(0, (axis == 0 ? Rect.Width : Rect.Height) - before - after);
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (IsRunning) Layout.MarkChanged(Rect);
    }

    protected struct LayoutItem(RectTransform rect)
    {
        public readonly RectTransform Rect = rect;
        public LayoutSize Width;
        public LayoutSize Height;

        public readonly LayoutSize Size(int axis) => axis == 0 ? Width : Height;
    }
}
