using Game.CaptainsBridge;

public sealed class BridgeButton() : HomeButton(HomeArea.Place, 40, "controls", "HomeBridge", CaptainsBridgeRoot.GameFeatureKey, panel: "Game.CaptainsBridge.UI.CaptainsBridgePanel")
{
    /// <summary>Points at it once, when the captain is ready for it.</summary>
    public override int Count => TutorialStateMachineManager.IsTutorialCompleted("fleet_boss_battles") && !TutorialStateMachineManager.IsTutorialCompleted("captains_bridge") ? 1 : 0;
}
