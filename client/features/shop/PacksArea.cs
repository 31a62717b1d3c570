using Game.Extensions;
using Game.Shop;

public sealed class PacksArea() : NavigationArea("Game.Shop.ShopPanel", null, "purchase_packs")
{
    /// <summary>Today's guest costs nothing, and counts like any pack.</summary>
    protected override void Open(Action? returnAction) =>
        ShopPanel.OpenAsync(returnAction, Character.Get.dailyFreePull.Available ? ShopPanel.VisitorsStore : ShopPanel.CrewStore).Forget();
}
