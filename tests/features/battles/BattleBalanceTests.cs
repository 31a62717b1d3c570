using ShipBattle;

namespace Tests.Features.Battles;

/// <summary>
/// Opponents against captains who have come to them by playing. One has another crew than the next, so several are asked; each day of the
/// calendar brings them other crew, so the limits leave room.
/// </summary>
[TakesLong]
public sealed class BattleBalanceTests(ITestOutputHelper output)
{
    private const int Fights = 60, Luck = 5;

    /// <summary>So many that luck is no more than that where ways of playing are compared.</summary>
    private const int ManyFights = 5 * Fights;

    /// <param name="levels">The first is the one at which the battle opens at this difficulty: Elite comes with level 10 and Epic with 20.</param>
    [Theory]
    [InlineData(6103, 0, 2, 4)]
    [InlineData(6550, 0, 3, 4)]
    [InlineData(6551, 0, 7, 8, 10)]
    [InlineData(6552, 0, 11, 12, 14)]
    [InlineData(6553, 0, 15, 16, 18)]
    [InlineData(6554, 0, 20, 21, 23)]
    [InlineData(7803, 0, 24, 25, 27)]
    [InlineData(7203, 0, 25, 26, 28)]
    [InlineData(7303, 0, 30)]
    [InlineData(6103, 1, 10, 12, 14)]
    [InlineData(6550, 1, 10, 12, 14)]
    [InlineData(6551, 1, 10, 12, 14)]
    [InlineData(6552, 1, 12, 13, 15)]
    [InlineData(6553, 1, 17, 19, 21)]
    [InlineData(6554, 1, 21, 22, 24)]
    [InlineData(7803, 1, 25, 26, 27)]
    [InlineData(7203, 1, 27, 29, 30)]
    [InlineData(7303, 1, 30)]
    [InlineData(6103, 2, 20, 21, 22)]
    [InlineData(6550, 2, 20, 21, 22)]
    [InlineData(6551, 2, 20, 21, 22)]
    [InlineData(6552, 2, 20, 21, 22)]
    [InlineData(6553, 2, 21, 22, 23)]
    [InlineData(6554, 2, 22, 23, 24)]
    [InlineData(7803, 2, 26, 28, 30)]
    [InlineData(7203, 2, 29, 30)]
    [InlineData(7303, 2, 30)]
    public async Task WhoeverPlaysWellWinsMoreOften(int quest, int mastery, params int[] levels)
    {
        var battles = new List<Battle>();
        foreach (var level in levels)
        {
            await using var captain = await RisenBattles.StartAsync(level);
            battles.Add(await captain.FightAsAdvisedAsync(quest, mastery));
        }
        var won = Measure(battles);
        Assert.InRange(won[Hand.None], 0, 30);
        Assert.InRange(won[Hand.Best], mastery == 0 ? 60 : 50, 100);
        Assert.True(won[Hand.Careless] <= won[Hand.Auto] + Luck && won[Hand.Auto] <= won[Hand.Best] + Luck);
    }

    /// <summary>The guide leads a captain there in his first minutes, with nothing yet to improve his ship with.</summary>
    [Fact]
    public async Task TheFirstBattleForgivesACarelessHand()
    {
        await using var captain = await RisenBattles.StartNewAsync();
        var battle = await captain.FightAsAdvisedAsync(6103, 0);
        var won = Measure([battle]);
        Assert.InRange(won[Hand.None], 0, 30);
        Assert.InRange(won[Hand.Careless], 95, 100);
        Assert.Equal(100, won[Hand.Auto]);
        // Only whoever hardly ever presses is told afterwards to press more often.
        Assert.All(Enumerable.Range(1, Fights), seed => Assert.InRange(Hands.Fight(battle, Hand.Careless, seed).Idleness, 0, BattleAdvice.MostIdleness));
    }

    /// <summary>Whoever comes back to the first opponents with a better ship needs little skill, but still a hand.</summary>
    [Theory]
    [InlineData(6103)]
    [InlineData(6550)]
    public async Task NoShipWinsByItself(int quest)
    {
        var (none, careless) = (0.0, 0.0);
        foreach (var level in (int[])[8, 10, 12])
        {
            await using var captain = await RisenBattles.StartAsync(level);
            var battle = await captain.FightAsAdvisedAsync(quest, 0);
            none += Won(battle, Fights, Hand.None);
            careless += Won(battle, Fights, Hand.Careless);
        }
        Assert.InRange(none / 3, 0, 15);
        Assert.InRange(careless / 3, 90, 100);
    }

