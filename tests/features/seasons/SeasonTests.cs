/*
 * Checks seasons below the screens: how points become tiers and unclaimed rewards, which season is
 * current and which is still to be concluded, and what the server pays. The first test feeds
 * hand-written data with Apply; the others edit the local server and load the player again,
 * because the client sees an edit only after that. Requests go through Ask, which fails on an
 * error reply.
 */
using Game.Season;

namespace Tests.Features.Seasons;

public class SeasonTests : GameTest
{
    private static Manager Seasons => Character.Get.seasonManager;

    [Fact]
    public void TiersFollowThePointsAlsoWhenOnlyThoseCome()
    {
        LoadConfig();
        Apply("""
            'player': {'id': 1, 'entitlements': {'claimed': [{'symbol': 'pass', 'specialized': 'premium_7', 'state': 'claimed'}]}, 'character': {'id': 2, 'level': 20, 'seasons': [
              {'id': 7, 'start_at': null, 'end_at': 100, 'points': 99, 'exclusive_crew': [{'name': 'Ada Lark'}], 'premium_tier_entitlement_symbol': 'pass',
               'premium_tier_entitlement_specialization': 'premium_7', 'supremium_tier_entitlement_specialization': 'top_7',
               'tiers': [{'points': 100, 'rewards': [{'type': 'currency'}], 'premium_rewards': [{'type': 'currency'}], 'supremium_rewards': [{'type': 'currency'}]},
                         {'points': 250, 'rewards': [{'type': 'crew', 'name': 'Ada', 'full_name': 'Ada Lark'}]}]},
              {'id': 6, 'start_at': -1, 'end_at': 90, 'acknowledged': true},
              {'id': 8, 'start_at': 100, 'end_at': 200}]}}
            """);
        var season = Seasons.CurrentSeason!;
        Assert.Equal([7, 6, 8], Seasons.seasons.Select(each => each.id));
        // With 99 points the first tier at 100 isn't met. Progress is measured against the last
        // tier, 99 / 250, while the active threshold has its own goal of 100.
        Assert.Equal((0, 0, 99f / 250, 100), (season.NumTierThresholdsMet, season.NumUnclaimedTierRewards, season.GetThresholdProgress(), season.ActiveThreshold!.GoalProgressPoints));

        var changes = 0;
        season.OnChanged.Add(() => changes++);
        // Sends nothing but the points. The tiers from before must be kept and counted again, with
        // one change reported.
        Apply("'character': {'id': 2, 'seasons': [{'id': 7, 'points': 100}]}");
        // The top track isn't the player's.
        Assert.Equal((1, 2, 1), (season.NumTierThresholdsMet, season.NumUnclaimedTierRewards, changes));
        // The next goal is the distance between tiers, 250 - 100 = 150, and none of it is done
        // yet.
        Assert.Equal((0f, 150, true), (season.ActiveThreshold!.CurrentProgressPercent(season.points), season.ActiveThreshold.GoalProgressPoints, season.ActiveThreshold.ShouldBeHighlighted));
        Assert.Equal(2, Seasons.GetNotificationCount());

        // Both tracks are redeemed up to 100, so nothing waits, and the next tier to act on is the
        // second, at index 1.
        Apply("'character': {'id': 2, 'seasons': [{'id': 7, 'redeemed_points': 100, 'redeemed_premium': 100}]}");
        Assert.Equal((0, 1), (season.NumUnclaimedTierRewards, season.ActionableThreshold!.Index));
        // After 95 seconds the season ending at 90 is over and the one ending at 100 is not.
        Time.Leap(TimeSpan.FromSeconds(95));
        Assert.Equal((1, 6), (Seasons.SeasonsToConclude.Count, Seasons.SeasonToConclude!.id));
    }

