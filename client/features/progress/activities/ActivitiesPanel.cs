namespace Game.Activities;

/// <summary>A tidy desk in the morning: what there is to do today, and what it brings.</summary>
public sealed class ActivitiesPanel : UIPanel
{
    private DailyActivitiesDisplay _dailyActivitiesDisplay = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    /// <summary>Opens the list of the day.</summary>
    public static void OpenTo() => WhenOfToday(static panel => panel.OpenOrRefresh());

    /// <summary>Leads to the list of the day from whatever the player is about, and back there.</summary>
    public static void VisitToday() => WhenOfToday(static panel => panel.Visit());

    public static async void RefreshMissions(Action after)
    {
        var reply = await DailyActivityMessages.Refresh().SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) after();
    }

    public override Action Resumer()
    {
        _dailyActivitiesDisplay.KeepPlace();
        var open = base.Resumer();
        return () => WhenOfToday(_ => open());
    }

    protected override void OnEnter() => _dailyActivitiesDisplay.Show(this);

    protected override void OnExit() => _dailyActivitiesDisplay.Hide();

    /// <summary>When the day has just ended, the new one is asked for first.</summary>
    private static void WhenOfToday(Action<ActivitiesPanel> open) => UIMgr.Instance.EnsurePanel<ActivitiesPanel>(panel =>
    {
        if (Character.Get.nextDailyActivityReset.IsComplete) RefreshMissions(() => open(panel));
        else open(panel);
    });

    private void OpenOrRefresh()
    {
        if (isEntered) _dailyActivitiesDisplay.Show(this);
        else Open();
    }
}