    /// <summary>Whoever takes the first of each list for the stations does at least as well as nine of ten who leave it to chance.</summary>
    [Theory]
    [InlineData(1, 3, 0, 6103, 6550)]
    [InlineData(1, 8, 0, 6550, 6551)]
    [InlineData(1, 12, 1, 6551, 6552)]
    [InlineData(1, 16, 0, 6551, 6553)]
    [InlineData(1, 21, 1, 6551, 6554)]
    [InlineData(1, 25, 0, 7203, 7803)]
    [InlineData(1, 30, 1, 7303, 7803)]
    [InlineData(1, 22, 2, 6551, 6553)]
    [InlineData(1, 30, 2, 7203, 7303)]
    [InlineData(4, 12, 0, 6551, 6552)]
    [InlineData(4, 18, 1, 6552, 6553)]
    [InlineData(4, 21, 0, 6552, 6554)]
    [InlineData(2, 21, 2, 6103, 6552)]
    [InlineData(4, 21, 2, 6550, 6551)]
    public async Task TheGameProposesAGoodCrew(int dice, int level, int mastery, params int[] quests)
    {
        const int Lots = 50;
        await using var captain = await RisenBattles.StartAsync(level, dice);
        foreach (var quest in quests)
        {
            var (random, proposed, better) = (new Random(level), Won(await captain.FightAsAdvisedAsync(quest, mastery), Fights), 0);
            for (var i = 0; i < Lots; i++) if (Won(await captain.FightByLotAsync(quest, mastery, random), Fights) > proposed + Luck) better++;
            output.WriteLine($"{quest} at level {level}: {proposed:0} % won, and more by {better} of {Lots} crews drawn by lot");
            Assert.InRange(better, 0, Lots / 10);
        }
    }

    /// <summary>The same captain sees a stronger opponent at each difficulty, and beats him less often.</summary>
    [Theory]
    [InlineData(12, 6103, 6550, 6551, 6552)]
    [InlineData(20, 6103, 6550, 6551, 6552, 6553, 6554)]
    [InlineData(30, 6551, 6554, 7203, 7303, 7803)]
    public async Task EachDifficultyIsHarderThanTheOneBefore(int level, params int[] quests)
    {
        await using var captain = await RisenBattles.StartAsync(level);
        foreach (var quest in quests)
        {
            (UnitSpec Enemy, double Won)? easier = null;
            for (var mastery = 0; mastery < 3; mastery++)
            {
                var battle = await captain.FightAsAdvisedAsync(quest, mastery);
                var (enemy, config, won) = (battle.enemy!, battle.config!, Won(battle, ManyFights));
                output.WriteLine($"{battle.opponentName} {mastery} at level {level}: attack {config.RawToCondensed(enemy.stats.attack)}, {won:0} % won");
                if (easier is var (before, wonBefore))
                {
                    Assert.True(config.RawToCondensed(enemy.stats.attack) > config.RawToCondensed(before.stats.attack));
                    Assert.True(enemy.maxHull >= before.maxHull && enemy.maxShields >= before.maxShields && enemy.stats.evasion >= before.stats.evasion && enemy.stats.accuracy >= before.stats.accuracy);
                    Assert.InRange(won, 0, wonBefore + Luck);
                }
                easier = (enemy, won);
            }
        }
    }

    private static double Won(Battle battle, int fights, Hand hand = Hand.Auto) =>
        100.0 * Enumerable.Range(1, fights).Count(seed => Hands.Fight(battle, hand, seed).State == BattleState.PlayerWon) / fights;

    [Fact]
    public async Task RivalsInTheArenaWantAGoodHand()
    {
        await using var captain = await RisenBattles.StartAsync(20);
        var won = Measure([.. (await captain.DuelAsync(league: 2)).Chunk(3).Select(page => page[1])]);
        Assert.InRange(won[Hand.None], 0, 30);
        Assert.InRange(won[Hand.Best], 40, 100);
        Assert.True(won[Hand.Careless] < won[Hand.Best]);
    }

