/*
 * Shows a button with an ad mark that plays a test film when pressed. Offer reserves the channel
 * once, when the sample is shown, and Watch runs at each press. Both put a test provider into the
 * shared VideoAds.AdProvider and bring the former one back after their await.
 */
using Corvane.Ads;
using Engine;

namespace App;

internal sealed class RewardedFilmSample : Sample
{
    protected override void Show()
    {
        var button = Add<Button>("HudButton");
        button.Sprite = Sprites.Get("video");
        button.OnClick.Add(() => Watch().Forget());
        Add<AdNotificationIcon>("AdNotificationIcon", on: button).Set(VideoAds.qvm_rewarded_scan);
        // Not awaited, so Show can finish while the reservation is still under way.
        Offer().Forget();
        Classes.Clear();
        Classes.UnionWith([nameof(AdFilmPanel), nameof(AdContext), nameof(AdNotificationIcon)]);
    }

    private static async Task Offer()
    {
        var provider = VideoAds.AdProvider;
        VideoAds.AdProvider = new TestAdProvider();
        // The call is given the channel but no provider, so the test provider stays in the shared
        // property until it has ended.
        await AdContext.Default.TryReserveAndActivateChannelAsync(VideoAds.qvm_rewarded_scan);
        VideoAds.AdProvider = provider;
    }

    /// <summary>The player's own game has no films.</summary>
    private static async Task Watch()
    {
        var provider = VideoAds.AdProvider;
        VideoAds.AdProvider = new TestAdProvider();
        var isWatched = await VideoAds.AdProvider.ShowAd(VideoAds.qvm_rewarded_scan.Key);
        VideoAds.AdProvider = provider;
        NotificationPopupPanel.ShowToast(LanguageManager.Get(isWatched ? "Yes" : "No"));
    }
}
