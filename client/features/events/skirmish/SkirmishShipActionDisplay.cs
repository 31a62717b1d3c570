/// <summary>What a ship itself can do. A press explains it.</summary>
public sealed class SkirmishShipActionDisplay : Component
{
    private readonly List<ShipBattleActionDisplay> ActionSlots = [];

    public void Set(ShipInfo ship) => ActionSlots.FillFixedComponents(ship.actions, (display, action) => display.Set(action, showCombinedStat: true, ship));

    public void OnSlotClick(int index) => UIMgr.Instance.EnsurePanel<ActionPreviewPopup>(popup =>
    {
        // The slot is read by its index when the popup is ready; one that holds no action opens
        // nothing.
        if (ActionSlots[index] is not { Action: { } action } display) return;
        popup.Open();
        popup.Set(action, display.Rect, display.Color, null, enableClose: true, Skill.none);
    });

    protected override void OnCreated()
    {
        for (var i = 0; i < ActionSlots.Count; i++)
        {
            // Each handler needs its own copy, since a lambda over i would see its final value,
            // ActionSlots.Count, which is past the end.
            var index = i;
            ActionSlots[i].button?.OnClick.Add(() => OnSlotClick(index));
        }
    }
}
