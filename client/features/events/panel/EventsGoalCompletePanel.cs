/// <summary>All captains together have reached a goal of an event, and everybody gets something for it.</summary>
public sealed class EventsGoalCompletePanel : UIPanel
{
    private readonly WebSprite splashImage = null!;
    private readonly Text pointsText = null!;
    private readonly ItemDisplay rewardItem = null!;
    private readonly LightRays rays = null!;

    private GameEvent? _event;
    private GameEvent.ThresholdReward? _reward;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <param name="resumer"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    public static void Open(GameEvent? shown, GameEvent.ThresholdReward? reward, Action? resumer = null)
    {
        // A step may bring nothing, and then there is nothing to tell.
        if (shown is null || reward?.rewards is not { Length: > 0 }) return;
        UIMgr.Instance.EnsurePanel<EventsGoalCompletePanel>(panel =>
        {
            (panel._event, panel._reward) = (shown, reward);
            // Both values are set by now, as entering the panel shows them. The resumer is handed
            // on to OpenBefore.
            panel.OpenBefore(resumer);
        });
    }

    public override void OpenSample()
    {
        var sample = Character.Get.Events.Find(static e => e.CurrentPhase is { HasGoalRewards: true })!;
        Open(sample, sample.CurrentPhaseGoals![0].rewards![0]);
    }

    /// <summary>
    /// ShowGoal is called from nowhere else, so it has to bear being run again whenever the
    /// captain's events change.
    /// </summary>
    protected override void OnEnter() => Follow(ShowGoal, Character.Get.EventsChanged);

    protected override void OnExit() => (_event, _reward) = (null, null);

    private void ShowGoal()
    {
        // The event is passed by reference and may be another object or null afterwards. Only the
        // picture depends on it; the reward is kept in its own field and is still shown when the
        // event is gone.
        GameEvent.OnEventsChanged(ref _event);
        splashImage.ImageRef = _event?.CurrentPhase?.splash_image;
        if (_reward is not { } reached) return;
        // The first of the sorted rewards stands for all of them. Index 0 exists because Open
        // turns away a step without rewards.
        var best = Reward.FlattenAndSort(reached.rewards, out var totals)[0];
        pointsText.SetTextLocalized("EventGoalReached", FormatUtil.FormatAmount(reached.points));
        rewardItem.Set(best);
        // Set comes first, then the amount is replaced by the total for this reward, so that one
        // that occurs several times in the step is shown with its sum.
        rewardItem.amount = totals[best];
        rays.Color = ItemFrames.LightOf(best.rarity).WithAlpha(0.4f);
    }
}
