using Game.CaptainsBridge;

public sealed class BridgeButton() : HomeButton(HomeArea.Place, 40, "controls", "HomeBridge", CaptainsBridgeRoot.GameFeatureKey, panel: "Game.CaptainsBridge.UI.CaptainsBridgePanel")
{
    public override void Open() => Game.CaptainsBridge.UI.CaptainsBridgePanel.TryOpen().Forget();

    /// <summary>Points at it once, when the captain is ready for it.</summary>
    public override int Count => TutorialStateMachineManager.IsTutorialCompleted("fleet_boss_battles") && !TutorialStateMachineManager.IsTutorialCompleted("captains_bridge") ? 1 : 0;
}
