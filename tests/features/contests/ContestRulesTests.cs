/*
 * Holds the client's rules for the gauntlet and the arena against the server's, so that the two
 * can't drift apart unnoticed. Most tests sign in, read what the client would show from
 * Character.Get, and then reckon the same on the server's player, through Ask or Server.Edit. The
 * comparison of the leagues needs no player and works on the server's LeaguePlan alone. Several
 * checks only make sure that the data is varied enough for the comparison to mean something.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Features.Contests;

/// <summary>
/// What the gauntlet and the arena show, the server reckons itself when it comes to it. A new rule on either side needs a case here.
/// </summary>
public sealed class ContestRulesTests : GameTest
{
    /// <summary>Hands over the server's player, as a request finds him. Nothing that it does lasts.</summary>
    private void Ask(Action<Call> question) => Server.Edit(player =>
    {
        using var game = new LocalServer.Game(new() { Time = Time }, default);
        // The call gets the time of the test's own clock, so the server's rules judge by the same
        // moment as the client's.
        var call = new Call(game, player, Time.GetUtcNow());
        question(call);
        // The undoing comes once, after the whole question, so whatever a question does is still
        // there for its own later steps.
        call.Undo();
    });

    [Fact]
    public void TheGauntletShowsTheStrengthsChancesAndBoxesThatCount()
    {
        LoadConfig();
        SignInAsVeteran();
        var (gauntlet, crew) = (Character.Get.ActiveGauntlet!, Character.Get.crew);
        var contest = gauntlet.contestData!;
        Ask(call =>
        {
            var record = GauntletRecord.Of(call.Player)!;
            var rules = record.Rules;
            // Both sides must speak of the same gauntlet, or the comparisons below would prove
            // nothing.
            Assert.Equal(gauntlet.gauntletId, record.Number);
            var chances = call.Crew.ToDictionary(member => member.Id, member => Contestants.Make(rules, member).CriticalChance);
            Assert.Equal(crew.ToDictionary(member => member.id, contest.GetCritChance), chances);
            // If everybody had the same chance, a constant would pass the comparison above.
            Assert.True(chances.Values.Distinct().Count() > 1);

            // The values are compared in order: first the player's own team, then the crew of each
            // opponent. Both sides have to list them alike.
            Assert.Equal(contest.selectedCrew!.Concat(gauntlet.opponents!.SelectMany(opponent => opponent.contestData!.crew!)).Select(each => (double)contest.StrengthOf(each)),
                rules.Team.Concat(record.Rivals.Select(rival => rival.Contestant)).Select(each => Contestants.Strength(rules, each)));

            var run = new GauntletRun(call.World, call.Player, call.Now, new(1), record);
            foreach (var wins in Enumerable.Range(0, 60))
            {
                // The client says how many more wins the next better box takes, and the server
                // counts from 0. With 4 wins and 3 more to go, the boxes after 4 and 5 are of
                // rarity 1, and the one after 6 has the rarity that was promised. The number must
                // be at least 1, since Range refuses a negative count.
                var (more, rarity) = contest.NextStreakReward(wins);
                Assert.Equal((wins, rarity), (wins, run.BoxAfter(wins + more - 1)));
                Assert.All(Enumerable.Range(wins, more - 1), before => Assert.Equal(1, run.BoxAfter(before)));
            }
        });
    }

    [Fact]
    public void TheArenaAdmitsWhomTheScreenOffersAndFindsTheSameShipsStrong()
    {
        SignInAsVeteran();
        var captain = Character.Get;
        Ask(call =>
        {
            // The tolerance is a millionth of the strength itself, so it grows with the ship:
            // 0.005 for a strength of 5000.
            foreach (var ship in captain.ships)
                Assert.Equal(ship.Strength, League.StrengthOf(call.Ships.First(own => own.Id == ship.id)), ship.Strength / 1e6);
            var answers = new HashSet<(bool, bool)>();
            // One member for each maxRarity is enough, as the leagues judge crew by that. Whoever
            // is in the buy-back state is left out.
            foreach (var league in captain.pvpDivisions!)
            foreach (var ship in captain.ships)
            foreach (var member in captain.crew.Where(member => !member.inBuyBackState).DistinctBy(member => member.maxRarity))
            {
                var isOffered = (league.CanUseShip(ship), league.CanUseCrew(member));
                answers.Add(isOffered);
                var refusal = Record.Exception(() => Arena.Prepare(call, league.id, ship.id, new Dictionary<int, int> { [0] = member.id }));
                Assert.Equal((league.name, ship.name, member.name, isOffered == (true, true)), (league.name, ship.name, member.name, refusal is null));
                // Only a GameError counts as a refusal. Any other exception is a failure and must
                // not pass for a no.
                Assert.True(refusal is null or GameError, $"{refusal}");
            }
            // The four pairs are yes and no for the ship, each with yes and no for the crew. If
            // one were missing, that case would have gone untested.
            Assert.Equal(4, answers.Count);
        });
    }

    /// <summary>A league shows the first reward of a rank alone, so they have to be of one kind.</summary>
    [Fact]
    public void AHigherLeaguePaysMoreForEachRank()
    {
        // Zipped with itself less the first, the list yields neighbours, so it has to run from the
        // lowest league to the highest.
        var leagues = LeaguePlan.All(new World()).ToList();
        foreach (var month in Enumerable.Range(1, 12))
        foreach (var (lower, higher) in leagues.Zip(leagues.Skip(1)))
        {
            // Prizes turns each key that ends in "_schematic" into "plans", so that plans for
            // different ships count as one kind.
            var (less, more) = (Prizes(lower), Prizes(higher));
            // Zip drops what is left over on the longer side, so the tiers have to match in number
            // and percentage before they are compared in pairs.
            Assert.Equal(less.Select(rank => (rank.Percentage, rank.Rewards[0].Kind)), more.Select(rank => (rank.Percentage, rank.Rewards[0].Kind)));
            foreach (var (low, high) in less.Zip(more))
            {
                Assert.True(low.Rewards[0].Count < high.Rewards[0].Count, $"{lower.Symbol} pays as much as {higher.Symbol} for the best {low.Percentage} %");
                // The first reward must be strictly greater, the others only no smaller, and no
                // kind may be missing in the higher league.
                Assert.All(low.Rewards, reward => Assert.Contains(high.Rewards, other => other.Kind == reward.Kind && other.Count >= reward.Count));
            }

            // Each league has plans for ships of its own.
            List<(int Percentage, List<(string Kind, int Count)> Rewards)> Prizes(LeaguePlan league) => [.. league.PrizesOf(month)
                .Select(rank => (rank.Percentage, rank.Rewards.AsObject().Select(reward => (reward.Key.EndsWith("_schematic", StringComparison.Ordinal) ? "plans" : reward.Key, (int)reward.Value!)).ToList()))];
        }
    }

    [Fact]
    public void TheArenaPaysThePrizeThatIsShownForARank()
    {
        // With a new month come other prizes.
        Time.LeapToHour(10);
        SignInAsVeteran();
        // The month is made to end now in the server's record, and the leap of two minutes puts
        // the clock safely past that. Only then is the player loaded again, so the client shows
        // the state after the change.
        Server.Edit(player => player.Character["pvp_timer"]!["changes_in"] = Moment.CountDown(Time.GetUtcNow()));
        Time.Leap(TimeSpan.FromMinutes(2));
        LoadPlayer();
        // The first tier that reaches down to the rank counts. In a league of 40 with tiers of 5 %
        // and 50 %, these end at ranks 2 and 20, so rank 8 gets the second. A rank below them all
        // has no prize, and null is noted for it.
        var shown = Character.Get.pvpDivisions!.Where(league => league.rank > 0).ToDictionary(league => league.name,
            league => Array.Find(league.CurrentRewardTiers!, tier => tier.PredictedRank(league.SizeForRewardCalculation) >= league.rank)?.rewards.ToDictionary(reward => reward.symbol!, reward => reward.quantity));
        Assert.NotEmpty(shown);
        Server.Edit(player =>
        {
            // A lookup gives an empty sequence for a name it doesn't know. A league without a
            // prize therefore gives null on both sides, while a prize without its letter fails.
            var paid = player.Hidden["mail"].Objects().Where(letter => letter.Text("reason") == "PVP.PVPREWARD").ToLookup(letter => letter.Text("subject"), letter => letter["rewards"]!.AsObject());
            foreach (var (league, prize) in shown)
                Assert.Equal(prize, paid[league].FirstOrDefault()?.ToDictionary(reward => reward.Key, reward => (int)reward.Value!));
        });
    }
}
