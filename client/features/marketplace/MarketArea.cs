/// <summary>
/// Opens the market through MarketHomeButton, so its check holds here too.
/// </summary>
public sealed class MarketArea() : NavigationArea("Game.Marketplace.MarketplacePanel", "gf_marketplace", "marketplace")
{
    protected override void Open(Action? returnAction) => new MarketHomeButton().Open();
}