    [Fact]
    public void ANewCaptainHasASeasonFromTheRightLevelOnAndNeverRunsOutOfThem()
    {
        LoadConfig();
        LoadPlayer();
        // There is no season before the level is raised to 5.
        Assert.Empty(Seasons.seasons);
        Server.Edit(player => player.Character["level"] = 5);
        LoadPlayer();
        var first = Seasons.CurrentSeason!;
        Assert.True(Seasons.IsSeasonEnabled && first.HasTierRewards);
        Ask(SeasonMessages.Acknowledge(first.id));

        // The captain was away for longer than a season.
        Server.Edit(player => player.Character["seasons"]![0]!["end_at"]!["$seconds_until"] = Time.GetUtcNow().AddDays(-29).ToUnixTimeMilliseconds());
        LoadPlayer();
        Assert.NotEqual(first.id, Seasons.CurrentSeason!.id);
        // The old end lies 29 days back, and 26 to 27 days remain, so the new end is 55 to 56 days
        // after the old one.
        Assert.InRange(Seasons.CurrentSeason.endAt.SecondsFromNow, TimeSpan.FromDays(26).TotalSeconds, TimeSpan.FromDays(27).TotalSeconds);
        // The same object as before the reload: loading updates a known season instead of making
        // another.
        Assert.Same(first, Seasons.SeasonToConclude);
        Ask(SeasonMessages.Conclude(first.id));
        Assert.Null(Seasons.SeasonToConclude);
    }

    [Fact]
    public void WhatASeasonHasBroughtWaitsAlsoWhenNobodyHasOpenedIt()
    {
        LoadConfig();
        Server.Edit(player => player.Character["level"] = 5);
        LoadPlayer();
        var season = Seasons.CurrentSeason!;
        Server.Edit(player =>
        {
            // Enough points for two rewards, in a season that ended yesterday and was never
            // acknowledged. They must still be claimable.
            player.Character["seasons"]![0]!["points"] = 85;
            player.Character["seasons"]![0]!["end_at"]!["$seconds_until"] = Time.GetUtcNow().AddDays(-1).ToUnixTimeMilliseconds();
        });
        LoadPlayer();
        Assert.Same(season, Seasons.SeasonToConclude);
        Assert.Equal(2, Loot(SeasonMessages.ClaimTierRewards(season.id)));
    }

    [Fact]
    public void ClaimsAndTiersArePaidOnce()
    {
        LoadConfig();
        SignInAsVeteran();
        var season = Seasons.CurrentSeason!;
        Assert.Equal((11, 4), (season.NumTierThresholdsMet, season.NumUnclaimedTierRewards));
        var prisms = Account.Instance.premiumPurchasable;
        // Asked twice on purpose. Tiers count from 0, so going through 13 means 14 are met; 11
        // were met already, and 3 are paid for. The second request must cost nothing.
        Ask(SeasonMessages.PurchaseThroughTier(season.id, 13));
        Ask(SeasonMessages.PurchaseThroughTier(season.id, 13));
        Assert.Equal((14, prisms - 3 * season.tierGlimmeriteCost), (season.NumTierThresholdsMet, Account.Instance.premiumPurchasable));

        var loot = Loot(SeasonMessages.ClaimTierRewards(season.id));
        // The 4 rewards that waited and those of the 3 bought tiers make 10. Claiming again brings
        // 0.
        Assert.Equal((10, 0), (loot, season.NumUnclaimedTierRewards));
        Assert.Equal(0, Loot(SeasonMessages.ClaimTierRewards(season.id)));
    }

    /// <summary>
    /// A reply without rewards or without loot counts as 0, so a repeated claim can be compared
    /// like the others.
    /// </summary>
    private static int Loot(NetMsg.Builder request) => Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(Ask(request)).rewards?.loot?.Count ?? 0;

    /// <summary>
    /// Sends the request and runs until the reply is there. An error ends the test with the
    /// server's text.
    /// </summary>
    private static NetMsg.Response Ask(NetMsg.Builder request)
    {
        var reply = Run(request.SendAsync(lockUI: false));
        Assert.False(reply.IsError, reply.RequestText);
        return reply;
    }
}
