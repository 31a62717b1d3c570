/*
 * Opens the shop from the home screen, with a badge that adds one for an available free pull to
 * the unclaimed entitlements.
 */
using Game.Hud;
using Game.Shop;

public sealed class PortalHomeButton() : HomeButton(HomeArea.Shops, 40, "portal", "HomePortal", panel: "Game.Shop.ShopPanel")
{
    public override int Count => (Character.Get.dailyFreePull.Available ? 1 : 0) + HuddyBadger.Get.UnclaimedEntitlementCount;

    public override void Open() => ShopPanel.OpenAsync().Forget();
}
