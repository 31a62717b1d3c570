/*
 * Opens the boss battles panel for a player in a fleet, and explains fleets to one who has none.
 */
using Game;
using Game.FleetBossBattles.UI;

public sealed class BossArea() : NavigationArea("Game.FleetBossBattles.UI.FleetBossBattlesPanel", FeatureUnlocks.GfFleetBossBattles, "fleet_boss_battle")
{
    protected override void Open(Action? returnAction)
    {
        if (Account.Instance.InFleet) base.Open(returnAction);
        else FleetBossBattlesUnlockDisplayComposite.ExplainFleet();
    }
}
