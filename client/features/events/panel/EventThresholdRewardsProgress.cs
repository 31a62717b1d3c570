using Kelm.Scripts.Utility;

/// <summary>The player's own points in an event, and how far the next reward is. What has been earned is claimed here.</summary>
public sealed class EventThresholdRewardsProgress : Component
{
    private const double CountTime = 0.4;

    private readonly Text thresholdTitleText = null!;
    private readonly TextTicker currentPointAmount = null!;
    private readonly Text goalPointAmount = null!;
    private readonly AnimatedSlider nextRewardSlider = null!;
    private readonly ItemDisplay thresholdRewardItem = null!;
    private readonly SceneObject nextThresholdRewardInfoGroup = null!;
    private readonly SceneObject unclaimedThresholdRewardInfoGroup = null!;
    private readonly SceneObject allRewardsClaimedGroup = null!;

    private UIPanel? _parent;
    private GameEvent? _gameEvent;
    private bool _isFirst;

    /// <summary>Something else is shown.</summary>
    public Signal OnChanged { get; } = new();

    public bool HasRewardsToClaim { get; private set; }

    /// <param name="parent">The screen that comes back after a list of claimed rewards.</param>
    /// <param name="shown">Null when the screen is left.</param>
    public void Set(UIPanel? parent, GameEvent? shown)
    {
        var isOther = shown?.instance_id != _gameEvent?.instance_id;
        (_parent, _gameEvent) = (parent, shown);
        _isFirst |= isOther;
        Signal?[] goals = [.. (shown?.CurrentPhaseGoals ?? []).Where(static goal => goal.rewards is { Length: > 0 }).Select(static goal => goal.OnVictoryPointsChanged)];
        this.Follow(Refresh, [shown?.OnVictoryPointsChanged, .. goals]);
    }

    public void Refresh()
    {
        if (_gameEvent is not { } shown) return;
        var unclaimed = shown.AllUnclaimedRewards;
        HasRewardsToClaim = unclaimed.Count > 0;
        var hasNext = shown.next_threshold_rewards.Length > 0;
        // Several thresholds may bring the same.
        var reward = Reward.FindCoolest(RewardsUtils.CombineLoot(HasRewardsToClaim ? unclaimed : shown.next_threshold_rewards));
        thresholdRewardItem.Object.SetActive(reward is not null);
        if (reward is not null) thresholdRewardItem.Set(reward);

        unclaimedThresholdRewardInfoGroup.SetActive(HasRewardsToClaim);
        nextThresholdRewardInfoGroup.SetActive(!HasRewardsToClaim && hasNext);
        allRewardsClaimedGroup.SetActive(!HasRewardsToClaim && !hasNext);
        // What all captains have reached together has nothing to do with the player's own points.
        var common = HasRewardsToClaim && shown.unclaimed_threshold_rewards.Length == 0 ? shown.phases.SelectMany(static phase => phase.goals).FirstOrDefault(static goal => goal.StepToClaim is not null) : null;
        thresholdTitleText.SetTextLocalized(common is not null ? "EventAllCaptains" : HasRewardsToClaim ? "ClaimReward" : hasNext ? "EventNextReward" : "AllThresholdRewardsClaimed");

        var isFull = shown.unclaimed_threshold_rewards.Length > 0 || !hasNext;
        var points = common?.victory_points ?? shown.victory_points;
        // What has been reached before the player came is no news.
        if (_isFirst) currentPointAmount.Initialize(points);
        else currentPointAmount.AnimateTo(points, CountTime);
        _isFirst = false;
        goalPointAmount.Value = "/ " + FormatUtil.FormatAmount(common?.StepToClaim!.points ?? (isFull ? shown.last_threshold_points : shown.next_threshold_points));
        nextRewardSlider.AnimateToValue(isFull ? 1 : shown.NormalizedThresholdProgress, duration: CountTime);
        OnChanged.Raise();
    }

    private async void OnClaimThresholdRewards()
    {
        if (_gameEvent is not { } shown) return;
        var reply = await EventMessages.ClaimThresholdRewards(shown.instance_id).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        Refresh();
        if (Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards?.loot is not { Count: > 0 } loot) return;
        if (loot is [var only]) SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(only, displayTime: 1)).Forget();
        else EventRewardsPanel.Open(loot, null, isFromSeason: false, shown);
    }
}
