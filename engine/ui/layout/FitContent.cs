namespace Engine;

/// <summary>
/// Gives an element the size that its own content prefers: that of its text, its picture or its row, column or grid.
/// Standing in a layout itself, it leaves the decision to that.
/// </summary>
[Attached]
public sealed class FitContent : Component
{
    public bool Horizontal { get; set { field = value; Changed(); } }
    public bool Vertical { get; set { field = value; Changed(); } } = true;

    protected override void OnEnabled()
    {
        Rect.Fit = this;
        Changed();
    }

    protected override void OnDisabled() => Rect.Fit = null;

    internal void Apply(int axis)
    {
        if (!(axis == 0 ? Horizontal : Vertical) || !Layout.HasOpinion(Rect)) return;
        var size = Layout.Measure(Rect, axis).Preferred;
        Rect.Size = axis == 0 ? new(size, Rect.Height) : new(Rect.Width, size);
    }

    private void Changed()
    {
        if (IsRunning) Layout.MarkChanged(Rect);
    }
}
