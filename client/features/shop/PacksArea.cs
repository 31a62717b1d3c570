using Game.Extensions;
using Game.Shop;

public sealed class PacksArea() : NavigationArea("Game.Shop.ShopPanel", null, "purchase_packs")
{
    protected override void Open(Action? returnAction) => ShopPanel.OpenAsync(returnAction, ShopPanel.CrewStore).Forget();
}
