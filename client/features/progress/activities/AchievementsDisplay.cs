using VirtualList;

namespace Game.Activities;

/// <summary>What the captain can achieve once.</summary>
public sealed class AchievementsDisplay : Component
{
    private AbstractVirtualList _activitiesRoot = null!;
    private Text emptyTxt = null!;

    public void Show()
    {
        Object.SetActive(true);
        var source = new AchievementListSource();
        emptyTxt.Object.SetActive(source.Count == 0);
        _activitiesRoot.SetSourceAndCenterOn(source, 0);
    }

    public void Hide()
    {
        _activitiesRoot.RemoveSource();
        Object.SetActive(false);
    }

    private sealed class AchievementListSource : IListSource
    {
        private readonly List<DailyActivity> _achievements = [.. Character.Get.dailyActivities.Where(activity => activity is { IsAchievement: true, Showable: true })];

        public AchievementListSource() => _achievements.Sort(ActivityComparer.Instance);

        public int Count => _achievements.Count;

        public void SetItem(SceneObject view, int index) => view.Get<ActivityDisplay>()!.Bind(null, _achievements[index]);
    }
}
