using System.Collections;
using CorvaneEngine;
using Game.Behold;
using Game.Offers;
using Game.Shop;

/// <summary>
/// Reveals what a purchase, a pack or the start of the game has brought, ten things a page. On the way the player chooses from
/// packs and rolls; afterwards crew that is of no use can be dismissed.
/// </summary>
public sealed partial class PurchaseResultsPanel : UIPanel
{
    private const int RewardsPerPage = 10;
    private const double FirstWait = 1.3;
    private const double FadeTime = 0.3;

    private RewardStage stage = null!;
    private CanvasGroup nextGrp = null!;
    private CanvasGroup displayPurchaseBtn = null!;
    private TopHudBar topHudBar = null!;
    private Text pageTxt = null!;
    private FastForwardButton fastForward = null!;
    private BeholdDisplay _beholdDisplay = null!;

    private List<Reward> _purchaseResults = [];
    private int _currIndex;
    private double _initialWait = 0.3;
    private bool _waitingNext = true;
    private Action? _continuation;
    private Action? _continuationOverride;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Store;

    /// <summary>Ends when the panel has opened.</summary>
    /// <param name="continuation">Runs once, however it is left. Without one the player comes back to where he was.</param>
    /// <param name="repurchaseContent">What has been bought, if the player may want the same again.</param>
    /// <param name="repurchaseListing">The same, from a store of the backend platform.</param>
    public static async Task OpenAsync(List<Reward> results, Action? continuation, StoreLayoutGridContent? repurchaseContent = null, StoreQualifiedListing? repurchaseListing = null)
    {
        try
        {
            var frozen = await GetFrozenCrewSymbolsAsync();
            var panel = await EnsureClosedAsync();
            (panel._purchaseResults, panel._continuation, panel._frozenCrewSymbols) = (results, continuation, frozen);
            (panel._repurchaseContent, panel._repurchaseListing) = (repurchaseContent, repurchaseListing);
            panel.Open();
        }
        catch
        {
            // What cannot be shown must not keep the player from the game.
            continuation?.Invoke();
            throw;
        }
    }

    /// <summary>Runs in place of what would follow the panel, once.</summary>
    public void SetContinuationOverride(Action? action) => _continuationOverride = action;

    /// <summary>One of everything, as if the captain had just got it.</summary>
    public override void OpenSample()
    {
        _purchaseResults = [.. RewardSamples.Loot(), .. Character.Get.openPacks.Take(1).Select(pack => pack.MakeRewardWrapper())];
        Open();
    }

    /// <summary>Whoever leaves for another screen has seen everything. What was to follow comes afterwards.</summary>
    public override Action Resumer() => _continuationOverride ?? _continuation ?? UIMgr.Instance.GoBack;

    protected override void OnCreated()
    {
        base.OnCreated();
        _restingPlace = bigRewardItem.Rect.AnchoredPosition;
        _schematicAnimation.Slots = _rewardDisplayList;
        OnEntered.Add(stage.PortalOpen);
        _repurchaseButton.OnClick.Add(PurchaseItemAgain);
        fastForward.OnFastForward.Add(change =>
        {
            if (change.IsPressed)
                CharacterMessages.SetLootPullSpeed(change.IsOn ? CharacterPreferences.LootPullSpeedOptions.x4 : CharacterPreferences.LootPullSpeedOptions.x1).Send();
        });
    }

    protected override void OnEnter()
    {
        SpecialRewardPopup.Get()?.Stage = stage;
        _initialWait = FirstWait;
        _cachedFullyFusedSymbols = null;
        StartPurchaseDisplay();
    }

    protected override void OnExit()
    {
        StopRoutines();
        fastForward.StopPulse();
        _beholdDisplay.Cleanup();
        stage.Leave();
        (_purchaseResults, _legendaryBeholdOptions, _repurchaseContent, _repurchaseListing) = ([], null, null, null);
        var next = TakeContinuation();
        // Something else has closed it for good: whoever waits for it goes on all the same.
        if (!UIMgr.Instance.Remembers(this)) next?.Invoke();
    }

    protected override void OnHide() => fastForward.StopPulse();

    protected override void OnDeactivate() => fastForward.StopPulse();

    /// <summary>Who comes while it shows something else waits for the end of that.</summary>
    private static async Task<PurchaseResultsPanel> EnsureClosedAsync()
    {
        var panel = await UIMgr.Instance.EnsurePanelAsync<PurchaseResultsPanel>();
        while (panel.isEntered) await UIMgr.Instance.ModalCompletion(panel);
        return panel;
    }

    private void StartPurchaseDisplay()
    {
        topHudBar.Object.SetActive(false);
        displayPurchaseBtn.SetVisible(false);
        nextGrp.SetVisible(false);
        HideDismissal();
        LabelRepurchase();
        SyncWithFastForwardPreference();
        StartRoutine(DisplayResults());
    }

    private IEnumerator DisplayResults()
    {
        for (_currIndex = 0; _currIndex < _purchaseResults.Count; _currIndex += RewardsPerPage)
        {
            _waitingNext = true;
            yield return DisplayPageOfRewards();
            while (_waitingNext) yield return null;
        }
        // The last page stays.
        _currIndex = Math.Max(0, _currIndex - RewardsPerPage);
        nextGrp.SetVisible(false);
        RecalculateBtnDismissCrewActive();
        DisplayPurchaseButtons();
        stage.ShowBest(_purchaseResults);
    }

    private void Next()
    {
        nextGrp.SetVisible(false);
        HideDismissal();
        _waitingNext = false;
    }

    private void DisplayPurchaseButtons()
    {
        _repurchaseButton.Object.SetActive(CanBuyAgain);
        displayPurchaseBtn.SetVisible(true);
        displayPurchaseBtn.Alpha = 0;
        displayPurchaseBtn.TweenAlpha(1, FadeTime).Ease(Ease.Linear);
        fastForward.StopPulse();
        fastForward.Object.SetActive(false);
        topHudBar.Object.SetActive(true);
    }

    private void OnContinue()
    {
        var next = TakeContinuation();
        if (next is null && UIMgr.Instance.LeadsBackFrom(this))
        {
            Return();
            return;
        }
        CloseForGood();
        if (next is not null) next();
        else ShopPanel.OpenAsync(store: ShopPanel.CrewStore).Forget();
    }

    private Action? TakeContinuation()
    {
        var next = _continuationOverride ?? _continuation;
        (_continuation, _continuationOverride) = (null, null);
        return next;
    }

    /// <summary>As fast as the player left it the last time.</summary>
    private void SyncWithFastForwardPreference()
    {
        var isWanted = Character.Get.characterPreferenses.LootPullSpeed == CharacterPreferences.LootPullSpeedOptions.x4;
        if (isWanted == FastForwardButton.IsFastForwarding) return;
        if (isWanted) fastForward.StartPulse();
        else fastForward.StopPulse();
    }
}
