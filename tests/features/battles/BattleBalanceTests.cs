using ShipBattle;
using Xunit.Abstractions;

namespace Tests.Features.Battles;

/// <summary>Opponents against captains who have come to them by playing. One has another crew than the next, so several are asked.</summary>
public sealed class BattleBalanceTests(ITestOutputHelper output)
{
    private const int Fights = 60, Luck = 10;

    /// <param name="levels">The first is the one at which the battle opens.</param>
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
    [InlineData(6551, 1, 10, 12, 14)]
    [InlineData(6553, 1, 17, 19, 21)]
    [InlineData(6552, 2, 20, 22, 24)]
    [InlineData(6554, 2, 24, 26, 28)]
    [InlineData(7203, 1, 27, 29, 30)]
    [InlineData(7303, 1, 30)]
    [InlineData(7203, 2, 29, 30)]
    [InlineData(7303, 2, 30)]
    public async Task WhoeverPlaysWellWinsMoreOften(int quest, int mastery, params int[] levels)
    {
        var battles = new List<Battle>();
        foreach (var level in levels)
        {
            await using var captain = await RisenBattles.StartAsync(level);
            battles.Add(await captain.FightForAsync(quest, mastery));
        }
        var won = Measure(battles);
        Assert.InRange(won[Hand.None], 0, 30);
        Assert.InRange(won[Hand.Best], mastery == 0 ? 65 : 35, 100);
        Assert.True(won[Hand.Careless] <= won[Hand.Auto] + Luck && won[Hand.Auto] <= won[Hand.Best] + Luck);
    }

    [Fact]
    public async Task RivalsInTheArenaWantAGoodHand()
    {
        await using var captain = await RisenBattles.StartAsync(20);
        var won = Measure([.. (await captain.DuelAsync(league: 2)).Chunk(3).Select(page => page[1])]);
        Assert.InRange(won[Hand.None], 0, 30);
        Assert.InRange(won[Hand.Best], 50, 100);
        Assert.True(won[Hand.Careless] < won[Hand.Best]);
    }

    /// <summary>Who has just learnt of skirmishes sees most of the first row, and its end now and then.</summary>
    [Fact]
    public async Task MostOfASkirmishIsWonByAuto()
    {
        var victories = new List<double>();
        foreach (var level in (int[])[10, 14])
        {
            await using var captain = await RisenBattles.StartAsync(level);
            var row = await captain.SkirmishAsync("normal");
            victories.Add(Enumerable.Range(1, Fights / 2).Average(seed => Victories(row, seed)));
            output.WriteLine($"{victories[^1]:0.0} of {row.Count} won at level {level} with a hull of {row[0].player!.maxHull}");
        }
        Assert.InRange(victories.Average(), 2.5, 4.8);
    }

    /// <summary>One battle after the other with the same ship, which is repaired each time.</summary>
    private static int Victories(List<Battle> row, int seed)
    {
        const double Repair = 0.3;
        var hull = row[0].player!.maxHull;
        foreach (var (i, battle) in row.Index())
        {
            battle.player!.hull = hull;
            var fight = Hands.Fight(battle, Hand.Auto, seed * row.Count + i);
            if (fight.State != BattleState.PlayerWon) return i;
            hull = Math.Min(battle.player.maxHull, fight.Player.Hull + (int)(Repair * battle.player.maxHull));
        }
        return row.Count;
    }

    /// <summary>The share of victories that each way of playing has, in percent.</summary>
    private Dictionary<Hand, double> Measure(List<Battle> battles)
    {
        var plans = battles.ConvertAll(Hands.FindPlan);
        var won = new Dictionary<Hand, double>();
        foreach (var hand in Enum.GetValues<Hand>())
        {
            var fights = (from battle in battles.Index() from seed in Enumerable.Range(1, Fights) select Hands.Fight(battle.Item, hand, seed, plans[battle.Index])).ToList();
            won[hand] = 100.0 * fights.Count(fight => fight.State == BattleState.PlayerWon) / fights.Count;
            var seconds = fights.Average(fight => fight.Seconds);
            output.WriteLine($"{battles[0].opponentName}, {hand}: {won[hand]:0} % won in {seconds:0} s, {100 * fights.Average(Hands.Lead):0} % more hull left");
            if (hand != Hand.None) Assert.InRange(seconds, 30, 90);
        }
        return won;
    }
}
