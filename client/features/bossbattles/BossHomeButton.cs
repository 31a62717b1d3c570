/*
 * Offers the home button for boss battles while the base class allows it and the feature isn't
 * locked.
 */
using Game;

public sealed class BossHomeButton() : HomeButton(HomeArea.Place, 30, "boss", "HomeBoss", panel: "Game.FleetBossBattles.UI.FleetBossBattlesPanel")
{
    public override bool IsOffered => base.IsOffered && !FeatureUnlocks.IsFleetBossBattlesLocked();
}
