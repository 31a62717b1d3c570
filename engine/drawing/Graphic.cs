namespace Engine;

/// <summary>An interface element that a canvas draws. Its shape is kept until it says that it has changed.</summary>
public abstract class Graphic : Component
{
    public Color Color
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkChanged();
        }
    } = Color.White;

    /// <summary>Multiplies what the colour and the canvas groups say; for fades that leave the colour alone.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Whether a pointer over it stops here; a transparent one can still catch.</summary>
    public bool CatchesPointer { get; set; } = true;

    internal Shape Shape { get; } = new();
    internal bool HasChanged { get; private set; } = true;

    /// <summary>Has the shape built anew before the next picture.</summary>
    public void MarkChanged() => HasChanged = true;

    /// <summary>Whether a point in the element's own space touches it.</summary>
    public virtual bool Contains(Vector2 point) => Rect.LocalRect.Contains(point);

    /// <summary>Fills the shape, in the element's own space.</summary>
    protected abstract void Build(Shape shape);

    protected override void OnRectChanged() => MarkChanged();

    internal void Rebuild()
    {
        HasChanged = false;
        Shape.Clear();
        try { Build(Shape); }
        catch (Exception e) { Log.Exception(e, $"Drawing {Object.Path}"); }
    }
}
