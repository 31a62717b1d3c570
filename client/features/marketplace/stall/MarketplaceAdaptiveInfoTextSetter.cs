/*
 * Puts the order lifetime from the account's environment into two description texts, one for
 * buying and one for selling. Show is handed to Follow on enabling and reads the value anew on
 * each run.
 */
namespace Game.Marketplace;

/// <summary>How orders work, with the time that they last here.</summary>
public sealed class MarketplaceAdaptiveInfoTextSetter : Component
{
    private Text _buyOrderDescTxt = null!;
    private Text _sellOrderDescTxt = null!;

    protected override void OnEnabled() => this.Follow(Show);

    private void Show()
    {
        var days = Account.Instance.environment.orderLifetime;
        _buyOrderDescTxt.SetTextLocalized("MarketplaceInfoBuyOrdersDesc", days);
        _sellOrderDescTxt.SetTextLocalized("MarketplaceInfoSellOrdersDesc", days);
    }
}
