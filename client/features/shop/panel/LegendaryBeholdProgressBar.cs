/*
 * Shows how far the player's spending has come towards a legend, and lets him claim it. While
 * enabled it listens to the character's progress, and each change sets the button and moves the
 * bar. A claim closes the shop, opens the choice of legends and then resets the progress.
 * ShopPanel.OffersLegend reads IsFull, so that other buttons give up their main look.
 */
using Game.Behold;
using Game.Extensions;

namespace Game.Shop;

/// <summary>Whoever has spent enough chooses a legend.</summary>
public sealed class LegendaryBeholdProgressBar : Component
{
    private const double _animationTime = 0.5;

    private ProgressBar _progressSlider = null!;
    private Text _counterText = null!;
    private Button _claimButton = null!;
    private Tween? _growth;
    /// <summary>
    /// The last progress announced, from which the next growth starts. It is set before the bar has
    /// moved, so a change that cuts a growth short starts from that growth's goal.
    /// </summary>
    private int _current;

    /// <summary>Whether a legend waits, which matters more than anything on sale.</summary>
    public bool IsFull => IsRunning && _claimButton.Interactable;

    protected override void OnEnabled() => Character.Get.LegendaryBeholdProgress.OnChanged += ProgressUpdateHandler;

    protected override void OnDisabled()
    {
        Character.Get.LegendaryBeholdProgress.OnChanged -= ProgressUpdateHandler;
        // A growth left running would go on writing to a bar that is out of use.
        _growth?.Kill();
    }

    private void ShowInfo() => ConfirmationPopupPanel.Build().TTitle("legendary-behold-info-title").TMessage("legendary-behold-info-content").UseBigConfirm(true).ConfirmText(LanguageManager.Get("Okay")).ForceScroll().Show();

    private void ProgressUpdateHandler(LegendaryBeholdProgress.Delta change)
    {
        // Two growths at once would both write the counter and the bar.
        _growth?.Kill();
        var (from, to, goal) = (_current, change.NewProgressValue, change.NewProgressGoalValue);
        // A goal of 0 counts as reached, which agrees with the full bar that ShowProgress draws
        // for it.
        var isFull = to >= goal;
        (_claimButton.Interactable, _current) = (isFull, to);
        _claimButton.SetMain(isFull);
        // A warm-up, or a change of the goal, is shown at once. Otherwise the bar grows evenly:
        // from 200 to 500 it is at 350 after a quarter of a second.
        if (change.IsWarmUp || change.ProgressGoal != 0) ShowProgress(to, goal);
        else _growth = Tween.To(this, _ => (float)from, (bar, value) => bar.ShowProgress((int)value, goal), to, _animationTime).Ease(Ease.Linear);
    }

    private void ShowProgress(int current, int total)
    {
        _counterText.Value = $"{FormatUtil.FormatAmount(current)} / {FormatUtil.FormatAmount(total)}";
        // 250 of 1000 gives 0.25; without the cast it would be 0. A total of 0 is shown as full
        // instead of being divided by.
        _progressSlider.Value = total == 0 ? 1 : (float)current / total;
    }

    private async void SendClaimRequest()
    {
        var reply = await CommerceMessages.ClaimSpendingLegendaryBeholdReward().SendAsync(lockUI: true);
        // After an error the shop stays open and the progress is kept, so the player can try
        // again.
        if (ErrorPanel.TryHandleError(reply)) return;
        var response = Ephemeral.DeserializeResponse<ResponseDeserializer>(reply);
        UIMgr.Instance.ClosePanel<ShopPanel>();
        await PurchaseResultsPanel.OpenLegendaryBehold(response.Options, null);
        Character.Get.LegendaryBeholdProgress.ResetAfterClaim();
    }

    private sealed class ResponseDeserializer : ISerializable
    {
        private BeholdOption[] options = [];

        public BeholdOption[] Options => options;

        public void Serialize(IStreamSerializer s) => s.SerializeArray("choices", ref options);
    }
}
