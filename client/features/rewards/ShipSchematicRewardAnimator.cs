/// <summary>How the schematics of a ship come into the cells of a screen: the ship swoops in from afar and lands in its cell.</summary>
[Attached]
public sealed class ShipSchematicRewardAnimator : Component
{
    private const double FlightTime = 0.7;
    private const float Distance = 420;

    /// <summary>The cells, in their order.</summary>
    public List<ItemDisplay> Slots { get; set; } = [];

    /// <summary>For a routine to wait for.</summary>
    public Tween YieldAnimation(int displayIndex)
    {
        var cell = Slots[displayIndex].Rect;
        var (place, size) = (cell.AnchoredPosition, cell.LocalScale);
        cell.AnchoredPosition = place + new Vector2(-Distance / 2, Distance);
        cell.LocalScale = new(0.1f, 0.1f, 1);
        return new Sequence()
            .Append(cell.TweenAnchoredPosition(place, FlightTime).Ease(Ease.OutCubic))
            .Join(cell.TweenScale(size, FlightTime).Ease(Ease.OutBack))
            .OnKill(() => (cell.AnchoredPosition, cell.LocalScale) = (place, size));
    }
}
