/// <summary>All captains together have reached a goal of an event, and everybody gets something for it.</summary>
public sealed class EventsGoalCompletePanel : UIPanel
{
    private readonly WebSprite splashImage = null!;
    private readonly Text pointsText = null!;
    private readonly ItemDisplay rewardItem = null!;
    private readonly LightRays rays = null!;

    private GameEvent? _event;
    private GameEvent.ThresholdReward? _reward;
    private Action? _resumer;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <param name="resumer">Brings back the screen that the player was on.</param>
    public static void Open(GameEvent? shown, GameEvent.ThresholdReward? reward, Action? resumer)
    {
        // A step may bring nothing, and then there is nothing to tell.
        if (shown is null || reward?.rewards is not { Length: > 0 }) return;
        UIMgr.Instance.EnsurePanel<EventsGoalCompletePanel>(panel =>
        {
            (panel._event, panel._reward, panel._resumer) = (shown, reward, resumer);
            panel.Open();
        });
    }

    public override void OpenSample()
    {
        var sample = Character.Get.Events.Find(static e => e.CurrentPhase is { HasGoalRewards: true })!;
        Open(sample, sample.CurrentPhaseGoals![0].rewards![0], null);
    }

    protected override void OnEnter() => Follow(ShowGoal, Character.Get.EventsChanged);

    protected override void OnExit() => (_event, _reward, _resumer) = (null, null, null);

    private void ShowGoal()
    {
        GameEvent.OnEventsChanged(ref _event);
        splashImage.ImageRef = _event?.CurrentPhase?.splash_image;
        if (_reward is not { } reached) return;
        var best = Reward.FlattenAndSort(reached.rewards, out var totals)[0];
        pointsText.SetTextLocalized("EventGoalReached", FormatUtil.FormatAmount(reached.points));
        rewardItem.Set(best);
        rewardItem.amount = totals[best];
        rays.Color = ItemFrames.LightOf(best.rarity).WithAlpha(0.4f);
    }

    private void GoOn()
    {
        var resumer = _resumer;
        Close();
        resumer?.Invoke();
    }
}
