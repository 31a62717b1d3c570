/*
 * Shows the endless battle and names its damage texts and ability popover as the sample's only
 * classes.
 */
namespace App;

internal sealed class BattleFightSample : Sample
{
    protected override void Show()
    {
        Add<BattleFight>("BattleFight");
        Classes.Clear();
        Classes.UnionWith([nameof(ShipBattleAttackTextManager), nameof(ShipBattleAbilityPopover)]);
    }
}
