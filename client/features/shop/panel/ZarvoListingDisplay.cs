using Core.Platform.SDK.Payments;
using Core.Service;
using Game.Offers;

namespace Game.Shop;

/// <summary>Leads to the prize wheel, and tells when that has other prizes.</summary>
public sealed class ZarvoListingDisplay : AbstractShopListingDisplay
{
    // The player's clock may be ahead of the server's.
    private const double TimeBetweenRequests = 30;

    private Button _button = null!;
    private Text _refreshTimeTxt = null!;
    private double _nextRequest;

    private static StoreService Stores => ServiceManager.Resolve<StoreService>();

    protected override void Setup(PlayerStoreView store, PlayerListingView listing)
    {
        base.Setup(store, listing);
        _button.Text = listing.offer.descriptions.TextFromListingArray(0) ?? "";
        this.Follow(UpdateTimer, Seconds.Passed);
    }

    private void UpdateTimer()
    {
        // The stores forget the wheel whenever something covers the shop. The player's own is still the same then.
        var end = Character.Get.zarvo?.secondsToReset ?? default;
        _refreshTimeTxt.Value = end.IsIncomplete ? LanguageManager.Get("ZarvoRefreshTime", end.FormatSecondsFromNow()) : "";
        if (end.IsIncomplete || Clock.Time < _nextRequest) return;
        _nextRequest = Clock.Time + TimeBetweenRequests;
        Populate().Forget();
    }

    private async Task Populate()
    {
        await Stores.FetchZarvoWheelAsync();
        if (Listing is not null) UpdateTimer();
    }

    private void OpenWheel() => UIMgr.Instance.GotoPanel<ZarvoWheelPanel>();
}
