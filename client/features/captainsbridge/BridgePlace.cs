using Game.CaptainsBridge;
using Game.CaptainsBridge.UI;

public sealed class BridgePlace() : GamePlace(typeof(CaptainsBridgePanel), "controls", "HomeBridge", CaptainsBridgeRoot.GameFeatureKey, "CaptainsBridgeOpenLevelErrorText")
{
    private static BossPlace Bosses => GamePlaces.Get<BossPlace>();

    public override (HomeArea Area, int Order)? Home => (HomeArea.Place, 40);
    public override (string Word, string Text)? Source => ("captains_bridge", "FeatureCaptainsBridge");

    /// <summary>It lives on what the fleet's bosses leave behind.</summary>
    public override bool Exists => Bosses.Exists;

    public override bool IsOffered => Exists && Account.Instance.InFleet && !Bosses.IsLocked;

    public override ISignal?[] Changes => [Account.Instance.fleetInfo.OnFleetLoaded, Character.Get.ItemsChanged, Character.Get.ItemCountChanged];

    /// <summary>Points at it until something has been raised there, while the captain has what that takes.</summary>
    public override int Count => TutorialStateMachineManager.IsTutorialCompleted("fleet_boss_battles") && !TutorialStateMachineManager.IsTutorialCompleted("captains_bridge") && CaptainsBridgeRoot.CanRaiseAny ? 1 : 0;
    public override bool CanWait => true;

    public override void Open(Action? back) => CaptainsBridgePanel.TryOpen().Forget();
}
