/*
 * Checks when a daily task or the day's gift can be claimed and how a change is made known, mostly
 * on models read straight from short pieces of JSON. The constructor runs before each test and
 * gives the character level 10 and a reset 100 seconds away; the cases are measured against these
 * two values.
 */
using CorvaneEngine;

namespace Tests.Features.Progress;

public class DailyActivityTests : GameTest
{
    private static DailyActivity Activity(string fields) =>
        Read<DailyActivity>($"{{{fields}, 'id': 1, 'rewards': [{{'type': 'currency', 'symbol': 'honor', 'quantity': 1}}]}}");

    public DailyActivityTests() => Apply("'player': {'id': 1, 'character': {'id': 2, 'level': 10, 'next_daily_activity_reset': 100}}");

    /// <summary>
    /// At level 10 a min_level of 11 bars the claim but leaves the share at 5 of 5. For event_rank
    /// a lower number is better: with goal 10, rank 10 is reached, 11 is not, and 0 counts as no
    /// rank, so its share is 0.
    /// </summary>
    [Theory]
    [InlineData("'category': 'conflict', 'goal': 5, 'progress': 5", true, 1)]
    [InlineData("'category': 'conflict', 'goal': 5, 'progress': 4", false, 0.8f)]
    [InlineData("'category': 'conflict', 'goal': 5, 'progress': 5, 'min_level': 11", false, 1)]
    [InlineData("'category': 'event_rank', 'goal': 10, 'progress': 10", true, 1)]
    [InlineData("'category': 'event_rank', 'goal': 10, 'progress': 0", false, 0)]
    [InlineData("'category': 'event_rank', 'goal': 10, 'progress': 11", false, 0)]
    [InlineData("'category': 'event_rank', 'goal': 10, 'progress': 11, 'rewards': []", false, 1)]
    public void ClaimableIsWhatIsReachedAndHasRewards(string fields, bool claimable, float share)
    {
        var activity = Activity(fields);
        Assert.Equal((claimable, share), (activity.Claimable, activity.NormalizedProgress));
    }

    [Fact]
    public void ANewDayEndsOldClaims()
    {
        var activity = Activity("'category': 'conflict', 'goal': 5, 'progress': 5");
        // One second past the reset; the goal is still met, so time alone ends the claim.
        Time.Leap(TimeSpan.FromSeconds(101));
        Assert.False(activity.Claimable);
    }

    [Fact]
    public void AnUpdateIsAChangeAndMayLoseTheCategory()
    {
        var activity = Activity("'category': 'scan'");
        var changes = 0;
        activity.Changed.Add(() => changes++);
        // Two fields in one update raise Changed once, and an unfamiliar category becomes Unknown.
        Merge(activity, "{'progress': 2, 'category': 'something_new'}");
        Assert.Equal((DailyActivity.Category.Unknown, 1), (activity.category, changes));
    }

    [Fact]
    public void TheDaysRewardIsReadyWhenItsTimeHasCome()
    {
        var state = Read<DailyRewardsState>("""
            {'seconds_until_next_reward': 60, 'today_reward_day_index': 1,
             'reward_days': [{'id': 1, 'rewards': []}, {'id': 2, 'rewards': [{'type': 'currency', 'quantity': 7}]}]}
            """);
        Assert.Equal((false, 7, null), (state.CanClaimRewardForToday, state.RewardForToday!.quantity, state.SeasonPointsRewardForToday));
        Time.Leap(TimeSpan.FromMinutes(1));
        Assert.True(state.CanClaimRewardForToday);
        // The index counts from 0, so 1 was the second day with its 7, and 2 lies past the end.
        Merge(state, "{'today_reward_day_index': 2}");
        Assert.True(state is { HasNextReward: false, RewardForToday: null });
    }

    [Fact]
    public void TheDaysRewardIsAnnouncedUnlessItIsReadyBefore()
    {
        LoadPlatform();
        List<string> heard = [];
        Notification.instance.OnToast.Add(heard.Add);
        void Reward(int seconds) => Apply($"'character': {{'id': 2, 'daily_rewards_state': {{'seconds_until_next_reward': {seconds}}}}}");

        Reward(60);
        Character.Get.UpdateNotifications();
        Time.Leap(TimeSpan.FromSeconds(61));
        Frames();
        Assert.Equal(["Today's reward is ready."], heard);

        Reward(60);
        // Ready before the announced time, so the waiting toast has to be dropped: a day later the
        // list still holds just the first.
        Reward(0);
        Time.Leap(TimeSpan.FromDays(1));
        Frames();
        Assert.Single(heard);
    }

    [Fact]
    public void AClaimOfFreeEnergyShowsInItsActivity()
    {
        Apply("'character': {'id': 2, 'daily_activities': [{'id': -1, 'category': 'energy_boost_window'}]}");
        var changes = 0;
        Character.Get.dailyActivities[0].Changed.Add(() => changes++);
        Apply("'character': {'id': 2, 'seconds_from_last_boost_claim': 5}");
        Assert.Equal(0, changes);
        // Fewer seconds than before mean a new claim, while the first value received is no change
        // for the activity.
        Apply("'character': {'id': 2, 'seconds_from_last_boost_claim': 0}");
        Assert.Equal(1, changes);
    }
}
