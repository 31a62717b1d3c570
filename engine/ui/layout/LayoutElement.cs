namespace Engine;

/// <summary>
/// What one element asks of the row, column or grid it stands in. Values below 0 leave the answer to the element's content.
/// </summary>
[Attached]
public sealed class LayoutElement : Component
{
    /// <summary>The width it gets; also when room is short, unless <see cref="MinWidth"/> is less.</summary>
    public float Width { get; set => Set(ref field, value); } = -1;
    public float Height { get; set => Set(ref field, value); } = -1;
    public float MinWidth { get; set => Set(ref field, value); } = -1;
    public float MinHeight { get; set => Set(ref field, value); } = -1;

    /// <summary>Its share of the room that is left over in the direction of the row or column.</summary>
    public float Grow { get; set => Set(ref field, value); }

    /// <summary>Leaves the element where it is; the layout acts as if it were not there.</summary>
    public bool Ignore
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Changed();
        }
    }

    protected override void OnEnabled()
    {
        Rect.Element = this;
        Changed();
    }

    protected override void OnDisabled()
    {
        Changed();
        Rect.Element = null;
    }

    internal float Wanted(int axis) => axis == 0 ? Width : Height;

    internal float Least(int axis) => axis == 0 ? MinWidth : MinHeight;

    private void Set(ref float field, float value)
    {
        if (field.Equals(value)) return;
        field = value;
        Changed();
    }

    private void Changed()
    {
        if (!IsRunning) return;
        Layout.MarkChanged(Rect);
        // An element that begins or ceases to be ignored is no way up to its parent.
        if (Rect.ParentRect is { } parent) Layout.MarkChanged(parent);
    }
}
