/*
 * Shows up to three neighbouring days of the reward calendar, starting just before the next one to
 * be claimed.
 */
namespace App;

/// <summary>A claimed day, today, and one that counts twice.</summary>
internal sealed class DailyRewardSample : Sample
{
    protected override void Show()
    {
        var state = Character.Get.dailyRewardsState!;
        // With a next index of 4 this takes 3, 4 and 5, or fewer where the calendar ends.
        for (var day = state.nextRewardDayIndex - 1; day < state.rewardDays.Length && day < state.nextRewardDayIndex + 2; day++)
        {
            var reward = state.rewardDays[day];
            var item = Add<DailyRewardItem>("DailyReward");
            // Indexes count from 0 and the days shown from 1, so index 3 reads as day 4.
            item.Set(reward.rewardPreviews[0], day < state.nextRewardDayIndex, day + 1, day == state.nextRewardDayIndex);
            if (reward.doubleAtVip > 0) item.SetVip(reward.doubleAtVip);
        }
    }
}
