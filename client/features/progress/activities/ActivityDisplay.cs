/*
 * Binds one row to one activity and redraws it when a signal tells of a change. Bind subscribes,
 * and the signals lead to OnActivityChanged, which folds the row away, stamps it as claimed, or
 * calls SetupUI. SetupUI draws the row in steps that the derived rows override. Claim sends the
 * request but does not touch the row, which waits for the signals. Rows are reused, so Cleanup has
 * to undo what the last activity left behind.
 */
namespace Game.Activities;

/// <summary>A row of the day's tasks or of the achievements: what is to be done, how far it is, what it brings, and a button to go there or to claim.</summary>
public partial class ActivityDisplay : Component
{
    protected WebSprite icon = null!;
    protected Text description = null!;
    protected Text status = null!;
    protected ProgressBar progressBar = null!;
    protected ItemDisplay reward = null!;
    private readonly ItemDisplay otherReward = null!;
    protected ItemDisplay seasonPointsReward = null!;
    protected ItemDisplay ismSubcoinReward = null!;
    protected Button actionBtn = null!;
    protected Button _claimButton = null!;
    protected SceneObject readyLight = null!;
    protected CanvasGroup canvasGroup = null!;
    protected CanvasGroup claimedGroup = null!;
    protected CanvasGroup contentGroup = null!;

    /// <summary>
    /// Whether the activity had rewards at the last bind or change. OnActivityChanged knows a claim
    /// by the drop from true to false.
    /// </summary>
    private bool _hadRewards;

    protected IActivityListSource? Parent { get; private set; }
    protected DailyActivity Activity { get; private set; } = null!;

    /// <summary>What else than the record changes the row.</summary>
    protected virtual ISignal?[] Changes => [];

    protected virtual bool IsClaimable => Activity.Claimable;

    public void Bind(IActivityListSource? parent, DailyActivity activity)
    {
        // Has to run before the new activity is stored, because it takes the handler off the one
        // shown until now.
        Cleanup();
        (Parent, Activity, _hadRewards) = (parent, activity, activity.HasRewards);
        activity.Deleted.Add(OnActivityDeleted);
        // The button in amber is another one after each claim, also that of a monthly card.
        this.Follow(OnActivityChanged, [activity.Changed, Character.Get.DailyActivitiesChanged, Character.Get.LevelChanged, Account.Instance.entitlements.OnEntitlementsUpdated, .. Changes]);
    }

    protected virtual void Cleanup()
    {
        StopAnimations();
        // Activity is still null when a row is cleaned up before its first Bind.
        Activity?.Deleted.Remove(OnActivityDeleted);
    }

    protected override void OnDisabled() => StopAnimations();

    protected override void OnDestroyed() => Cleanup();

    protected virtual void SetupUI()
    {
        // Ends a running animation and restores scales and alphas. Stamp calls this method in the
        // middle of its own sequence, and empties _animation beforehand so that the sequence
        // survives.
        StopAnimations();
        icon.ImageRef = Activity.icon;
        description.Value = Activity.description ?? "";
        // The activity's own status wins, then the done text, then progress and goal. A rank
        // activity gets an empty text, which hides the label.
        ShowStatus(Activity.status is { Length: > 0 } said ? said
            : Activity.AllRewardsClaimed ? LanguageManager.Get("ActivityDone")
            : Activity.IsRankActivity ? "" : LanguageManager.Get("ActivityProgress", Activity.progress, Activity.goal));
        SetButtonOrClaim();
        SetRewards();
        SetProgress();
    }

    protected virtual void SetButtonOrClaim()
    {
        if (IsClaimable) SetClaimable();
        else if (Activity.HasRewards) SetInProgress();
        else
        {
            // ShowClaimed has to come second: ShowState, called from here, hides the stamp and
            // makes the content opaque again.
            SetDisabled();
            ShowClaimed();
        }
    }

    protected void SetClaimable()
    {
        ShowState(canClaim: true, canGo: false);
        // True just for the row that the list names as Next. A row without a list compares null
        // with its activity and so gets the other style.
        _claimButton.SetMain(Parent?.Next == Activity, otherwise: "claim");
    }

    protected virtual void SetInProgress() => ShowState(canClaim: false, canGo: NavigationHelper.LeadsSomewhere(Activity.area));

    protected virtual void SetDisabled() => ShowState(canClaim: false, canGo: false);

