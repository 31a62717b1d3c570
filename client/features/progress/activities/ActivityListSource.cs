/*
 * Builds the rows once, in the constructor, and serves them to the virtual list: PrefabAt picks
 * the kind of row for an index, and SetItem binds the activity at that index to it. Activities
 * that arrive later are not added here; they need a new source. Rows call back through Next and
 * RemoveActivity.
 */
using VirtualList;

namespace Game.Activities;

/// <summary>The rows of the day: what the server wants done, with the monthly cards and the season among it.</summary>
public sealed class ActivityListSource : IListSource, IPrefabSource, IActivityListSource
{
    private readonly AbstractVirtualList _virtualList;

    public ActivityListSource(ActivitiesPanel panel, AbstractVirtualList list)
    {
        (Panel, _virtualList) = (panel, list);
        Activities = [Card(MonthlyOffer.Currency), .. Character.Get.dailyActivities.Where(activity => activity is { IsDaily: true, Showable: true })];
        Activities.Sort(ActivityComparer.Instance);
        // This card and the season link are inserted after the sort, so the comparer cannot move
        // them. With crafting unlocked and a season to show, the season stands at 0 and this card
        // at 1.
        if (!FeatureUnlocks.IsCrewCraftingLocked()) Activities.Insert(0, Card(MonthlyOffer.Quantum));
        Activities.Insert(SeasonActivityDisplay.ShowActionBtn ? 0 : Activities.Count, DailyActivity.CreateSeasonLink());
    }

    public ActivitiesPanel Panel { get; }
    public List<DailyActivity> Activities { get; }
    public int Count => Activities.Count;

    public DailyActivity? Next => Activities.Find(activity => activity is { IsDailyReward: true, Claimable: true }) ?? Activities.Find(IsReady);

    /// <summary>How many wait to be claimed.</summary>
    public int ReadyCount => Activities.Count(IsReady);

    public void SetItem(SceneObject view, int index) => view.Get<ActivityDisplay>()!.Bind(this, Activities[index]);

    public string PrefabAt(int index) => Activities[index] switch
    {
        { IsMonthly: true } => "MonthlyCardRow",
        { IsDailyReward: true } => "DailyRewardRow",
        { IsSeasonLink: true } => "SeasonRow",
        { IsQuantumMonthlyCard: true } => "QuantumMonthlyCardRow",
        { IsEnergyBoostWindow: true } => "EnergyBoostRow",
        _ => "ActivityRow",
    };

    public void RemoveActivity(DailyActivity activity)
    {
        // A second call for the same activity finds nothing and leaves the list alone.
        if (Activities.Remove(activity)) _virtualList.Invalidate();
    }

    /// <summary>
    /// For a card the granted right decides, and Claimable is not asked.
    /// </summary>
    private static bool IsReady(DailyActivity activity) => activity.MonthlyOffer is null ? activity.Claimable : activity.MonthlyOffer.Right is { IsGranted: true };

    private static DailyActivity Card(MonthlyOffer offer) =>
        offer.Right is { } right ? DailyActivity.CreateFromMonthlyCard(offer, right) : DailyActivity.CreateUnownedMonthlyCard(offer);
}
