/// <summary>
/// Puts the daily gifts on the home screen under Dailies, with a count of 1 while today's can be
/// claimed.
/// </summary>
public sealed class DailyGiftPlace() : GamePlace(typeof(DailyRewardsPanel), "daily", "HomeCheckIn")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Dailies, 20);
    public override IReadOnlyList<string> Tasks => ["daily_rewards"];

    public override int Count => Character.Get.CanClaimTodaysDailyReward ? 1 : 0;

    public override void Open(Action? back) => DailyRewardsPanel.OpenWith(back);
}
