public sealed class MissionsHomeButton() : HomeButton(HomeArea.Dailies, 40, "activities", "HomeMissions", panel: "Game.Activities.ActivitiesPanel");
