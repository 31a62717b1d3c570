/*
 * Checks the rules of a Division and what belongs to it: its events, reward tiers, rarity limits,
 * saved ship setup and the timer that opens and closes the arena. The first tests need no player
 * and build their objects in place or read them from JSON; the last two sign in a veteran, since
 * Inflate and the timer work on Character.Get. No panel is opened here.
 */
using LocalServer;
using Pvp;

namespace Tests.Features.Contests;

/// <summary>The divisions of the arena, and when it is open.</summary>
public class ArenaTests : GameTest
{
    [Fact]
    public void ANewRankIsToldBeforeTheRewardsThatComeWithIt()
    {
        var division = Read<Division>("{'id': 1, 'rank': 8, 'total': 40, 'player_cap': 0}");
        var heard = new List<string>();
        // The handlers note what they can read at the moment they are called, so the list shows
        // the order of the events and also how far the update has got.
        division.RankChanged.Add(() => heard.Add($"{division.previousRank} to {division.rank} of {division.SizeForRewardCalculation}"));
        division.RewardsChanged.Add(() => heard.Add($"{division.CurrentRewardTiers!.Length} tiers"));
        // The id is the same, so this is the same division.
        Apply("'pvp_division': {'id': 1, 'rank': 5, 'player_cap': 30, 'reward_tiers_by_month': [{'tiers': [{}, {}]}]}");
        Assert.Equal(["8 to 5 of 40", "2 tiers"], heard);
        // A player_cap of 0 doesn't count, and the size is then the total of 40. RankChanged still
        // hears 40, though the same update brings a cap of 30, which holds only afterwards.
        Assert.Equal((30, false, false), (division.SizeForRewardCalculation, division.IsRankStale, new Division().HasFetchedRank));
        Assert.EndsWith(" #5", division.RankDescription);
        Assert.Equal("", new Division().RankDescription);
    }

    /// <summary>
    /// The share is rounded down: 10 % of 7 is 0.7 and gives 0, and 50 % is 3.5 and gives 3. A
    /// small league can thus have a tier that nobody reaches.
    /// </summary>
    [Theory]
    [InlineData(7, 10, 0)]
    [InlineData(7, 50, 3)]
    [InlineData(2310, 100, 2310)]
    public void ATierEndsAtARank(int size, int percentage, int rank) => Assert.Equal(rank, new RewardTier { percentage = percentage }.PredictedRank(size));

    [Fact]
    public void RaritiesDecideWhoMayFight()
    {
        // Both limits belong to the range, so of the rarities 1 to 4 the ships with 2 and 3 may
        // fight.
        var division = new Division { minShipRarity = 2, maxShipRarity = 3, maxCrewRarity = 4 };
        Ship[] ships = [new() { rarity = 1 }, new() { rarity = 2 }, new() { rarity = 3 }, new() { rarity = 4 }];
        Assert.Equal((2, false), (division.CountUsable([.. ships]), division.CanUseAny([ships[0], ships[3]])));
        // Crew are judged by maxRarity, not by the rarity they have now: the second member has 1
        // but can reach 5, above the limit of 4.
        Assert.Equal((true, false), (division.CanUseCrew(new OwnedCrew { maxRarity = 4 }), division.CanUseCrew(new OwnedCrew { rarity = 1, maxRarity = 5 })));
    }

    /// <summary>
    /// An empty list of months gives null and not an empty array, so callers have to check before
    /// they count.
    /// </summary>
    [Theory]
    [InlineData("[]", null)]
    [InlineData("[{'tiers': [{'percentage': 5}]}]", 1)]
    public void ASeasonMayHaveNoRewardsYet(string months, int? tiers) =>
        Assert.Equal(tiers, Read<Division>($"{{'id': 1, 'reward_tiers_by_month': {months}}}").CurrentRewardTiers?.Length);

    [Fact]
    public void ASetupFindsItsShipAndCrew()
    {
        SignInAsVeteran();
        var saved = Character.Get.FindPvpDivision(3)!.setup!;
        var (setup, same) = (saved.Inflate(Character.Get), saved.Copy().Inflate(Character.Get));
        Assert.Equal(("quiet_argument", "30, 34"), (setup.ship!.symbol, setup.roster.IdStringFromRoster()));
        Assert.True(setup.EquivalentTo(same) && setup.EquivalentTo(setup.Clone()) && !setup.EquivalentTo(null));
        // The copy has a roster of its own. Changing place 0 there makes the two setups differ and
        // leaves the first as it was.
        same.roster.AddCrew(null, 0);
        Assert.False(setup.EquivalentTo(same));
        // An id that the player doesn't own gives no ship instead of an exception.
        Assert.Equal((null, false), (new ShipSetup { shipId = 77 }.Inflate(Character.Get).ship, new ShipSetup().Inflate(Character.Get).roster.HasCrew));
    }

    [Fact]
    public void TheServerIsAskedOnceWhenTheTimeIsUp()
    {
        // The month may be long, and the player signed in only for some days.
        SignInAsVeteran(player => player.Character["pvp_timer"]!["changes_in"] = Moment.CountDown(Time.GetUtcNow().AddHours(1)));
        var timer = Character.Get.pvpTimer!;
        timer.CheckForRefresh();
        Assert.Equal((true, false, 0), (timer.pvpAllowed, timer.Stale, Requests()));
        // The extra second puts the clock past changesAt and not merely on it.
        Time.Leap(TimeSpan.FromSeconds(timer.changesAt.SecondsFromNow + 1));
        // The second call finds the first request still under way and must not send another. The
        // count looks at requests in flight, so it has to be taken before RunUntil lets the answer
        // arrive.
        timer.CheckForRefresh();
        timer.CheckForRefresh();
        Assert.Equal(1, Requests());
        RunUntil(() => !timer.Stale);
        Assert.False(timer.pvpAllowed);

        static int Requests() => Http.InFlight.Count(request => request.Address.Contains("reward_timer"));
    }
}
