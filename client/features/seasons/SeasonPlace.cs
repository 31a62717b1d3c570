using Game.Activities;

public sealed class SeasonPlace() : GamePlace(typeof(SeasonsPanel), "season", "HomeSeason", "gf_seasons", "SeasonUnlockOpenError")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Dailies, 30);

    /// <summary>Whether there is something to see. A number would be read as that of the rewards, which the season itself tells.</summary>
    public override bool HasShriek => Count > 0;

    public override int Count => Character.Get.seasonManager.GetNotificationCount();

    /// <summary>A season that has just begun can, what the captain has won in one can't.</summary>
    public override bool CanWait => Character.Get.seasonManager is { SeasonToConclude: null, CurrentSeason: not { HasUnclaimedRewards: true } };

    public override ISignal?[] Changes => [Character.Get.seasonManager.OnChanged];

    public override void Open(Action? back) => SeasonsPanel.Open();
}
