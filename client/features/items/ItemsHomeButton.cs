/*
 * Puts a home button for ItemsInventoryPanel among the collections, counting expiry alerts.
 */
using Game.Hud;

public sealed class ItemsHomeButton() : HomeButton(HomeArea.Collections, 30, "items", "HomeItems", panel: "ItemsInventoryPanel")
{
    public override int Count => HuddyBadger.Get.ItemExpiryAlertCount;
}
