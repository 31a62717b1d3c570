/*
 * Draws the row of the daily gift, taking its rewards from the player's daily rewards state and
 * not from the activity. While the gift can be claimed, today's rewards are shown; otherwise a
 * timer runs towards the next one, and at its end the server is asked for an update.
 */
namespace Game.Activities;

/// <summary>Today's gift, which is unwrapped on a screen of its own.</summary>
public sealed class DailyRewardActivityDisplay : ActivityDisplay
{
    private TimerDisplay _timerDisplay = null!;

    protected override ISignal?[] Changes => [Character.Get.DailyRewardsStateChanged];

    private static DailyRewardsState? State => Character.Get.dailyRewardsState;

    protected override void Cleanup()
    {
        base.Cleanup();
        _timerDisplay.Clear();
    }

    protected override void SetupUI()
    {
        base.SetupUI();
        _timerDisplay.Clear();
        // Overwrites the status that the base has just set; the empty text hides the label until a
        // timer is set.
        ShowStatus(IsClaimable ? LanguageManager.Get("DailyMissions_DailyRewardReady") : "");
        if (!IsClaimable && State is { timeUntilNextReward.IsIncomplete: true } state)
            _timerDisplay.Set(state.timeUntilNextReward, Refresh, fullString: LanguageManager.Get("DailyMissions_DailyRewardTimer"), clearOnComplete: true);
    }

    protected override void SetButtonOrClaim()
    {
        // Unlike the base, this never stamps the row as claimed.
        if (IsClaimable) SetClaimable();
        else SetDisabled();
    }

    protected override void SetRewards()
    {
        ShowReward(reward, IsClaimable ? State?.RewardForToday : null);
        ShowReward(seasonPointsReward, IsClaimable && Character.Get.seasonManager.IsSeasonEnabled ? State?.SeasonPointsRewardForToday : null);
        ShowReward(ismSubcoinReward, IsClaimable ? State?.IsmSubcoinRewardForToday : null);
    }

    protected override void SetProgress() => progressBar.Object.SetActive(false);

    /// <summary>
    /// No request is sent from here: the claim button leads to the activity's area.
    /// </summary>
    protected override void Claim() => OnActionClick();

    private async void Refresh() => ErrorPanel.TryHandleError(await DailyRewardsMessages.UpdateAll().SendAsync(lockUI: false));
}
