namespace Engine;

/// <summary>Shows which part of a scroll view is seen, and lets the player pull it. It hides while all is seen.</summary>
public sealed class Scrollbar : Component, IPointerPress, IPointerDrag, IPointerHover
{
    private const float LeastLength = 0.08f;
    private const float Width = 10;

    private float _size = 1;
    private float _share;
    private float _grip;

    /// <summary>The part that moves; its anchors are set.</summary>
    public Graphic? Handle { get; set; }

    public bool IsHorizontal { get; set; }

    /// <summary>The colours of the handle: by itself, and below the pointer.</summary>
    public Color Color { get; set; } = Color.Parse("#2C4A6E");
    public Color LitColor { get; set; } = Color.Parse("#57D3FF");

    internal ScrollView? View { get; set; }

    void IPointerPress.OnPointerPress(PointerEvent e)
    {
        var at = At(e);
        // Beside the handle, the handle comes to the pointer.
        _grip = at >= From && at < From + _size ? at - From : _size / 2;
        Pull(at);
    }

    void IPointerDrag.OnDrag(PointerEvent e) => Pull(At(e));

    void IPointerHover.OnPointerEnter(PointerEvent e) => Handle?.Color = LitColor;

    void IPointerHover.OnPointerExit(PointerEvent e) => Handle?.Color = Color;

    protected override void OnCreated()
    {
        if (Object.Get<Graphic>() is null)
        {
            var track = Object.Add<Box>();
            (track.Color, track.Radius) = (Color.Parse("#0A122280"), Width);
        }
        if (Handle is not null) return;
        var handle = new SceneObject("handle", Object).Add<Box>();
        (handle.Color, handle.Radius, handle.CatchesPointer, Handle) = (Color, Width, false, handle);
    }

    /// <summary>Puts one along the right or lower edge of a scroll view.</summary>
    internal static Scrollbar AddTo(ScrollView view, bool isHorizontal)
    {
        var bar = new SceneObject("scrollbar", view.Object).Add<Scrollbar>();
        bar.IsHorizontal = isHorizontal;
        var rect = bar.Rect;
        (rect.AnchorMin, rect.AnchorMax) = isHorizontal ? (Vector2.Zero, Vector2.Right) : (Vector2.Right, Vector2.One);
        (rect.Pivot, rect.AnchoredPosition) = (Vector2.Right, Vector2.Zero);
        rect.SizeDelta = isHorizontal ? new(0, Width) : new(Width, 0);
        return bar;
    }

    /// <summary>Shows that of the whole so much is seen, starting after a share of the rest from the left or the top.</summary>
    internal void Show(float size, float share)
    {
        Object.SetActive(size < 0.999f);
        (_size, _share) = (Math.Clamp(size, LeastLength, 1), Math.Clamp(share, 0, 1));
        if (Handle.Live() is null) return;
        var rect = Handle!.Rect;
        var to = From + _size;
        rect.AnchorMin = IsHorizontal ? new(From, 0) : new(0, 1 - to);
        rect.AnchorMax = IsHorizontal ? new(to, 1) : new(1, 1 - From);
        (rect.SizeDelta, rect.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
    }

    private float From => _share * (1 - _size);

    private float At(PointerEvent e)
    {
        var (point, rect) = (e.In(Rect), Rect.LocalRect);
        return IsHorizontal ? (point.X - rect.Left) / MathF.Max(1, rect.Width) : (rect.Top - point.Y) / MathF.Max(1, rect.Height);
    }

    private void Pull(float at)
    {
        if (View.Live() is null || _size >= 1) return;
        var share = Math.Clamp((at - _grip) / (1 - _size), 0, 1);
        View!.Position = IsHorizontal ? View.Position with { X = share } : View.Position with { Y = 1 - share };
    }
}
