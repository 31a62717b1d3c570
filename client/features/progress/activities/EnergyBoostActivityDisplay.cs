/*
 * Shows either a boost that can be claimed now or the time until the next one, if need be with a
 * button for a video that brings energy meanwhile. SetupUI lets the base draw the common parts,
 * then SetBoostWindow decides on buttons, status, reward and timer. The row is drawn again when a
 * boost boundary is crossed, the ad channel changes or the timer runs out.
 */
using Corvane.Ads;
using Game.Extensions;

namespace Game.Activities;

/// <summary>Energy that is there for the taking at some hours of the day. In between a film may bring some.</summary>
public sealed class EnergyBoostActivityDisplay : ActivityDisplay
{
    private Button actionBtnAd = null!;
    private TimerDisplay _timerDisplay = null!;

    protected override ISignal?[] Changes => [Character.Get.BoostBoundryCrossed, AdContext.Default.ActiveChannelChanged];

    private static Character.ReplayEnergy Energy => Character.Get.energy;

    protected override void Cleanup()
    {
        base.Cleanup();
        _timerDisplay.Clear();
    }

    protected override void SetupUI()
    {
        base.SetupUI();
        SetBoostWindow();
    }

    /// <summary>
    /// Empty because SetBoostWindow chooses the button. The base would stamp the row as claimed
    /// when the activity has no rewards.
    /// </summary>
    protected override void SetButtonOrClaim()
    {
    }

    protected override void SetRewards()
    {
        foreach (var display in new[] { reward, seasonPointsReward, ismSubcoinReward }) ShowReward(display, null);
    }

    protected override void SetProgress() => progressBar.Object.SetActive(false);

    /// <summary>Shows what there is at this moment of the day.</summary>
    public void SetBoostWindow()
    {
        Energy.NextBoostWindow(out var window, out var inClaimable, out var seconds);
        actionBtnAd.Object.SetActive(false);
        _timerDisplay.Clear();
        if (inClaimable)
        {
            // While energy can be claimed no video is offered, so its channel is given up.
            AdContext.Default.CancelActive(VideoAds.qvm_rewarded_quellon_boost);
            ShowStatus(LanguageManager.Get("DailyMissions_EnergyBoostFlavor", $"{window!.LocalStartTime:HH:mm}", $"{window.LocalEndTime:HH:mm}"));
            ShowReward(reward, window.reward);
            SetClaimable();
            return;
        }
        SetDisabled();
        ShowStatus("");
        // Less than a second means that no window is left today, and tomorrow's first one is
        // counted down to instead.
        var isToday = seconds >= 1;
        if (!isToday) seconds = Energy.FirstBoostTomorrow;
        // The added second lets the redraw fall after the start of the window: 90 seconds to go
        // make a timer of 91.
        if (seconds >= 1) _timerDisplay.Set(Timestamp.FromOffset(seconds + 1), SetupUI, fullString: LanguageManager.Get("DailyMissions_EnergyBoostTimer"), clearOnComplete: true);
        if (!isToday || Energy.videoAdQuellonBoostReward is not { quantity: > 0 } forFilm) return;
        if (Account.Instance.environment.fixQuellonAdBoost) AdContext.Default.TryReserveAndActivateChannelAsync(VideoAds.qvm_rewarded_quellon_boost).Forget();
        // The reservation above is not awaited. Once the channel becomes active,
        // ActiveChannelChanged draws the row again and the button appears.
        if (!AdContext.Default.IsActive(VideoAds.qvm_rewarded_quellon_boost)) return;
        actionBtnAd.Object.SetActive(true);
        ShowReward(reward, forFilm);
    }

    private async void OnVideoActionClick()
    {
        // Held until the method ends, over both the video and the request, which therefore does
        // not lock by itself.
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        // The server takes it out of the offer when it has been given.
        var forFilm = Energy.videoAdQuellonBoostReward!.ShallowCopy();
        if (!await AdContext.Default.TryWatchAsync(VideoAds.qvm_rewarded_quellon_boost)) return;
        var reply = await DailyActivityMessages.BoostQuellonsWithAd().SendAsync(lockUI: false);
        if (!ErrorPanel.TryHandleError(reply)) Kelm.Scripts.Utility.RewardsUtils.DisplayReward(forFilm);
    }
}
