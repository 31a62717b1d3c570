namespace Engine;

/// <summary>
/// Shows a part of something larger. Its own rectangle is the window; the content below it is moved by dragging, with the
/// wheel, by a scrollbar or from code.
/// </summary>
public sealed class ScrollView : Component, IPointerDrag, IPointerScroll
{
    // How fast things settle: the share of the way that is left shrinks by this power of e each second.
    private const float WheelRate = 18;
    private const float ReturnRate = 12;
    private const float SlowDownRate = 2.2f;

    private Vector2 _lastPosition = new(0, 1);
    private Vector2 _lastToldPlace;
    private Vector2 _lastPlace;
    private Vector2 _wheelWay;
    private Vector2 _velocity;
    private Vector2 _dragStart;
    private Vector2 _dragPoint;
    private bool _isDragging;
    private ScrollView? _outer;
    private FitContent? _fit;
    private Vector2? _wanted;

    /// <summary>Raised with the new <see cref="Position"/>.</summary>
    public Signal<Vector2> OnChanged { get; } = new();

    /// <summary>The element that is moved; the first child unless it is given.</summary>
    public RectTransform? Content { get; set; }

    public bool Horizontal
    {
        get;
        set
        {
            field = value;
            if (HasCreated) Adapt();
        }
    }

    public bool Vertical
    {
        get;
        set
        {
            field = value;
            if (HasCreated) Adapt();
        }
    } = true;

    /// <summary>Whether it can be pulled a little beyond its ends, to spring back.</summary>
    public bool IsElastic { get; set; } = true;

    /// <summary>Whether it glides on after it was let go.</summary>
    public bool HasInertia { get; set; } = true;

    /// <summary>How far one turn of the wheel leads.</summary>
    public float Sensitivity { get; set; } = 120;

    /// <summary>Whether it makes bars of its own where it has been given none.</summary>
    public bool HasBars { get; set; } = true;

    public Scrollbar? HorizontalBar { get; set; }
    public Scrollbar? VerticalBar { get; set; }

    /// <summary>The speed of the content, in units a second.</summary>
    public Vector2 Velocity { get => _velocity; set => _velocity = value; }

    /// <summary>The place of the content, from 0 to 1: 0 is the left and the bottom, 1 the right and the top.</summary>
    public Vector2 Position
    {
        get
        {
            if (!IsRunning && _wanted is { } wanted) return wanted;
            if (Content.Live() is null) return new(0, 1);
            var (view, content) = (Rect.LocalRect, ContentRect);
            var hidden = content.Size - view.Size;
            return new(hidden.X > 0.01f ? (view.Left - content.Left) / hidden.X : 0, hidden.Y > 0.01f ? (view.Bottom - content.Bottom) / hidden.Y : 1);
        }
        set
        {
            // Before it is seen for the first time, its content may not have its size yet.
            _wanted = HasStarted ? null : value;
            if (!IsRunning || Content.Live() is null) return;
            // Content that was filled a moment ago has to get its size first.
            Layout.Force(Content!);
            var (view, content) = (Rect.LocalRect, ContentRect);
            var hidden = Vector2.Max(content.Size - view.Size, Vector2.Zero);
            var way = view.Min - hidden * value - content.Min;
            if (hidden.Y <= 0) way.Y = view.Top - content.Top;
            Stop();
            Move(new(Horizontal ? way.X : 0, Vertical ? way.Y : 0));
            Tell();
        }
    }

    /// <summary>The place of the content from the bottom, 0, to the top, 1.</summary>
    public float VerticalPosition { get => Position.Y; set => Position = Position with { Y = value }; }
    public float HorizontalPosition { get => Position.X; set => Position = Position with { X = value }; }

    /// <summary>The <see cref="HorizontalPosition"/> at which a part of the content stands in the middle, or as near to it as can be.</summary>
    public float HorizontalPositionOf(RectTransform part)
    {
        Layout.Force(Content!);
        var (view, content) = (Rect.WorldRect, Content!.WorldRect);
        var hidden = content.Width - view.Width;
        return hidden <= 0 ? 0 : Math.Clamp((part.WorldRect.Center.X - content.Left - view.Width / 2) / hidden, 0, 1);
    }

    /// <summary>Scrolls no further than it takes to see the end of a part of the content, such as one that has just unfolded.</summary>
    public void ShowEndOf(RectTransform part)
    {
        Layout.Force(Content!);
        var (view, content) = (Rect.WorldRect, Content!.WorldRect);
        var (hidden, missing) = (content.Height - view.Height, view.Bottom - part.WorldRect.Bottom);
        if (hidden > 0 && missing > 0) VerticalPosition = Math.Clamp((view.Bottom - content.Bottom - missing) / hidden, 0, 1);
    }

    /// <summary>Ends every movement that is still going on.</summary>
    public void Stop() => (_velocity, _wheelWay) = (Vector2.Zero, Vector2.Zero);

