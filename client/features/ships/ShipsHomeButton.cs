using Game.Hud;

public sealed class ShipsHomeButton() : HomeButton(HomeArea.Collections, 40, "ships", "HomeShips", panel: "Game.ShipCollection.ShipDetailsPanel")
{
    public override int Count => HuddyBadger.Get.ShipsReadyToBuildCount;
}
