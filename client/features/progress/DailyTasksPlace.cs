/*
 * Puts the activities on the home screen under Dailies. The count leaves out the daily gift, which
 * DailyGiftPlace counts.
 */
using Game.Activities;

public sealed class DailyTasksPlace() : GamePlace(typeof(ActivitiesPanel), "activities", "HomeMissions")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Dailies, 40);
    public override IReadOnlyList<string> Messages => ["DailyActivityPanel"];

    public override int Count => ActivitiesBadger.DailyCount;

    public override void Open(Action? back) => ActivitiesPanel.OpenTo();
}
