using Core.Platform.SDK.Payments;
using Core.Service;
using Game.Offers;

namespace Game.SeasonalEventShop;

/// <summary>Tells of a new season once, and leads from its end to the next.</summary>
public static class SeasonalEventShopService
{
    private static bool _isFinishing;

    public static void Initialize() => Character.Get.LevelChanged.Add(CheckLevelUnlock);

    /// <summary>For the start: shows the announcement, if this captain is to see it.</summary>
    public static IPanelFuture? TryOpenAnnouncementAtTheBeginning() => Account.Instance.CanParticipateInEvents() && IsNews ? OpenAnnouncement() : null;

    public static void TryOpenAnnouncement(bool force)
    {
        if (force || IsNews) OpenAnnouncement();
    }

    /// <summary>Opens the offer that raises the day's limit, if there is one.</summary>
    public static async void OpenEventPassPurchase()
    {
        if (ServiceManager.ResolveIfExists<StoreService>() is not { } stores) return;
        // It comes with a captain's level, which may be newer than the offers.
        if (FindPass(stores) is null)
            using (UIMgr.Instance.MakeLockScope("SeasonalEventShopService_Pass", true)) await StoreService.RefreshSpecialOffersAsync();
        if (FindPass(stores) is { } pass) stores.OpenSpecialOfferPanel(stores.SpecialOffers!, pass);
    }

    /// <summary>The season is over. Once the player has read that, and the server has told of the next one, its announcement comes.</summary>
    public static async void FinishSeason()
    {
        if (_isFinishing) return;
        _isFinishing = true;
        try
        {
            UIMgr.Instance.ClosePanel<EventHUB>();
            UIMgr.Instance.ClosePanel<SeasonalEventShopPanel>();
            var isRead = new TaskCompletionSource();
            ErrorPanel.DoStandardError(LanguageManager.Get("TokenShopOver"), LanguageManager.Get("TokenShopOverMessage"), isRead.SetResult);
            var reply = SeasonalEventShopMessages.RefreshShop().SendAsync(lockUI: false);
            await isRead.Task;
            using (UIMgr.Instance.MakeLockScope("SeasonalEventShopService_FinishSeason", true))
                if ((await reply).IsError) return;
            TryOpenAnnouncement(force: false);
        }
        finally { _isFinishing = false; }
    }

    [ForgetsPlayer]
    internal static void Reset() => _isFinishing = false;

    private static bool IsNews => SeasonalEventShopRoot.IsAvailableToPlayer && !SeasonalEventShopRoot.Get.IsAnnouncementSeen;

    private static PlayerListingView? FindPass(StoreService stores) =>
        stores.SpecialOffers?.listings.Find(static listing => listing.offer?.obtain.Any(static gift => gift.spec == "season_shop_pass") == true);

    private static IPanelFuture OpenAnnouncement() => UIMgr.Instance.EnsurePanel<SeasonalEventShopIntroPanel>(static panel =>
    {
        panel.Open();
        SeasonalEventShopMessages.CallAnnouncementSeen(SeasonalEventShopRoot.Get.RunId).Send();
    });

    private static void CheckLevelUnlock()
    {
        if (FeatureUnlocks.IsSeasonalShopLocked()) return;
        Character.Get.LevelChanged.Remove(CheckLevelUnlock);
        SeasonalEventShopMessages.RefreshShop().Send();
    }
}
