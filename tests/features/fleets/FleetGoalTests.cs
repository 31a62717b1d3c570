/*
 * Checks the daily goals of a fleet: how points grow with the hour and with the player's deeds,
 * how rewards are claimed, and how long a new member waits. The constructor signs in a veteran and
 * refreshes once, so each test starts with goals loaded. Goals reads the client's list, and after
 * a leap in time Refresh has to run before new points show in it.
 */
namespace Tests.Features.Fleets;

/// <summary>What a fleet reaches together in a day.</summary>
public sealed class FleetGoalTests : GameTest
{
    private static List<FleetActivity> Goals => Character.Get.fleetActivities;

    public FleetGoalTests()
    {
        LoadConfig();
        SignInAsVeteran();
        Refresh();
    }

    [Fact]
    public void TheOthersDoTheirShareAndTheRewardsAreClaimedOnce()
    {
        // Ten o'clock gives a fixed starting point, so the rise until 23:00 doesn't depend on the
        // hour at which the test runs.
        Time.LeapToHour(10);
        Refresh();
        var early = Goals.Sum(goal => goal.currentPoints);
        // Late in the evening nearly everybody has played.
        Time.Leap(TimeSpan.FromHours(23) - Clock.UtcNow.TimeOfDay);
        Refresh();
        Assert.True(Goals.Sum(goal => goal.currentPoints) > early);
        var ready = Goals.First(goal => goal.claimsAvailableCount > 0);
        // Noted before claiming, because the claim changes the same goal object in place: its
        // available count falls to zero and as many milestones become claimed.
        var (steps, all) = (ready.claimsAvailableCount, Game.Hud.HuddyBadger.Get.FleetActivityClaimCount);
        Assert.False(Reply(FleetMessages.ClaimActivity(ready.id)).IsError);
        Assert.Equal((0, steps), (ready.claimsAvailableCount, ready.milestones.Count(milestone => milestone.claimed)));
        Assert.Equal(all - steps, Game.Hud.HuddyBadger.Get.FleetActivityClaimCount);
        // A second claim on the same goal is an error, while claiming everything still succeeds
        // and brings the badge to zero.
        Assert.True(Reply(FleetMessages.ClaimActivity(ready.id)).IsError);
        Assert.False(Reply(FleetMessages.ClaimAllActivities()).IsError);
        Assert.Equal(0, Game.Hud.HuddyBadger.Get.FleetActivityClaimCount);

        // Two hours after 23:00 it is 01:00 of the next day, so claims are gone and the goals 1 to
        // 9 are there anew.
        Time.Leap(TimeSpan.FromHours(2));
        Refresh();
        Assert.DoesNotContain(Goals.SelectMany(goal => goal.milestones), milestone => milestone.claimed);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9], Goals.Select(goal => goal.id).Order());
    }

    [Fact]
    public void WhatThePlayerDoesCounts()
    {
        var goal = Goals.Find(goal => goal.category == FleetActivity.Category.crew_training)!;
        var before = (goal.currentPoints, Own: OwnPoints());
        // The trainer needs somebody with room to grow, so the choice falls on an idle crew member
        // below level 50.
        var member = Character.Get.crew.First(crew => crew.level < 50 && crew.activeLocation.status == CrewActiveStatus.Idle);
        var training = Character.Get.items.First(item => item.symbol.StartsWith("training_", StringComparison.Ordinal));
        Assert.False(Reply(CrewMessages.UseExperienceTrainer(member.id, training.id, 1)).IsError);
        // One trainer used is one point, both for the fleet's goal and in the player's own line.
        Assert.Equal((before.currentPoints + 1, before.Own + 1), (goal.currentPoints, OwnPoints()));
    }

    [Fact]
    public void WhoIsNewWaitsForADay()
    {
        // Puts the joining time two hours back. The 22 hours that follow complete the day, and the
        // lock opens by the clock without another refresh.
        Server.Edit(player => player.Account["fleet"]!["epoch_time"] = Time.GetUtcNow().AddHours(-2).ToUnixTimeSeconds());
        LoadPlayer();
        Refresh();
        Assert.Equal(0, Goals.Sum(goal => goal.claimsAvailableCount));
        Assert.True(FleetActivitiesModule.IsTimeLocked);
        // The server refuses the claim itself, so the wait doesn't rest on the client's lock
        // alone.
        Assert.Equal(400, Reply(FleetMessages.ClaimAllActivities()).StatusCode);
        Time.Leap(TimeSpan.FromHours(22));
        Assert.False(FleetActivitiesModule.IsTimeLocked);
    }

    [Fact]
    public void EachGoalLeadsToWhereItIsDone()
    {
        Assert.All(Goals, goal => Assert.True(NavigationHelper.LeadsSomewhere(goal.area), goal.name));
        var hub = Open<FleetHubPanel>();
        hub.Object.GetInChildren<FleetActivitiesModule>()!.ViewRewards(Goals.Find(goal => goal.category == FleetActivity.Category.fleet_boss_battle)!);
        Answer("Go there");
        Shown<Game.FleetBossBattles.UI.FleetBossBattlesPanel>();
    }

    /// <summary>
    /// Asks the server at each call, so the value is fresh before and after a deed. It also checks
    /// that contributions come sorted by points, highest first, and expects the player's display
    /// name exactly once.
    /// </summary>
    private static int OwnPoints()
    {
        var found = new FleetActivityContributionsResponse();
        Reply(FleetMessages.ActivityContributions()).DeserializeInto(found);
        Assert.Equal(found.contributions.OrderByDescending(line => line.points), found.contributions);
        return found.contributions.Single(line => line.displayName == Character.Get.display_name).points;
    }

    private static void Refresh() => Assert.False(Reply(FleetMessages.RefreshActivities()).IsError);
}
