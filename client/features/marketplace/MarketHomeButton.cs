/*
 * Puts the market among the shops of the home screen, with the claimable orders as its count. Open
 * goes to MarketplacePanel when MarketplaceVisit.IsPossible says so; otherwise a popup offers crew
 * synthesis.
 */
using Game.Extensions;
using Game.Hud;
using Game.Marketplace;

public sealed class MarketHomeButton() : HomeButton(HomeArea.Shops, 10, "market", "HomeMarket", "gf_marketplace", panel: "Game.Marketplace.MarketplacePanel")
{
    public override int Count => HuddyBadger.Get.ClaimableMarketplaceOrderCount;

    /// <summary>What is traded there comes from crew synthesis, so that has to be known first.</summary>
    public override void Open()
    {
        if (MarketplaceVisit.IsPossible)
        {
            MarketplacePanel.OpenWith().Forget();
            return;
        }
        // Confirming leads to synthesis and not to the market, which has to be opened again
        // afterwards.
        ConfirmationPopupPanel.Build()
            .TTitle("MarketplaceFeatureUnlockCrewCraftIncompleteHeader").TMessage("MarketplaceFeatureUnlockCrewCraftIncompleteDesc")
            .ConfirmText(LanguageManager.Get("CrewCrafting")).CancelText(LanguageManager.Get("Okay"))
            .OnConfirm(new SynthesisHomeButton().Open)
            .Show();
    }
}
