/*
 * Shows the state of scanning and runs a scan, paid for with coins or with a video. Show
 * subscribes to status and ad changes, which redraw the display until Leave or destruction
 * unsubscribes. Both ways of paying end in Scan, which sends the request and opens the results
 * panel. That panel gets the same two click handlers, so another scan can start from there.
 */
using Core.Extensions;
using Corvane.Ads;
using Game.Archetype;

namespace Game.Scanning;

/// <summary>Scans the place below: what that costs, and how near a crate is. It stands beside the view of the ship, which scans.</summary>
public sealed class ScanningDisplay : Component
{
    private readonly Button _scanVideoButton = null!;
    private readonly Text _scanButtonLabel = null!;
    private readonly SceneObject _resetGroup = null!;
    private readonly Activities.TimerDisplay _timerDisplay = null!;
    private readonly Text _criticalSuccessChanceLabel = null!;
    private readonly ProgressBar _criticalSuccessChanceSlider = null!;
    private readonly InfoScanningPopup _scanningInfoPopup = null!;

    public Signal OnClose { get; } = new();

    public InfoScanningPopup ScanningInfoPopup => _scanningInfoPopup;

    private static ScanningStatus? Status => ScanningRoot.Get.Status;

    public void Show()
    {
        // A second call while open must not subscribe the handlers again.
        if (Object.ActiveSelf) return;
        UIMgr.Instance.Enter(this);
        Object.SetActive(true);
        _scanningInfoPopup.Hide();
        Records<ScanningStatus>.Changed.Add(Draw);
        AdContext.Default.ActiveChannelChanged.Add(SetUpVideoButton);
        Draw();
        // Nothing waits for this; when the active channel changes, the handler added above shows
        // or hides the video button.
        AdContext.Default.TryReserveAndActivateChannelAsync(VideoAds.qvm_rewarded_scan).Forget();
    }

    /// <summary>The player has seen enough.</summary>
    public void Hide()
    {
        // Leave does the closing; only this way out also takes the interface back a step.
        Leave();
        UIMgr.Instance.GoBack();
    }

    /// <summary>The player has gone elsewhere.</summary>
    public void Leave()
    {
        // This runs even when the display is already inactive; what follows the check, with
        // OnClose, happens once per closing.
        UIMgr.Instance.Forget(this);
        if (!Object.ActiveSelf) return;
        Unfollow();
        _timerDisplay.Clear();
        Object.SetActive(false);
        _scanningInfoPopup.Hide();
        OnClose.Raise();
    }

    public void OnScanClick()
    {
        // A status that is not there yet counts as a free scan here, as it does in Draw.
        var cost = new Cost(Status?.CurrentCost ?? 0, Currency.IsmSubcoin);
        if (!Account.Instance.CanPay(cost))
        {
            ConfirmationPopupPanel.Build().TTitle("ScanningInsufficientCostTitle").TMessage("ScanningInsufficientCostMessage").UseBigConfirm(true).Show();
            return;
        }
        // Whoever finds a crate wants to open it.
        var toOpen = CrewCrafting.CrewCraftingRoot.Get().config.CostToOpenCrate.amount;
        var left = Account.Instance.GetCurrency(Currency.IsmSubcoin) - cost.amount;
        var ask = PurchasePopupPanel.Build().TitleKey("ScanningTitle").Cost(cost).ButtonLabel(LanguageManager.Get("ScanningScan")).OnCompletion(ScanForCoins);
        // With 120 coins, a scan at 30 and a crate at 100, 90 would be left, so the question
        // carries a warning. A free scan never warns.
        if (cost.amount > 0 && left < toOpen) ask.TMessage("ScanningLastCoins", toOpen, left);
        ask.Show();
    }

    /// <summary>
    /// Runs once the purchase is confirmed. The effects start before the reply, so they play even
    /// if the request fails.
    /// </summary>
    private async void ScanForCoins()
    {
        KelmSpace.SpaceShip.instance?.model?.PlayScanFX();
        if (SpaceCamera.exists) SpaceCamera.instance.Get<CameraScanFX>()?.ActivateScan();
        await Scan(ScanningMessages.Scan());
    }

    /// <summary>
    /// Covers destruction while still open, when Leave has not unsubscribed.
    /// </summary>
    protected override void OnDestroyed() => Unfollow();

    private void Unfollow()
    {
        Records<ScanningStatus>.Changed.Remove(Draw);
        AdContext.Default.ActiveChannelChanged.Remove(SetUpVideoButton);
    }

    private async void OnWatchVideoClicked()
    {
        // The lock lasts only as long as the video, and a video that does not count ends it here
        // without a scan.
        using (UIMgr.Instance.MakeLockScope(this, true))
            if (!await AdContext.Default.TryWatchAsync(VideoAds.qvm_rewarded_scan)) return;
        await Scan(ScanningMessages.Scan().Param("ad_reward", true));
    }

    private async Task Scan(NetMsg.Builder request)
    {
        // Read before sending, so that the results panel gets the chance from before this scan,
        // even if the status changes meanwhile.
        var prior = Status?.NormalizedCriticalSuccessChance ?? 0;
        var reply = await request.SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        var results = Ephemeral.DeserializeResponse<ScanningMessages.ScanResultsResponse>(reply);
        // The panel opens only after the archetype cache has finished its loading.
        await ArchetypeCache.Get.WaitForCompleteAsync();
        // Reserves the next video now, since the results panel needs to know whether to offer one.
        var canWatchVideo = await AdContext.Default.TryReserveAndActivateChannelAsync(VideoAds.qvm_rewarded_scan);
        ScanningResultsPopupPanel.OpenAsync(results, canWatchVideo, OnWatchVideoClicked, OnScanClick, prior).Forget();
    }

    private void Draw()
    {
        SetUpVideoButton();
        var chance = Status?.NormalizedCriticalSuccessChance ?? 0;
        // The countdown to the reset matters only while a scan costs something.
        _resetGroup.SetActive(Status is { CurrentCost: > 0 });
        _timerDisplay.Set(Status?.SecondsToReset ?? default);
        _scanButtonLabel.Value = ScanningResultsPopupPanel.FormatCost(Status?.CurrentCost ?? 0);
        _criticalSuccessChanceLabel.Value = ScanningResultsPopupPanel.FormatChance(chance);
        _criticalSuccessChanceSlider.Value = chance;
    }

    private void SetUpVideoButton() => _scanVideoButton.Object.SetActive(AdContext.Default.IsActive(VideoAds.qvm_rewarded_scan));

    private void ShowInfoPopup() => _scanningInfoPopup.Show(null);
}
