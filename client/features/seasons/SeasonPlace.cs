using Game.Activities;

public sealed class SeasonPlace() : GamePlace(typeof(SeasonsPanel), "season", "HomeSeason", "gf_seasons", "SeasonUnlockOpenError")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Dailies, 30);

    public override int Count => Character.Get.seasonManager.GetNotificationCount();
    public override ISignal?[] Changes => [Character.Get.seasonManager.OnChanged];

    public override void Open(Action? back) => SeasonsPanel.Open();
}