    protected virtual void SetRewards()
    {
        ShowReward(reward, Activity.HasRewards ? Activity.rewards![0] : null);
        // The first reward after the main one that has no slot of its own: of crew, season_points
        // and credits, it is the credits.
        ShowReward(otherReward, Activity.rewards?.Skip(1).FirstOrDefault(static reward => reward.symbol is not ("season_points" or "ism_subcoin")));
        // With a single reward this slot stays empty, since the main slot shows that one already.
        ShowReward(seasonPointsReward, Activity.rewards?.Length > 1 && Character.Get.seasonManager.IsSeasonEnabled ? FindReward("season_points") : null);
        ShowReward(ismSubcoinReward, FindReward("ism_subcoin"));
    }

    protected virtual void SetProgress()
    {
        // A goal of 1 has no steps worth a bar. The slider is set even while hidden, as
        // ShowProgress reads it afterwards.
        progressBar.Object.SetActive(Activity.HasRewards && !Activity.IsRankActivity && Activity.goal > 1);
        progressBar.Get<AnimatedSlider>()!.SetValue(Activity.NormalizedProgress);
    }

    protected void ShowStatus(string text)
    {
        status.Value = text;
        status.Object.SetActive(text.Length > 0);
    }

    protected static void ShowReward(ItemDisplay display, Reward? reward)
    {
        display.Object.SetActive(reward is not null);
        if (reward is not null) display.Set(reward);
    }

    /// <summary>Goes to where it is done, and from there back here.</summary>
    protected virtual void OnActionClick()
    {
        var area = Activity.area;
        UIMgr.Instance.CloseAll();
        NavigationHelper.NavigateToArea(area);
    }

    protected void OnClaimClick()
    {
        // Asked again at the click, as the state may have changed since the button was drawn.
        if (IsClaimable) Claim();
    }

    protected virtual async void Claim()
    {
        // The row may still show an activity that has left the player's list; for that one nothing
        // is sent.
        if (!Character.Get.dailyActivities.Contains(Activity)) return;
        ActivitiesLogger.LogFormat("Claiming activity {0}", Activity.id);
        var reply = await DailyActivityMessages.Complete(Activity.id).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) ShowWhatIsRare(reply);
    }

    /// <summary>Money and materials fly to the others; somebody new aboard is welcomed.</summary>
    protected static void ShowWhatIsRare(NetMsg.Response reply)
    {
        var loot = Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards?.loot;
        // Without a loot list the left side is null, which does not equal true, so nothing opens.
        if (loot?.Exists(static reward => reward.type == Reward.Type.crew) == true) Kelm.Scripts.Utility.RewardsUtils.DisplayMultipleRewards(reply);
    }

    /// <summary>Only a claim is celebrated: mere progress moves the bar.</summary>
    protected virtual void OnActivityChanged()
    {
        var isClaimed = _hadRewards && !Activity.HasRewards;
        _hadRewards = Activity.HasRewards;
        // An activity above the player's level leaves the list the same way as a deleted one.
        if (Character.Get.level < Activity.min_level) OnActivityDeleted();
        else if (isClaimed) AnimateClaimed();
        else ShowProgress();
    }

    private void ShowProgress()
    {
        // SetupUI puts the bar at its new value at once, so the old one is read first. From 0.4 to
        // 0.6, the bar is set back to 0.4 and then slides up.
        var before = progressBar.Value;
        SetupUI();
        var slider = progressBar.Get<AnimatedSlider>()!;
        // Not every row shows how far its activity is.
        var now = slider.value;
        // A bar that stood at 0 jumps to its value without sliding.
        if (!progressBar.Object.IsActive || now <= before || before == 0) return;
        slider.SetValue(before);
        slider.AnimateToValue(now, duration: ProgressTime);
    }

    /// <summary>
    /// If a symbol occurs twice, the later reward is taken.
    /// </summary>
    private Reward? FindReward(string symbol) => Activity.rewards is null ? null : Array.FindLast(Activity.rewards, reward => reward.symbol == symbol);

    protected void ShowState(bool canClaim, bool canGo)
    {
        _claimButton.Object.SetActive(canClaim);
        actionBtn.Object.SetActive(canGo);
        readyLight.SetActive(canClaim);
        claimedGroup.Object.SetActive(false);
        contentGroup.Alpha = 1;
    }
}
