/*
 * Ties the shop panel to its feature key and lock text, and opens it.
 */
using Game.SeasonalEventShop;

public sealed class TokenShopPlace() : GamePlace(typeof(SeasonalEventShopPanel), feature: "gf_seasonal_event_shop", lockText: "SeasonalEventShopOpenErrorText")
{
    public override void Open(Action? back) => SeasonalEventShopPanel.OpenFromBoard();
}