    void IPointerDrag.OnDragPossible(PointerEvent e) => Stop();

    void IPointerDrag.OnDragBegin(PointerEvent e)
    {
        // A list in a page takes what goes its way and leaves the rest to the page.
        var way = e.Position - e.PressPosition;
        var isAcross = MathF.Abs(way.X) > MathF.Abs(way.Y);
        _outer = (isAcross ? Horizontal : Vertical) ? null : Outer(isAcross);
        if (_outer is not null)
        {
            ((IPointerDrag)_outer).OnDragBegin(e);
            return;
        }
        if (Content.Live() is null) return;
        Stop();
        // The way that it took to be sure of a drag is left out, or the content would jump.
        var from = e.PressPosition + way.Normalized * PointerTrack.DragDistance;
        (_isDragging, _dragPoint, _dragStart) = (true, Rect.ToLocal(from).XY, Content!.AnchoredPosition);
    }

    void IPointerDrag.OnDrag(PointerEvent e)
    {
        if (_outer.Live() is not null) ((IPointerDrag)_outer!).OnDrag(e);
        else if (_isDragging && Content.Live() is not null)
        {
            var way = _dragStart + e.In(Rect) - _dragPoint - Content!.AnchoredPosition;
            way = new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);
            var over = Overshoot(way);
            var size = Vector2.Max(Rect.Size, Vector2.One);
            Move(way - over + (IsElastic ? new(Stretch(over.X, size.X), Stretch(over.Y, size.Y)) : Vector2.Zero));
        }
    }

    void IPointerDrag.OnDragEnd(PointerEvent e)
    {
        if (_outer.Live() is not null) ((IPointerDrag)_outer!).OnDragEnd(e);
        (_outer, _isDragging) = (null, false);
        if (!HasInertia) _velocity = Vector2.Zero;
    }

    void IPointerScroll.OnPointerScroll(PointerEvent e)
    {
        // One that shows all it has leaves the wheel to the page around it.
        if (!HidesSomething && (Outer(false) ?? Outer(true)) is not null)
        {
            e.PassOn();
            return;
        }
        var turns = e.Scroll;
        if (turns.Y != 0 && !Vertical)
        {
            if (Outer(false) is not null)
            {
                e.PassOn();
                return;
            }
            // Most wheels only turn one way.
            turns = new(turns.X + turns.Y, 0);
        }
        _velocity = Vector2.Zero;
        _wheelWay += new Vector2(Horizontal ? turns.X : 0, Vertical ? -turns.Y : 0) * Sensitivity;
    }

    protected override void OnCreated()
    {
        if (Object.Get<Mask>() is null) Object.Add<Mask>();
        // The gaps between the rows can be pulled as well.
        if (Object.Components.All(c => c is not Graphic || c is Mask)) Object.Add<Box>().Color = Color.Clear;
        Content ??= Object.Children.FirstOrDefault(c => c.Get<Scrollbar>() is null)?.Transform as RectTransform ?? MakeContent();
        Adapt();
        _lastPlace = _lastToldPlace = Content.AnchoredPosition;
    }

    protected override void OnStarted()
    {
        if (_wanted is { } wanted) Position = wanted;
    }

    protected override void OnDisabled()
    {
        (_isDragging, _outer) = (false, null);
        Stop();
    }

    protected override void OnLateFrame()
    {
        if (Content.Live() is null) return;
        var delta = MathF.Max(Clock.UnscaledDelta, 1e-5f);
        if (_isDragging) _velocity = Vector2.Lerp(_velocity, (Content!.AnchoredPosition - _lastPlace) / delta, MathF.Min(1, delta * 20));
        else Glide(delta);
        _lastPlace = Content!.AnchoredPosition;
        Tell();
    }

    private Rect ContentRect
    {
        get
        {
            var (rect, scale, at) = (Content!.LocalRect, Content.LocalScale, Content.LocalPosition);
            return new(rect.Min * scale.XY + at.XY, rect.Size * scale.XY);
        }
    }

    private bool HidesSomething =>
        Content.Live() is not null && (Horizontal && ContentRect.Width > Rect.Width + 0.5f || Vertical && ContentRect.Height > Rect.Height + 0.5f);

    private RectTransform MakeContent()
    {
        var content = new SceneObject("content", Object) { SiblingIndex = 0 }.Rect;
        content.Fill();
        return content;
    }

    /// <summary>Makes the content and the bars fit for the directions that are switched on.</summary>
    private void Adapt()
    {
        if (Content.Live() is not null) Pin(Content!);
        if (HasBars && Vertical) VerticalBar ??= Scrollbar.AddTo(this, false);
        if (HasBars && Horizontal) HorizontalBar ??= Scrollbar.AddTo(this, true);
        VerticalBar?.View = this;
        HorizontalBar?.View = this;
        HorizontalBar?.IsHorizontal = true;
        ShowBars();
    }

    /// <summary>Holds the content at its beginning, so that it grows towards its end. Only one that hangs on the far edge stays there.</summary>
    private void Pin(RectTransform content)
    {
        // The scene may have seen to its size. What measures it may not be active yet.
        var grows = content.Object.Get<ILayoutSized>() is not null && content.Object.Get<FitContent>() == _fit;
        if (Vertical && content.AnchorMin.Y < 1 && content.AnchorMax.Y > 0)
        {
            var size = content.Height;
            (content.AnchorMin, content.AnchorMax) = (content.AnchorMin with { Y = 1 }, content.AnchorMax with { Y = 1 });
            content.Pivot = content.Pivot with { Y = 1 };
            (content.SizeDelta, content.AnchoredPosition) = (content.SizeDelta with { Y = size }, content.AnchoredPosition with { Y = 0 });
        }
        if (Horizontal && content.AnchorMin.X < 1 && content.AnchorMax.X > 0)
        {
            var size = content.Width;
            (content.AnchorMin, content.AnchorMax) = (content.AnchorMin with { X = 0 }, content.AnchorMax with { X = 0 });
            content.Pivot = content.Pivot with { X = 0 };
            (content.SizeDelta, content.AnchoredPosition) = (content.SizeDelta with { X = size }, content.AnchoredPosition with { X = 0 });
        }
        if (!grows) return;
        _fit ??= content.Object.Add<FitContent>();
        (_fit.Horizontal, _fit.Vertical) = (Horizontal, Vertical);
    }

    private void Glide(float delta)
    {
        if (_wheelWay.SqrLength > 0.01f)
        {
            var step = _wheelWay * (1 - MathF.Exp(-WheelRate * delta));
            _wheelWay -= step;
            // The wheel never leads beyond the ends.
            var over = Overshoot(step);
            if (over.SqrLength > 0) _wheelWay = Vector2.Zero;
            Move(step - over);
            return;
        }
        var beyond = Overshoot(Vector2.Zero);
        if (beyond.SqrLength > 0)
        {
            _velocity = Vector2.Zero;
            // Nobody can pull it that far: the content has shrunk.
            var isPulled = IsElastic && beyond.SqrLength is > 0.25f && beyond.Length < Rect.Size.Length / 2;
            Move(isPulled ? -beyond * (1 - MathF.Exp(-ReturnRate * delta)) : -beyond);
        }
        else if (_velocity.SqrLength > 1)
        {
            _velocity *= MathF.Exp(-SlowDownRate * delta);
            var way = new Vector2(Horizontal ? _velocity.X : 0, Vertical ? _velocity.Y : 0) * delta;
            Move(IsElastic ? way : way - Overshoot(way));
        }
    }

    private void Move(Vector2 way)
    {
        if (way.X != 0 || way.Y != 0) Content!.AnchoredPosition += way;
    }

    /// <summary>How far the content would be pulled off an edge of the window if it went this way.</summary>
    private Vector2 Overshoot(Vector2 way)
    {
        var (view, content) = (Rect.LocalRect, ContentRect);
        var (min, max) = (content.Min + way, content.Max + way);
        var over = Vector2.Zero;
        if (Horizontal) over.X = min.X > view.Left || content.Width <= view.Width ? min.X - view.Left : MathF.Min(0, max.X - view.Right);
        if (Vertical) over.Y = max.Y < view.Top || content.Height <= view.Height ? max.Y - view.Top : MathF.Max(0, min.Y - view.Bottom);
        return new(MathF.Abs(over.X) < 0.01f ? 0 : over.X, MathF.Abs(over.Y) < 0.01f ? 0 : over.Y);
    }

    /// <summary>The further it is pulled, the less it gives way.</summary>
    private static float Stretch(float over, float size) => (1 - 1 / (MathF.Abs(over) * 0.55f / size + 1)) * size * MathF.Sign(over);

    private void Tell()
    {
        var position = Position;
        ShowBars();
        var place = Content!.AnchoredPosition;
        if ((position - _lastPosition).SqrLength < 1e-12f && (place - _lastToldPlace).SqrLength < 1e-6f) return;
        (_lastPosition, _lastToldPlace) = (position, place);
        OnChanged.Raise(position);
    }

    private void ShowBars()
    {
        if ((VerticalBar ?? HorizontalBar) is null || Content.Live() is null) return;
        var (view, content, position) = (Rect.Size, ContentRect.Size, Position);
        VerticalBar.Live()?.Show(Vertical ? view.Y / MathF.Max(1, content.Y) : 1, 1 - position.Y);
        HorizontalBar.Live()?.Show(Horizontal ? view.X / MathF.Max(1, content.X) : 1, position.X);
    }

    private ScrollView? Outer(bool isHorizontal)
    {
        for (var o = Object.Parent; o is not null; o = o.Parent)
            if (o.Get<ScrollView>() is { IsRunning: true } view && (isHorizontal ? view.Horizontal : view.Vertical)) return view;
        return null;
    }
}
