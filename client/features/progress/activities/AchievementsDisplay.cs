/*
 * Lists the achievements that can be shown, sorted by ActivityComparer, or a text when there are
 * none. Show must be called again to take in new entries or a new order, since its source is a
 * copy made at that moment. Hide takes the source away.
 */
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

    private sealed class AchievementListSource() : AbstractListSource<DailyActivity, ActivityDisplay>(
        [.. Character.Get.dailyActivities.Where(static activity => activity is { IsAchievement: true, Showable: true }).Order(ActivityComparer.Instance)])
    {
        protected override void SetItem(DailyActivity activity, ActivityDisplay row) => row.Bind(null, activity);
    }
}
