/*
 * Shows three ship stats from one template, each with another pair of numbers; movement covers the
 * case of a zero.
 */
using KelmSpace;
using static ShipStatPrefab;

namespace App;

internal sealed class ShipPipsSample : Sample
{
    protected override void Show()
    {
        Add<ShipStatPrefab>("ShipStatPips").Set(BattleStatType.ATTACK, 3, 1, BattleWeaponType.Torpedo);
        Add<ShipStatPrefab>("ShipStatPips").Set(BattleStatType.DEFENSE, 4, 3, BattleWeaponType.Torpedo);
        Add<ShipStatPrefab>("ShipStatPips").Set(BattleStatType.MOVEMENT, 2, 0, BattleWeaponType.Torpedo);
    }
}
