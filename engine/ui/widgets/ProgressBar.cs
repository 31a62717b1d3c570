namespace Engine;

/// <summary>Shows how far something has come.</summary>
public sealed class ProgressBar : Component, ILayoutSized
{
    /// <summary>The share that is done, from 0 to 1.</summary>
    public float Value
    {
        get;
        set
        {
            field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            Show();
        }
    }

    /// <summary>The graphic that is filled from the left; the bar makes one if there is none.</summary>
    public ShapedGraphic? Fill { get; set; }

    public Color FillColor
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = Color.Parse("#2FA5DA");

    /// <summary>The colour at the right end of the fill.</summary>
    public Color FillTo
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = Color.Parse("#57D3FF");

    public LayoutSize MeasureWidth() => new(0, 240);

    public LayoutSize MeasureHeight(float width) => LayoutSize.Fixed(12);

    protected override void OnCreated()
    {
        if (Object.Get<Graphic>() is null)
        {
            var well = Object.Add<Box>();
            (well.Color, well.Radius, well.CatchesPointer) = (Color.Parse("#0A1222"), 100, false);
        }
        if (Fill is null)
        {
            var fill = new SceneObject("fill", Object).Add<Box>();
            fill.Rect.Fill();
            (fill.Radius, fill.Angle, fill.CatchesPointer) = (100, 90, false);
            Fill = fill;
        }
        if (Fill.Fill == FillMode.Whole) Fill.Fill = FillMode.FromLeft;
        Show();
    }

    private void Show()
    {
        if (Fill is null) return;
        Fill.Amount = Value;
        if (Fill is Box box) (box.Color, box.To) = (FillColor, FillTo);
    }
}
