namespace Engine;

/// <summary>
/// The placement of an interface element: anchors are shares of the parent's rectangle, the size adds to what they span,
/// and the anchored position leads from them to the pivot. Everything answers at once, even in the middle of a frame.
/// </summary>
public sealed class RectTransform : Transform
{
    private Vector2 _anchorMin = Vector2.Half;
    private Vector2 _anchorMax = Vector2.Half;
    private Vector2 _pivot = Vector2.Half;
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta = new(100, 100);
    private Vector2 _size;
    private bool _sizeIsOld = true;
    private float _depth;

    internal RectTransform(SceneObject owner) : base(owner) { }

    public RectTransform? ParentRect => Parent as RectTransform;

    // What takes part in the layout, kept here since every step of it asks.
    internal LayoutGroup? Group { get; set; }
    internal LayoutElement? Element { get; set; }
    internal FitContent? Fit { get; set; }
    internal AspectFitter? Aspect { get; set; }
    internal bool WaitsForLayout { get; set; }
    internal bool IsSettling { get; set; }

    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>The size that the rectangle has beyond the span of its anchors.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set
        {
            if (_anchoredPosition.Equals(value)) return;
            _anchoredPosition = value;
            MarkMoved();
        }
    }

    public Vector2 Size
    {
        get
        {
            if (_sizeIsOld)
            {
                _sizeIsOld = false;
                _size = (_anchorMax - _anchorMin) * (ParentRect?.Size ?? Vector2.Zero) + _sizeDelta;
            }
            return _size;
        }
        set => SizeDelta = value - (_anchorMax - _anchorMin) * (ParentRect?.Size ?? Vector2.Zero);
    }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    /// <summary>The rectangle in its own space, whose origin is the pivot.</summary>
    public Rect LocalRect => new(-_pivot * Size, Size);

    /// <summary>The way from the parent's pivot to this pivot.</summary>
    public override Vector3 LocalPosition
    {
        get
        {
            var position = AnchorPoint + _anchoredPosition;
            return new(position.X, position.Y, _depth);
        }
        set
        {
            var position = value.XY - AnchorPoint;
            if (_depth.Equals(value.Z) && _anchoredPosition.Equals(position)) return;
            _depth = value.Z;
            _anchoredPosition = position;
            MarkMoved();
        }
    }

    internal override Vector3 Offset
    {
        get => new(_anchoredPosition.X, _anchoredPosition.Y, _depth);
        set
        {
            if (Offset.Equals(value)) return;
            (_anchoredPosition, _depth) = (value.XY, value.Z);
            MarkMoved();
        }
    }

    /// <summary>The distances of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The distances of the upper right corner from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set => SetOffsets(OffsetMin, value);
    }

    private Vector2 AnchorPoint
    {
        get
        {
            if (ParentRect is not { } parent) return Vector2.Zero;
            var anchor = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
            return (anchor - parent._pivot) * parent.Size;
        }
    }

    /// <summary>Spans the parent, leaving these distances at each side.</summary>
    public void Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SetOffsets(new(left, bottom), new(-right, -top));
    }

    /// <summary>The corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void GetCorners(Span<Vector3> corners)
    {
        var rect = LocalRect;
        corners[0] = ToWorld(new(rect.Left, rect.Bottom, 0));
        corners[1] = ToWorld(new(rect.Left, rect.Top, 0));
        corners[2] = ToWorld(new(rect.Right, rect.Top, 0));
        corners[3] = ToWorld(new(rect.Right, rect.Bottom, 0));
    }

    /// <summary>The upright rectangle around the corners, in canvas units centred on 0.</summary>
    public Rect WorldRect
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            GetCorners(corners);
            var (min, max) = (corners[0].XY, corners[0].XY);
            foreach (var corner in corners[1..]) (min, max) = (Vector2.Min(min, corner.XY), Vector2.Max(max, corner.XY));
            return new(min, max - min);
        }
    }

    public bool Overlaps(RectTransform other) => WorldRect.Overlaps(other.WorldRect);

    /// <summary>Puts the rectangle at a distance from the parent's left (axis 0) or top (axis 1), with a size along that axis.</summary>
    public void Place(int axis, float start, float size)
    {
        var (min, max, delta, at) = (_anchorMin, _anchorMax, _sizeDelta, _anchoredPosition);
        if (axis == 0) (min.X, max.X, delta.X, at.X) = (0, 0, size, start + _pivot.X * size);
        else (min.Y, max.Y, delta.Y, at.Y) = (1, 1, size, -start - (1 - _pivot.Y) * size);
        Place(min, max, at, delta);
    }

    /// <summary>Spans the parent along one axis, leaving these distances at its left and right (axis 0) or top and bottom (axis 1).</summary>
    public void Stretch(int axis, float before, float after)
    {
        var (min, max, delta, at) = (_anchorMin, _anchorMax, _sizeDelta, _anchoredPosition);
        var size = -before - after;
        if (axis == 0) (min.X, max.X, delta.X, at.X) = (0, 1, size, before + _pivot.X * size);
        else (min.Y, max.Y, delta.Y, at.Y) = (0, 1, size, after + _pivot.Y * size);
        Place(min, max, at, delta);
    }

    internal override void CopyFrom(Transform other)
    {
        var rect = (RectTransform)other;
        (LocalRotation, LocalScale, _depth) = (rect.LocalRotation, rect.LocalScale, rect._depth);
        Place(rect._anchorMin, rect._anchorMax, rect._pivot, rect._anchoredPosition, rect._sizeDelta);
    }

    internal override void ParentChanged()
    {
        MarkResized();
        base.ParentChanged();
    }

    internal void Place(Vector2 anchorMin, Vector2 anchorMax, Vector2 pivot, Vector2 position, Vector2 sizeDelta)
    {
        (_anchorMin, _anchorMax, _pivot, _anchoredPosition, _sizeDelta) = (anchorMin, anchorMax, pivot, position, sizeDelta);
        MarkResized();
        MarkMoved();
    }

    private void Place(Vector2 anchorMin, Vector2 anchorMax, Vector2 position, Vector2 sizeDelta)
    {
        var isResized = !(anchorMin.Equals(_anchorMin) && anchorMax.Equals(_anchorMax) && sizeDelta.Equals(_sizeDelta));
        if (!isResized && position.Equals(_anchoredPosition)) return;
        (_anchorMin, _anchorMax, _sizeDelta, _anchoredPosition) = (anchorMin, anchorMax, sizeDelta, position);
        if (isResized) MarkResized();
        MarkMoved();
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + _sizeDelta * _pivot;
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field.Equals(value)) return;
        field = value;
        MarkResized();
        MarkMoved();
    }

    private void MarkResized()
    {
        // All sizes are forgotten first: whoever hears of the change may ask for the size of a child.
        ForgetSize();
        TellResized();
    }

    private void ForgetSize()
    {
        _sizeIsOld = true;
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Transform is RectTransform rect && !rect._anchorMin.Equals(rect._anchorMax)) rect.ForgetSize();
    }

    private void TellResized()
    {
        Object.RectChanged();
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Transform is not RectTransform rect) continue;
            // A child of fixed size only moves with its anchors.
            if (rect._anchorMin.Equals(rect._anchorMax)) rect.MarkMoved();
            else rect.TellResized();
        }
    }
}
