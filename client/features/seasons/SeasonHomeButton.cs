/*
 * Home button whose count and change signal both come from the season manager; SeasonsPanel.Open
 * decides which screen a press leads to.
 */
using Game.Activities;

public sealed class SeasonHomeButton() : HomeButton(HomeArea.Dailies, 30, "season", "HomeSeason", "gf_seasons", panel: "Game.Activities.SeasonsPanel")
{
    public override int Count => Character.Get.seasonManager.GetNotificationCount();
    public override ISignal?[] Changes => [Character.Get.seasonManager.OnChanged];

    public override void Open() => SeasonsPanel.Open();
}
