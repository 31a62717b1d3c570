using Game.Hud;
using Game.ShipCollection;

public sealed class ShipsHomeButton() : HomeButton(HomeArea.Collections, 40, "ships", "HomeShips")
{
    public override int Count => HuddyBadger.Get.ShipsReadyToBuildCount;

    // Without what another screen has opened it for.
    public override void Open() => ShipDetailsPanel.OpenWith();
}
