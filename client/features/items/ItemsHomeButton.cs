using Game.Hud;

public sealed class ItemsHomeButton() : HomeButton(HomeArea.Collections, 30, "items", "HomeItems", panel: "ItemsInventoryPanel")
{
    // Ships are built of plans that lie there.
    public override int Count => HuddyBadger.Get.ItemExpiryAlertCount + HuddyBadger.Get.ShipsReadyToBuildCount;
}
