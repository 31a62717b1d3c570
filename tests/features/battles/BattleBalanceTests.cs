using ShipBattle;
using Xunit.Abstractions;

namespace Tests.Features.Battles;

/// <summary>Every opponent against the captain who first meets them, with the best that he has for each station.</summary>
public sealed class BattleBalanceTests(ITestOutputHelper output) : GameTest
{
    private const int Fights = 200, Luck = 5;

    private static List<Crew> Team(Ship ship)
    {
        var team = new List<Crew>();
        foreach (var skill in ship.battleStations.Select(station => station.skill))
            team.Add(Character.Get.crew.Where(member => !member.inBuyBackState && !team.Exists(other => other.archetypeId == member.archetypeId) && ValueOf(member, skill) > 0)
                .OrderByDescending(member => ValueOf(member, skill) >= Enum.GetValues<Skill>().Max(other => ValueOf(member, other))).ThenByDescending(member => member.maxRarity).ThenByDescending(member => member.level).First());
        return team;

        static float ValueOf(Crew member, Skill skill) => skill == Skill.none ? 0 : member.GetSkillValue(skill, includeTiredModifier: false);
    }

    [Theory]
    [InlineData(6103, 2)]
    [InlineData(6550, 3)]
    [InlineData(6551, 7)]
    [InlineData(6552, 11)]
    [InlineData(6553, 15)]
    [InlineData(6554, 20)]
    [InlineData(7803, 24)]
    public void WhoeverPlaysWellWinsMoreOften(int quest, int level)
    {
        LoadConfig();
        SignInAsRisen(level);
        var battle = new Battle();
        Do(ShipBattleMessages.StartForQuest(quest, 0, string.Join(", ", Team(Character.Get.CurrentShip!).Select(member => member.id)))).DeserializeInto("ship_battle", battle);
        var (won, left) = (new Dictionary<Hand, double>(), new Dictionary<Hand, double>());
        foreach (var hand in Enum.GetValues<Hand>())
        {
            var fights = Enumerable.Range(1, Fights).Select(seed => Hands.Fight(battle, hand, seed)).Select(fight => (HasWon: fight.State == BattleState.PlayerWon, fight.Seconds, Left: ShareOf(fight.Player) - ShareOf(fight.Enemy))).ToList();
            (won[hand], left[hand]) = (100.0 * fights.Count(fight => fight.HasWon) / Fights, fights.Average(fight => fight.Left));
            output.WriteLine($"{battle.opponentName} at level {level}, {hand}: {won[hand]:0} % won in {fights.Average(fight => fight.Seconds):0} s, {left[hand]:0} % more hull left");
            Assert.InRange(fights.Average(fight => fight.Seconds), 30, 105);
        }
        // Whoever plays well has found out which of the two helps against this opponent.
        var best = new[] { Hand.Prompt, Hand.Patient }.MaxBy(hand => (won[hand], left[hand]));
        Assert.InRange(won[Hand.None], 0, 20);
        // Not every captain has the same ship and crew by then.
        Assert.InRange(won[Hand.Auto], 45, 100);
        Assert.InRange(won[best], 65, 100);
        Assert.True(won[Hand.Careless] <= won[Hand.Auto] + Luck && won[Hand.Auto] <= won[best] + Luck);
        // Where all of them win, it shows in what is left of the ships.
        Assert.True(left[Hand.Careless] < left[Hand.Auto] + Luck && left[Hand.Auto] < left[best] + Luck);

        static double ShareOf(ShipBattleUnit unit) => 100.0 * unit.Hull / unit.MaxHull;
    }
}
