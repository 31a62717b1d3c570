namespace Engine;

/// <summary>A handle on a bar that the player moves to choose a number.</summary>
public sealed class Slider : Widget, IPointerDrag, ILayoutSized
{
    private float _value;

    public Slider() => Colors = WidgetColors.Quiet with { Normal = Color.Parse("#E8F1FB"), Lit = Color.White, Pressed = Color.Parse("#57D3FF"), Selected = Color.Parse("#E8F1FB") };

    public Signal<float> OnChanged { get; } = new();

    public float Min { get; set => SetRange(ref field, value); }
    public float Max { get; set => SetRange(ref field, value); } = 1;

    /// <summary>Whether it stops at whole numbers only.</summary>
    public bool IsWhole { get; set => SetRange(ref field, value); }

    /// <summary>Raises <see cref="OnChanged"/> when it changes, also from code.</summary>
    public float Value
    {
        // Before the widget is made, its range may still follow its value.
        get => Limit(_value);
        set => Set(value, true);
    }

    /// <summary>Where the value lies between the ends, from 0 to 1.</summary>
    public float Share
    {
        get => Max > Min ? (Value - Min) / (Max - Min) : 0;
        set => Value = Min + (Max - Min) * Math.Clamp(value, 0, 1);
    }

    /// <summary>The part that runs from the left end to the handle.</summary>
    public RectTransform? Fill { get; set; }

    /// <summary>The part that moves between the ends of its parent.</summary>
    public RectTransform? Handle { get; set; }

    public void SetQuietly(float value) => Set(value, false);

    public LayoutSize MeasureWidth() => new(0, 240);

    public LayoutSize MeasureHeight(float width) => LayoutSize.Fixed(40);

    void IPointerDrag.OnDrag(PointerEvent e)
    {
        if (IsInteractable) Follow(e);
    }

    protected override void PressBegan(PointerEvent e) => Follow(e);

    protected override void MakeParts()
    {
        if (Object.Get<Graphic>() is null) Object.Add<Box>().Color = Color.Clear;
        if (Handle is null)
        {
            var track = Make<Box>(Object, "track");
            (track.Rect.AnchorMin, track.Rect.AnchorMax, track.Rect.SizeDelta) = (new(0, 0.5f), new(1, 0.5f), new(0, 12));
            (track.Radius, track.Color, track.CatchesPointer) = (12, Color.Parse("#0A1222"), false);
            if (Fill is null)
            {
                var fill = Make<Box>(track.Object, "fill");
                fill.Rect.Fill();
                (fill.Radius, fill.Angle, fill.CatchesPointer) = (12, 90, false);
                (fill.Color, fill.To) = (Color.Parse("#2FA5DA"), Color.Parse("#57D3FF"));
                Fill = fill.Rect;
            }
            var handle = Make<Box>(track.Object, "handle");
            handle.Rect.Size = new(32, 32);
            // At the ends half of it stands out.
            handle.Radius = 32;
            (Handle, Background) = (handle.Rect, Background ?? handle);
        }
        Background ??= Handle.Object.Get<Graphic>();
        _value = Limit(_value);
        Place();
    }

    private void Follow(PointerEvent e)
    {
        var rect = (Handle?.ParentRect ?? Rect).LocalRect;
        Share = (e.In(Handle?.ParentRect ?? Rect).X - rect.Left) / MathF.Max(1, rect.Width);
    }

    private void Set(float value, bool raises)
    {
        var last = Value;
        _value = HasCreated ? Limit(value) : value;
        if (last.Equals(Value)) return;
        Place();
        if (raises) OnChanged.Raise(Value);
    }

    private void SetRange<T>(ref T field, T value)
    {
        var last = Value;
        field = value;
        if (HasCreated) _value = Limit(_value);
        Place();
        if (!last.Equals(Value)) OnChanged.Raise(Value);
    }

    private float Limit(float value)
    {
        value = float.IsNaN(value) ? Min : MathF.Min(MathF.Max(value, Min), Max);
        return IsWhole ? MathF.Round(value) : value;
    }

    private void Place()
    {
        if (!IsPrepared) return;
        if (Handle.Live() is not null) (Handle!.AnchorMin, Handle.AnchorMax) = (Handle.AnchorMin with { X = Share }, Handle.AnchorMax with { X = Share });
        if (Fill.Live() is not null) Fill!.AnchorMax = Fill.AnchorMax with { X = Share };
    }
}
