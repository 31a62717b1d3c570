namespace Game.Activities;

/// <summary>A tidy desk in the morning: what there is to do today, and what it brings.</summary>
public sealed class ActivitiesPanel : UIPanel
{
    private DailyActivitiesDisplay _dailyActivitiesDisplay = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    /// <summary>Opens the list of the day. When the day has just ended, the new one is asked for first.</summary>
    public static void OpenTo() => UIMgr.Instance.EnsurePanel<ActivitiesPanel>(panel =>
    {
        if (Character.Get.nextDailyActivityReset.IsComplete) RefreshMissions(panel.OpenOrRefresh);
        else panel.OpenOrRefresh();
    });

    public static async void RefreshMissions(Action after)
    {
        var reply = await DailyActivityMessages.Refresh().SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) after();
    }

    protected override void OnEnter() => _dailyActivitiesDisplay.Show(this);

    protected override void OnExit() => _dailyActivitiesDisplay.Hide();

    private void OpenOrRefresh()
    {
        if (isEntered) _dailyActivitiesDisplay.Show(this);
        else Open();
    }
}
