/// <summary>
/// Shows 1 while today's reward can be claimed, and 0 otherwise.
/// </summary>
public sealed class CheckInHomeButton() : HomeButton(HomeArea.Dailies, 20, "daily", "HomeCheckIn", panel: "DailyRewardsPanel")
{
    public override int Count => Character.Get.CanClaimTodaysDailyReward ? 1 : 0;
}
