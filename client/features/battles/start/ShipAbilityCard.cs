namespace ShipBattle;

/// <summary>What a ship itself can do in battle, and for how long.</summary>
public sealed class ShipAbilityCard : Component
{
    private readonly ShipBattleActionDisplay actionDisplay = null!;
    private readonly Text nameTxt = null!;
    private readonly Text timeTxt = null!;

    public void Set(UnitAction action, ShipInfo ship)
    {
        actionDisplay.Set(action, showCombinedStat: true, ship);
        nameTxt.Value = action.name;
        timeTxt.Value = $"{action.duration:0} s";
    }

    protected override void OnCreated() => actionDisplay.RegisterPopupOnLongPress();
}
