/*
 * Puts the seasonal shop on the event hub as one card. The source first asks the server for fresh
 * shop data, and gives an empty list when the feature is locked, the request fails or the shop is
 * not available afterwards. The card holds no data of its own: its members read the shared shop
 * object when called, so they show what was loaded last.
 */
using Game.SeasonalEventShop;

/// <summary>The stall of the season, first among the posters of the event hub.</summary>
public sealed class SeasonalEventShopCards : EventHUBSource
{
    public override async Task<IReadOnlyList<EventHUBCardData>> FindAsync()
    {
        if (Game.FeatureUnlocks.IsSeasonalShopLocked()) return [];
        var reply = await SeasonalEventShopMessages.RefreshShop().SendAsync(lockUI: false);
        return !reply.IsError && SeasonalEventShopRoot.IsAvailableToPlayer ? [new SeasonalEventShopCardData()] : [];
    }
}

public sealed class SeasonalEventShopCardData : EventHUBCardData
{
    private static SeasonalEventShopRoot Shop => SeasonalEventShopRoot.Get;

    public GameEvent.Status GetEventState() => GameEvent.Status.Ready;

    public string GetTitleTxt() => Shop.Title;

    public string GetContentType() => "seasonal_event_shop";

    public int GetCurrentPhaseNum() => 0;

    public int GetNumPhases() => 1;

    public ImageRef? GetSplashImg() => Shop.BackgroundAnnouncement;

    /// <summary>
    /// Fractions of a second are cut off, so 90.7 seconds left become an offset of 90; a season
    /// that is already over gives the default timestamp.
    /// </summary>
    public Timestamp GetRelevantTimestamp() => Shop.TimeTillSeasonEnd is { Ticks: > 0 } left ? Timestamp.FromOffset((int)left.TotalSeconds) : default;

    public bool HasClaimableThresholdRewards() => false;

    public bool IsPendingCompletion() => false;

    public GameEvent.Phase.Status GetCurrentPhaseStatus() => GameEvent.Phase.Status.pending;

    public bool ComesFirst() => true;

    public void OnTimeOver()
    {
        if (Shop.TimeTillSeasonEnd <= TimeSpan.Zero) SeasonalEventShopService.FinishSeason();
    }

    public string? GetNote() => LanguageManager.Get("TokenShopToday", Shop.ConquestsEarnedToday, Shop.DailyLimit);

    public Action SetUpButtonLink(EventHUB hub) => SeasonalEventShopPanel.OpenFromBoard;
}
