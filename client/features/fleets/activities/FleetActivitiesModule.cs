using CorvaneEngine;
using Game.Activities;
using Kelm.Scripts.Utility;

/// <summary>What the fleet wants to reach today, and who has done how much for it.</summary>
public sealed class FleetActivitiesModule : Component
{
    private const float ResetPause = 5, ButtonGap = 16;

    private List activityList = null!;
    private List contributionList = null!;
    private SceneObject activitiesContent = null!;
    private SceneObject contributionsContent = null!;
    private Toggle activitiesTab = null!;
    private NotificationIcon activitiesBadge = null!;
    private Button claimAllBtn = null!;
    private TimerDisplay refreshTimer = null!;
    private SceneObject waitPeriodGroup = null!;
    private TimerDisplay waitPeriodTimer = null!;
    private FleetRewardsPopup rewardsPopup = null!;

    private bool _isSetUp;

    /// <summary>From when on the player can take part: whoever is new waits for a while.</summary>
    public static Timestamp UnlockTime => Timestamp.FromDateTime(DateTime.UnixEpoch
        .AddSeconds(Account.Instance.fleetInfo.joinedEpochTime).AddHours(ConfigFromServer.Instance.min_fleet_hours_for_activity));

    public static bool IsTimeLocked => Account.Instance.environment.fleetActivitiesRestrictionEnabled && UnlockTime.IsIncomplete;

    /// <summary>Shows the goals of the fleet that the player is in now. News of the same fleet leave open what is being read.</summary>
    public void SetupActivities()
    {
        if (!_isSetUp)
        {
            activitiesTab.IsOn = true;
            rewardsPopup.Close();
        }
        _isSetUp = true;
        ShowWaitPeriod();
        this.Follow(ShowActivities, Character.Get.FleetActivitiesChanged);
        RefreshActivities();
    }

    public void TearDown()
    {
        _isSetUp = false;
        refreshTimer.Clear();
        waitPeriodTimer.Clear();
    }

    /// <summary>Claims what one goal has brought.</summary>
    public void ClaimReward(FleetActivity activity) => Claim(FleetMessages.ClaimActivity(activity.id));

    public void ViewRewards(FleetActivity activity) => rewardsPopup.Show(activity);

    private void ClaimAllRewards() => Claim(FleetMessages.ClaimAllActivities());

    private static async void Claim(NetMsg.Builder request)
    {
        var reply = await request.SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) RewardsUtils.DisplayMultipleRewards(reply, null, "FleetActivityReward");
    }

    /// <summary>The reply changes the captain's list, which this follows.</summary>
    private async void RefreshActivities()
    {
        var reply = await FleetMessages.RefreshActivities().SendAsync(lockUI: false);
        if (!_isSetUp || ErrorPanel.TryHandleError(reply)) return;
        var reset = Character.Get.nextFleetActivityReset;
        // A server whose day ends a little later is given time for it.
        if (reset.IsDefined) refreshTimer.Set(reset.IsIncomplete ? reset : Timestamp.FromOffset(ResetPause), RefreshActivities, clearOnComplete: true);
        RewardsUtils.DisplayMultipleRewards(reply, null, "FleetActivityReward");
    }

    private void ShowActivities()
    {
        var activities = Character.Get.fleetActivities.OrderByDescending(activity => activity.sortPriority).ToList();
        activityList.Show(activities, (row, activity) => row.Get<FleetHubActivitiesPrefab>()!.Set(activity, this));
        activitiesBadge.SetCount(activities.Sum(activity => activity.claimsAvailableCount));
        claimAllBtn.Interactable = activities.Exists(activity => activity.claimsAvailableCount > 0);
        claimAllBtn.SetKey(claimAllBtn.Interactable ? "FleetClaim" : "FleetNothingToClaim");
    }

    private void ShowWaitPeriod()
    {
        waitPeriodGroup.SetActive(IsTimeLocked);
        // The last goal can be scrolled out from under the words.
        activityList.Rect.OffsetMin = new(0, IsTimeLocked ? waitPeriodGroup.Rect.Height : claimAllBtn.Rect.Height + ButtonGap);
        if (IsTimeLocked) waitPeriodTimer.Set(UnlockTime, ShowWaitPeriod, clearOnComplete: true);
    }

    private void ActivitiesTabClicked(bool isOn)
    {
        activitiesContent.SetActive(isOn);
        if (isOn && _isSetUp) RefreshActivities();
    }

    private async void ContributionsTabClicked(bool isOn)
    {
        contributionsContent.SetActive(isOn);
        if (!isOn) return;
        var reply = await FleetMessages.ActivityContributions().SendAsync(lockUI: false);
        if (ErrorPanel.TryHandleError(reply)) return;
        var found = Ephemeral.DeserializeResponse<FleetActivityContributionsResponse>(reply);
        contributionList.Show(found.contributions.Count, (row, place) => row.Get<FleetHubActivitiesMemberPrefab>()!.Set(place + 1, found.contributions[place]));
    }
}
