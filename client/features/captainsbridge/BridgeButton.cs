using Game;
using Game.CaptainsBridge;

public sealed class BridgeButton() : HomeButton(HomeArea.Place, 40, "controls", "HomeBridge", CaptainsBridgeRoot.GameFeatureKey, panel: "Game.CaptainsBridge.UI.CaptainsBridgePanel")
{
    /// <summary>It lives on what the fleet's bosses leave behind.</summary>
    public override bool IsOffered => base.IsOffered && (HomeParts.ShowsAll || Account.Instance.InFleet && Character.Get.IsFeatureUnlocked(FeatureUnlocks.GfFleetBossBattles));

    public override ISignal?[] Changes => [Account.Instance.fleetInfo.OnFleetLoaded];

    public override void Open() => Game.CaptainsBridge.UI.CaptainsBridgePanel.TryOpen().Forget();

    /// <summary>Points at it once, when the captain is ready for it.</summary>
    public override int Count => TutorialStateMachineManager.IsTutorialCompleted("fleet_boss_battles") && !TutorialStateMachineManager.IsTutorialCompleted("captains_bridge") ? 1 : 0;
}
