/*
 * Shows the outcome of one scan and offers what may follow. OpenAsync gets the panel, stores the
 * result and both callbacks, and has Show fill everything in before the panel opens. The prior
 * chance comes from the caller, while the new chance and the next price are read from the current
 * ScanningStatus. The actions for a film, another scan or the crate work from the stored fields.
 */
using Game.CrewCrafting;

namespace Game.Scanning;

/// <summary>What lies in the net after a scan, and how much nearer a crate has come.</summary>
public sealed class ScanningResultsPopupPanel : UIPanel
{
    private static readonly Vector2 _inTheNet = new(-6, -312), _besideCrate = new(66, -282);

    private readonly SceneObject _confirmGroup = null!;
    private readonly Button okayBtn = null!;
    private readonly SceneObject _videoGroup = null!;
    private readonly SceneObject _viewCrateBtn = null!;
    private readonly SceneObject _scanAgainBtn = null!;
    private readonly Text _scanAgainBtnCostLabel = null!;
    private readonly Text _criticalSuccessMessageLabel = null!;
    private readonly Text _criticalSuccessChanceLabel = null!;
    private readonly ProgressBar _criticalSuccessChanceSlider = null!;
    private readonly ItemDisplay _itemDisplay = null!;
    private readonly Text itemName = null!;
    private readonly KeystoneCrateDisplay3D _crateDisplay = null!;
    private readonly WebSprite shipImage = null!;

    private ScanningMessages.ScanResultsResponse _results = null!;
    private Action? _onWatchVideo;
    private Action? _onScanAgain;

    public double CriticalSuccessChangeAnimationDuration { get; set; } = 0.8;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    /// <param name="onWatchVideo">Scans once more, for a film.</param>
    /// <param name="priorChance">How likely a crate was before.</param>
    public static async Task OpenAsync(ScanningMessages.ScanResultsResponse results, bool canWatchVideo, Action onWatchVideo, Action onScanAgain, float priorChance)
    {
        var panel = await UIMgr.Instance.EnsurePanelAsync<ScanningResultsPopupPanel>();
        (panel._results, panel._onWatchVideo, panel._onScanAgain) = (results, onWatchVideo, onScanAgain);
        panel.Show(results, canWatchVideo, priorChance);
        panel.Open();
    }

    /// <summary>As a percentage.</summary>
    public static string FormatChance(float chance) => FormatUtil.Percent(Math.Round(chance * 100));

    /// <summary>
    /// Zero gives the localized word for free instead of a number.
    /// </summary>
    public static string FormatCost(int cost) => cost == 0 ? LanguageManager.Get("ScanningFree") : FormatUtil.FormatAmount(cost);

    public override void OpenSample() =>
        OpenAsync(new() { standardReward = RewardSamples.Loot()[0] }, canWatchVideo: false, static () => { }, static () => { }, priorChance: 0).Forget();

    private void Show(ScanningMessages.ScanResultsResponse results, bool canWatchVideo, float priorChance)
    {
        // Can be null; cost and chance then count as 0 below, so the price reads as free.
        var status = ScanningRoot.Get.Status;
        var hasCrate = results.HasCriticalReward;
        shipImage.ImageRef = Character.Get.CurrentShip?.icon;
        _itemDisplay.Set(results.standardReward);
        _itemDisplay.Rect.AnchoredPosition = hasCrate ? _besideCrate : _inTheNet;
        // OfType drops missing names, so a scan without a crate gives one line and no blank one;
        // with a crate, its name stands first.
        itemName.SetPlain(string.Join('\n', new[] { results.criticalReward?.name, results.standardReward?.name }.OfType<string>()));
        _crateDisplay.Object.SetActive(hasCrate);
        // The archetype is fetched apart from the reward, so HasCriticalReward alone doesn't mean
        // that there is something to bind.
        if (results.CriticalRewardArchetype is { } crate) _crateDisplay.Bind(crate);
        _viewCrateBtn.SetActive(hasCrate);
        _scanAgainBtn.SetActive(!hasCrate);
        // A film is offered only without a crate, and then the confirm group is hidden; in the
        // other cases that group takes its place.
        _videoGroup.SetActive(!hasCrate && canWatchVideo);
        _confirmGroup.SetActive(hasCrate || !canWatchVideo);
        // To go on scanning costs something: whoever only presses on has seen enough.
        okayBtn.SetMain(!hasCrate);
        _scanAgainBtnCostLabel.Value = FormatCost(status?.CurrentCost ?? 0);
        _criticalSuccessMessageLabel.SetTextLocalized(hasCrate ? "ScanningResultCriticalSuccessChanceReset" : "ScanningResultCriticalSuccessChanceIncrease");
        // The tween starts from the value set here: with 0.1 before and 0.15 now, the label counts
        // from 10 to 15 per cent.
        ShowChance(priorChance);
        _criticalSuccessChanceSlider.TweenValue(status?.NormalizedCriticalSuccessChance ?? 0, CriticalSuccessChangeAnimationDuration)
            .OnStep(() => _criticalSuccessChanceLabel.Value = FormatChance(_criticalSuccessChanceSlider.Value));
    }

    private void ShowChance(float chance) => (_criticalSuccessChanceSlider.Value, _criticalSuccessChanceLabel.Value) = (chance, FormatChance(chance));

    private void WatchVideo()
    {
        // Taken before Close, so that the call doesn't depend on what closing does to the field.
        var watch = _onWatchVideo;
        Close();
        watch?.Invoke();
    }

    private void ScanAgain()
    {
        var scan = _onScanAgain;
        Close();
        scan?.Invoke();
    }

    private void ViewCrate()
    {
        Close();
        ItemsInventoryPanel.OpenWith(ItemsInventoryPanel.PanelState.Crates, _results.CriticalRewardArchetype).Forget();
    }
}
