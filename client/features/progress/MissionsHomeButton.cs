/*
 * Opens the activities from the home screen, with the number ready to be claimed today.
 */
using Game.Activities;

public sealed class MissionsHomeButton() : HomeButton(HomeArea.Dailies, 40, "activities", "HomeMissions", panel: "Game.Activities.ActivitiesPanel")
{
    public override int Count => ActivitiesBadger.DailyCount;

    public override void Open() => ActivitiesPanel.OpenTo();
}
