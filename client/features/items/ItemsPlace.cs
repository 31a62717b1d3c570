/*
 * Registers the inventory as a place on the home screen, counting expiry alerts.
 */
using Game.Hud;

public sealed class ItemsPlace() : GamePlace(typeof(ItemsInventoryPanel), "items", "HomeItems")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Collections, 30);

    public override int Count => HuddyBadger.Get.ItemExpiryAlertCount;
}
