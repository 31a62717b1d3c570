/*
 * Adds to a stall a button that shows which crew members may come. Setup asks the insights for the
 * crews in what the listing brings, and keeps the key for ShowCrew. ShopPanel fetches those
 * insights for its crew stores before it fills the stalls.
 */
using Core.Platform.SDK.Payments;
using Core.Service;
using Game.Shop.FeaturedCrew;

namespace Game.Shop;

/// <summary>Sells crew members, one or several at a time, and tells who may come.</summary>
public sealed class CrewListingDisplay : AbstractShopListingDisplay
{
    private Button _featuredCrewButton = null!;
    private string _featured = "";

    private static BundleInsightsProvider Insights => ServiceManager.Resolve<BundleInsightsProvider>();

    protected override void Setup(PlayerStoreView store, PlayerListingView listing)
    {
        base.Setup(store, listing);
        (_featured, var hasCrews) = Insights.HasCrews((listing.SecondaryListing ?? listing).offer.obtain);
        _featuredCrewButton.Object.SetActive(hasCrews);
    }

    private async void ShowCrew()
    {
        ICrew[]? crew;
        // The lock covers only the fetch, and is gone before the popup opens.
        using (UIMgr.Instance.MakeLockScope(this, true)) crew = await Insights.GetCrewsAsync(_featured);
        UIMgr.Instance.FindPanel<ShopPanel>()?.ShowFeaturedCrewPopup(crew);
    }
}
