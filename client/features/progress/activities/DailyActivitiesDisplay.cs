using VirtualList;

namespace Game.Activities;

/// <summary>The tasks of the day, how many are done, and when there are others.</summary>
public sealed class DailyActivitiesDisplay : Component
{
    // The panel may have gone meanwhile.
    private static (float Position, int Ready)? _left;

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
        if (_left is { } left && _source.ReadyCount <= left.Ready)
        {
            _activitiesRoot.SetSource(_source);
            _activitiesRoot.scrollRect.VerticalPosition = left.Position;
        }
        else _activitiesRoot.SetSourceAndCenterOn(_source, 0);
        _left = null;
    }

    /// <summary>Whoever goes to where a task is done finds the list as it was when he comes back, unless there is more to claim now: that stands at the top.</summary>
    public void KeepPlace() => _left = (_activitiesRoot.scrollRect.VerticalPosition, _source?.ReadyCount ?? 0);

    [ForgetsPlayer]
    internal static void ForgetPlace() => _left = null;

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
