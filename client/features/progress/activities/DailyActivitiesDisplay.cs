using VirtualList;

namespace Game.Activities;

/// <summary>The tasks of the day, how many are done, and when there are others.</summary>
public sealed class DailyActivitiesDisplay : Component
{
    private AbstractVirtualList _activitiesRoot = null!;
    private Text _remainingLabel = null!;
    private SceneObject remainingGroup = null!;
    private SceneObject doneStamp = null!;
    private SceneObject timeGroup = null!;
    private TimerDisplay _refreshTimer = null!;
    private Text beginTxt = null!;
    private ActivityListSource? _source;

    public void Show(ActivitiesPanel panel)
    {
        Object.SetActive(true);
        _source = new(panel, _activitiesRoot);
        this.Follow(UpdateRemaining, Character.Get.DailyActivitiesChanged);
        _activitiesRoot.SetSourceAndCenterOn(_source, 0);
    }

    public void Hide()
    {
        _source = null;
        _refreshTimer.Clear();
        _activitiesRoot.RemoveSource();
        Object.SetActive(false);
    }

    public void UpdateRemaining()
    {
        if (_source is null) return;
        var overall = Character.Get.dailyActivities.Find(activity => activity.IsDailyMeta);
        var isTooEarly = DailyActivity.FirstLevel > Character.Get.level;
        beginTxt.Object.SetActive(isTooEarly);
        if (isTooEarly) beginTxt.SetTextLocalized("ActivitiesBeginAt", DailyActivity.FirstLevel);
        timeGroup.SetActive(!isTooEarly);
        if (isTooEarly) overall = null;
        remainingGroup.SetActive(overall is not null);
        doneStamp.SetActive(overall is not null && overall.progress >= overall.goal);
        if (overall is not null) _remainingLabel.SetTextLocalized("ActivityProgress", overall.progress, overall.goal);
        _refreshTimer.Set(Character.Get.nextDailyActivityReset, clearOnComplete: true);
        // A new day, or a new level, has brought others.
        if (Character.Get.dailyActivities.Exists(activity => activity is { IsDaily: true, Showable: true } && !_source.Activities.Contains(activity)))
            Show(_source.Panel);
    }
}
