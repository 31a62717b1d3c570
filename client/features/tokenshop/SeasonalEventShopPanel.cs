/*
 * Shows the shop and serves as the source of its own grid, which asks it for the number of items
 * and has it bind the views. UpdateCurrentShopState follows the shop's signal and its changed
 * records, copies today's tokens and the reset time from the shared object, and redraws. ShowTimes
 * follows the seconds signal, runs the countdowns on those copies and starts a new day locally
 * when the reset time passes. It also starts the end of the season.
 */
using Core.Extensions;
using VirtualList;

namespace Game.SeasonalEventShop;

/// <summary>A market stall at night: two shelves of goods for tokens, and somebody behind the counter.</summary>
public sealed class SeasonalEventShopPanel : UIPanel, IListSource
{
    private readonly Button eventPassButton = null!;
    private readonly VirtualGridList shopItemsRoot = null!;
    private readonly Text titleText = null!;
    private readonly Text seasonCountdownText = null!;
    private readonly Text untilDailyLimitResetText = null!;
    private readonly Text progressText = null!;
    private readonly ProgressBar progressSlider = null!;
    private readonly Text counter = null!;

    private int _todayEarnedTokens;
    private DateTime _dailyResetAt;
    /// <summary>
    /// Index of the item drawn as the main one, or -1 when no unlocked special item is affordable;
    /// no view is the main one then.
    /// </summary>
    private int _amber;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    public int CurrentItemChosenIndex { get; set; }

    int IListSource.Count => Shop.ShopItems.Count;

    private static SeasonalEventShopRoot Shop => SeasonalEventShopRoot.Get;

    void IListSource.SetItem(SceneObject view, int index) => view.Get<SeasonalEventShopItemView>()!.Bind(this, Shop.ShopItems[index], index, isMain: index == _amber);

    /// <summary>Opens the stall in place of the board of events.</summary>
    public static void OpenFromBoard() => UIMgr.Instance.Visit<SeasonalEventShopPanel>();

    public override async void OpenSample()
    {
        await SeasonalEventShopMessages.RefreshShop().SendAsync(lockUI: false);
        Open();
    }

    protected override void OnEnter()
    {
        CurrentItemChosenIndex = 0;
        titleText.SetPlain($"{LanguageManager.Get("WithColon", Shop.Title)} {Shop.SeasonTitle}");
        Follow(UpdateCurrentShopState, Shop.ShopStateUpdateEvent, Records<SeasonalEventShopRoot>.Changed);
        Follow(ShowTimes, Seconds.Passed);
    }

    internal void UpdateCurrentShopState()
    {
        (_todayEarnedTokens, _dailyResetAt) = (Shop.ConquestsEarnedToday, Shop.DailyResetAt);
        ShowToday();
        counter.Value = FormatUtil.FormatAmount(Shop.ConquestTokensBalance);
        eventPassButton.Object.SetActive(!Shop.IsPassActive);
        // The first special thing that can be had is what the stall is there for.
        _amber = Shop.ShopItems.ToList().FindIndex(static item => item is { State: ShopItemState.AvailableLegendary } && item.Price <= Shop.ConquestTokensBalance);
        if (Shop.ShopItems.Count == 0) return;
        // The index of the main item must be settled by now, because SetItem compares against it
        // when the grid binds its views.
        shopItemsRoot.SetSource(this);
        shopItemsRoot.CenterOn(CurrentItemChosenIndex);
    }

    private void ShowTimes()
    {
        // The end closes the stall, and nothing may be shown after that.
        if (!isEntered || !Shop.IsActive) return;
        if (Shop.TimeTillSeasonEnd <= TimeSpan.Zero)
        {
            SeasonalEventShopService.FinishSeason();
            return;
        }
        seasonCountdownText.Value = Shop.TimeTillSeasonEnd.ToCountdown();
        var left = _dailyResetAt - Clock.UtcNow;
        if (left <= TimeSpan.Zero && Shop.TokensResetPeriod > 0)
        {
            // Adds as many whole periods as it takes to reach the future, even after a long pause.
            // With a period of 100 seconds and a reset 250 seconds ago, floor(2.5) + 1 = 3 periods
            // are added, which leaves 50 seconds; a reset due exactly now moves by one period.
            _dailyResetAt = _dailyResetAt.AddSeconds(Shop.TokensResetPeriod * (Math.Floor(-left.TotalSeconds / Shop.TokensResetPeriod) + 1));
            // Holds only until the next UpdateCurrentShopState, which takes both values from the
            // shop object again.
            _todayEarnedTokens = 0;
            ShowToday();
            left = _dailyResetAt - Clock.UtcNow;
        }
        untilDailyLimitResetText.Value = left.ToLetterCountdown();
    }

    private void ShowToday()
    {
        progressText.Value = $"{_todayEarnedTokens}/{Shop.DailyLimit}";
        // A limit below 1 gives an empty bar instead of a division by zero. The cast matters: 30
        // of 120 gives 0.25, where whole numbers would give 0.
        progressSlider.Value = Shop.DailyLimit < 1 ? 0 : (float)_todayEarnedTokens / Shop.DailyLimit;
    }

    private void OpenEventPass() => SeasonalEventShopService.OpenEventPassPurchase();

    private void OpenInfoPopup() => SimpleInfoPopupPanel.OpenFor(Shop.InfoTitle, Shop.InfoDescription);
}
