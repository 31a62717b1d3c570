namespace Engine;

/// <summary>Elements one after another; what <see cref="Row"/> and <see cref="Column"/> share.</summary>
public abstract class LinearGroup : LayoutGroup
{
    /// <summary>The place of the elements across the direction of the row or column.</summary>
    public Align Align { get; set => Set(ref field, value); } = Align.Stretch;

    /// <summary>Where the whole stands when room is left over; stretched, the elements share it.</summary>
    public Align Justify { get; set => Set(ref field, value); } = Align.Start;

    /// <summary>0 for a row, 1 for a column.</summary>
    protected abstract int Direction { get; }

    protected override LayoutSize MeasureItems(int axis)
    {
        var (before, after) = Edges(axis);
        var (min, preferred) = (0f, 0f);
        foreach (var item in Items)
        {
            var size = Wish(item, axis);
            (min, preferred) = axis == Direction
                ? (min + size.Min, preferred + size.Preferred)
                : (MathF.Max(min, size.Min), MathF.Max(preferred, size.Preferred));
        }
        var rest = before + after + (axis == Direction ? Gap * Math.Max(0, Items.Length - 1) : 0);
        return new(min + rest, preferred + rest);
    }

    protected override void PlaceItems(int axis)
    {
        if (axis == Direction) PlaceAlong(axis);
        else PlaceAcross(axis);
    }

    private void PlaceAlong(int axis)
    {
        var room = Inner(axis) - Gap * Math.Max(0, Items.Length - 1);
        var (min, preferred, grow) = (0f, 0f, 0f);
        foreach (var item in Items)
        {
            var size = Wish(item, axis);
            min += size.Min;
            preferred += size.Preferred;
            grow += Share(item);
        }

        var left = MathF.Max(0, room - preferred);
        // Short of room, each gives up the same part of what it has above its minimum.
        var shrink = preferred > room && preferred > min ? Math.Clamp((room - min) / (preferred - min), 0, 1) : 1;
        var at = Edges(axis).Before + (grow > 0 ? 0 : Offset(Justify, left));
        foreach (var item in Items)
        {
            var wish = Wish(item, axis);
            var size = wish.Min + (wish.Preferred - wish.Min) * shrink + (grow > 0 ? left * Share(item) / grow : 0);
            item.Rect.Place(axis, at, size);
            at += size + Gap;
        }
    }

    private void PlaceAcross(int axis)
    {
        var (before, room) = (Edges(axis).Before, Inner(axis));
        foreach (var item in Items)
        {
            var wish = item.Size(axis);
            var stretches = Align == Align.Stretch && (item.Rect.Element?.Wanted(axis) ?? -1) < 0 && Layout.HasOpinion(item.Rect);
            var size = stretches ? MathF.Max(room, wish.Min) : Math.Clamp(wish.Preferred, wish.Min, MathF.Max(wish.Min, room));
            item.Rect.Place(axis, before + (stretches ? 0 : Offset(Align == Align.Stretch ? Align.Center : Align, room - size)), size);
        }
    }

    private LayoutSize Wish(LayoutItem item, int axis) =>
        // An element that grows and names no size starts from nothing, or it could never shrink again.
        axis == Direction && Share(item) > 0 && !Layout.HasOpinion(item.Rect) ? default : item.Size(axis);

    private float Share(LayoutItem item) => item.Rect.Element?.Grow is > 0 and var grow ? grow : Justify == Align.Stretch ? 1 : 0;

    private static float Offset(Align align, float left) => align switch
    {
        Align.Center => left / 2,
        Align.End => left,
        _ => 0,
    };
}
