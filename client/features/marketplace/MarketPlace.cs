/*
 * Makes the market a place among the home shops, tied to the "marketplace" task and counting the
 * claimable orders. Open goes to MarketplacePanel when MarketplaceVisit.IsPossible says so;
 * otherwise a popup explains why not, and confirming it opens SynthesisPlace.
 */
using Game.Extensions;
using Game.Hud;
using Game.Marketplace;

public sealed class MarketPlace() : GamePlace(typeof(MarketplacePanel), "market", "HomeMarket", "gf_marketplace", "GameFeatureMarketplaceUnlockError")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Shops, 10);
    public override IReadOnlyList<string> Tasks => ["marketplace"];

    public override int Count => HuddyBadger.Get.ClaimableMarketplaceOrderCount;

    /// <summary>What is traded there comes from crew synthesis, so that has to be known first.</summary>
    public override void Open(Action? back)
    {
        if (MarketplaceVisit.IsPossible)
        {
            // Forget lets Open return without awaiting the panel's task.
            MarketplacePanel.OpenWith().Forget();
            return;
        }
        ConfirmationPopupPanel.Build()
            .TTitle("MarketplaceFeatureUnlockCrewCraftIncompleteHeader").TMessage("MarketplaceFeatureUnlockCrewCraftIncompleteDesc")
            .ConfirmText(LanguageManager.Get("CrewCrafting")).CancelText(LanguageManager.Get("Okay"))
            .OnConfirm(GamePlaces.Get<SynthesisPlace>().Open)
            .Show();
    }
}
