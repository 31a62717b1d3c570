/// <summary>
/// Leads navigation to the daily gifts and passes the return action on.
/// </summary>
public sealed class DailyGiftArea() : NavigationArea("DailyRewardsPanel", null, "daily_rewards")
{
    protected override void Open(Action? returnAction) => DailyRewardsPanel.OpenWith(returnAction);
}
