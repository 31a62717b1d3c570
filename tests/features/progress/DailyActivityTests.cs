namespace Tests.Features.Progress;

public class DailyActivityTests : GameTest
{
    private static DailyActivity Activity(string fields) =>
        Read<DailyActivity>($"{{{fields}, 'id': 1, 'rewards': [{{'type': 'currency', 'symbol': 'honor', 'quantity': 1}}]}}");

    public DailyActivityTests() => Apply("'player': {'id': 1, 'character': {'id': 2, 'level': 10, 'next_daily_activity_reset': 100}}");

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
        Time.Leap(TimeSpan.FromSeconds(101));
        Assert.False(activity.Claimable);
    }

    [Fact]
    public void AnUpdateIsAChangeAndMayLoseTheCategory()
    {
        var activity = Activity("'category': 'scan'");
        var changes = 0;
        activity.Changed.Add(() => changes++);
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
        Merge(state, "{'today_reward_day_index': 2}");
        Assert.True(state is { HasNextReward: false, RewardForToday: null });
    }

    [Fact]
    public void TheFreePackIsAskedForWhenDueButNotWithoutPause()
    {
        LoadConfig();
        SignInAsVeteran();
        Server.Edit(player => player.Character["daily_free_pull"] = new System.Text.Json.Nodes.JsonObject
        {
            ["available"] = false,
            // The server's clock is behind the device's.
            ["next_claim_datetime"] = Clock.UtcNow.AddSeconds(40).ToString("yyyy-MM-ddTHH:mm:ss.fffZ"),
        });
        Merge(Character.Get.dailyFreePull, $"{{'available': false, 'next_claim_datetime': '{Clock.UtcNow.AddSeconds(-5):yyyy-MM-ddTHH:mm:ss.fffZ}'}}");
        var asked = 0;
        for (var i = 0; i < 300; i++)
        {
            Frames();
            asked += Http.InFlight.Count(request => request.Address.Contains("daily_free_pull"));
            RunUntil(() => Http.InFlight.Count == 0);
        }
        Assert.Equal(1, asked);
    }
}