    /// <summary>Who has just learnt of skirmishes sees most of the first row, and its end now and then.</summary>
    [Fact]
    public async Task MostOfASkirmishIsWonByAuto() => Assert.InRange(await SkirmishAsync("normal", Hand.Auto, 10, 14), 2.5, 4.8);

    /// <summary>The last two want a good hand, and give in to it.</summary>
    [Fact]
    public async Task TheHardestSkirmishCanBeWon()
    {
        Assert.InRange(await SkirmishAsync("epic", Hand.Best, 28, 30), 3, 4.95);
        Assert.InRange(await SkirmishAsync("epic", Hand.Auto, 28, 30), 2, 3.6);
    }

    /// <summary>How many of the five are won on average.</summary>
    private async Task<double> SkirmishAsync(string difficulty, Hand hand, params int[] levels)
    {
        var victories = new List<double>();
        foreach (var level in levels)
        {
            await using var captain = await RisenBattles.StartAsync(level);
            var row = await captain.SkirmishAsync(difficulty);
            var plans = row.ConvertAll(Hands.FindPlan);
            victories.Add(Enumerable.Range(1, Fights / 2).Average(seed => Victories(row, plans, hand, seed)));
            output.WriteLine($"{difficulty}, {hand}: {victories[^1]:0.0} of {row.Count} won at level {level} with a hull of {row[0].player!.maxHull}");
        }
        return victories.Average();
    }

    /// <summary>One battle after the other with the same ship, which is repaired each time.</summary>
    private static int Victories(List<Battle> row, List<Plan> plans, Hand hand, int seed)
    {
        const double Repair = 0.3;
        var hull = row[0].player!.maxHull;
        foreach (var (i, battle) in row.Index())
        {
            battle.player!.hull = hull;
            var fight = Hands.Fight(battle, hand, seed * row.Count + i, plans[i]);
            if (fight.State != BattleState.PlayerWon) return i;
            hull = Math.Min(battle.player.maxHull, fight.Player.Hull + (int)(Repair * battle.player.maxHull));
        }
        return row.Count;
    }

    /// <summary>One attack can be seen in the boss's bar, and a good one more so.</summary>
    [Theory]
    [InlineData("brass_tide_0", 13)]
    [InlineData("hollow_choir_2", 20)]
    [InlineData("brass_tide_3", 30)]
    public async Task AnAttackOnABossCounts(string boss, int level)
    {
        await using var captain = await RisenBattles.StartAsync(level);
        var battle = await captain.AttackAsync(boss);
        var plan = Enum.GetValues<Plan>().MaxBy(plan => Share(Hand.Best, plan));
        var (none, auto, best) = (Share(Hand.None), Share(Hand.Auto), Share(Hand.Best, plan));
        output.WriteLine($"{boss} at level {level}: {none:0.0} % without a press, {auto:0.0} % by Auto, {best:0.0} % by a good hand");
        Assert.InRange(best, 1, 10);
        Assert.True(none < auto && auto < best);

        double Share(Hand hand, Plan plan = Plan.None) =>
            Enumerable.Range(1, Fights / 3).Average(seed => 100.0 * (battle.enemy!.hull - Hands.Fight(battle, hand, seed, plan).Enemy.Hull) / battle.enemy.maxHull);
    }

    /// <summary>The share of victories that each way of playing has, in percent.</summary>
    private Dictionary<Hand, double> Measure(List<Battle> battles)
    {
        var plans = battles.ConvertAll(Hands.FindPlan);
        var won = new Dictionary<Hand, double>();
        foreach (var hand in Enum.GetValues<Hand>())
        {
            var fights = (from battle in battles.Index() from seed in Enumerable.Range(1, ManyFights) select Hands.Fight(battle.Item, hand, seed, plans[battle.Index])).ToList();
            won[hand] = 100.0 * fights.Count(fight => fight.State == BattleState.PlayerWon) / fights.Count;
            var seconds = fights.Average(fight => fight.Seconds);
            output.WriteLine($"{battles[0].opponentName}, {hand}: {won[hand]:0} % won in {seconds:0} s, {100 * fights.Average(Hands.Lead):0} % more hull left");
            // The crew that the game proposes makes short work of those whom one has long known.
            if (hand != Hand.None) Assert.InRange(seconds, 25, 90);
        }
        return won;
    }
}
