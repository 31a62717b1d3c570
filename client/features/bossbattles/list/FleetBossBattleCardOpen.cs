/*
 * Shows a boss that can be entered and lets its state choose between health with a timer and a
 * description. Init sets everything from the state, and UpdateTimer calls it again when the battle
 * can no longer be attacked, so Init has to bear being run repeatedly on one card.
 */
using Game.FleetBossBattles.UI.Announcements;

namespace Game.FleetBossBattles.UI;

/// <summary>One that can be fought, is being fought, or has something to be claimed.</summary>
public sealed class FleetBossBattleCardOpen : FleetBossBattleCard
{
    private readonly SceneObject statusParent = null!;
    private readonly ProgressBar healthProgressBar = null!;
    private readonly Text healthText = null!;
    private readonly Text timerText = null!;

    public override void Init(FleetBossBattle shown)
    {
        base.Init(shown);
        var state = shown.State;
        statusParent.SetActive(state == FleetBossBattleState.InProgress);
        description.Object.SetActive(state != FleetBossBattleState.InProgress);
        description.Value = state switch
        {
            FleetBossBattleState.WaitingForCompletion => LanguageManager.Get("FleetBossBattlesCompleting"),
            FleetBossBattleState.PendingReward => LanguageManager.Get("FleetBossBattlesBattleEnded"),
            _ => WithBreaks(shown.Difficulty?.Description),
        };
        actionButton.Object.SetActive(state != FleetBossBattleState.WaitingForCompletion);
        actionButton.Key = state == FleetBossBattleState.PendingReward ? "FleetBossBattlesViewResult" : "FleetBossBattlesEnter";
        // IsFirst is read here, so it has to be set before Init.
        actionButton.SetMain(IsFirst && state == FleetBossBattleState.PendingReward);
        // The cast comes before the division, which would otherwise drop the fraction: 50 of 200
        // gives 0.25, not 0. A maximum of 0 leaves the bar empty.
        healthProgressBar.Value = shown.MaxHp > 0 ? (float)shown.Status.Hp / shown.MaxHp : 0;
        healthText.Value = FormatUtil.FormatAmount(shown.Status.Hp);
        this.Follow(UpdateTimer, Seconds.Passed);
    }

    /// <summary>
    /// Added once at creation rather than in Init, where each new run would add another handler.
    /// </summary>
    protected override void OnCreated() => actionButton.OnClick.Add(OpenBossPanel);

    private void UpdateTimer()
    {
        // The status group is active only while the battle is in progress, so other states ignore
        // the tick.
        if (battle is not { } shown || !statusParent.ActiveSelf) return;
        if (shown.CanAttack) timerText.Value = shown.Status.EndsIn.FormatSecondsFromNowShort();
        // Its time has run out.
        else Init(shown);
    }

    private void OpenBossPanel()
    {
        if (battle is not { } shown) return;
        // A finished battle shows its end first, and the claim popup opens from the callback.
        if (shown.State == FleetBossBattleState.PendingReward) FleetBossBattlesAnnouncementPanel.ShowBattleEnd(shown, () => FleetBossBattlesClaimRewardPopup.OpenFor(shown));
        else FleetBossBattlesBossInfoPanel.OpenFor(shown.Symbol!);
    }
}
