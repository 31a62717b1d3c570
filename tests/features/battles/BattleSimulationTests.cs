/*
 * Runs BattleSimulation with unseen sides, so that whole battles can be fought in a loop. Start
 * sets up an automatic battle from a battle and a seed, and Fight updates it in equal steps until
 * it is over. Sample battles and chance both come from seeds, which makes every run repeatable.
 */
using System.Text;
using ShipBattle;

namespace Tests.Features.Battles;

/// <summary>Whole battles, fought without a screen.</summary>
public class BattleSimulationTests : GameTest
{
    private const float Step = 1 / 30f;

    private static BattleSimulation Start(Battle battle, int chance = 5) =>
        new(battle, new Random(chance), BattleSide.Unseen, BattleSide.Unseen) { IsAutomatic = true };

    /// <summary>
    /// The loop ends even when neither ship falls, because the battle's own clock stops it after
    /// 180 seconds.
    /// </summary>
    private static BattleSimulation Fight(Battle battle, int chance = 5, float step = Step)
    {
        var fight = Start(battle, chance);
        while (fight.IsOngoing) fight.Update(step);
        return fight;
    }

    [Fact]
    public void ABattleComesOutTheSameEachTime()
    {
        var results = new HashSet<string>();
        for (var seed = 1; seed <= 1000; seed++)
        {
            // Each fight gets its own battle, made from the same seed, so nothing can pass from
            // the first to the second.
            var (first, second) = (Fight(SampleBattle.Make(seed, 30000), seed, 0.1f), Fight(SampleBattle.Make(seed, 30000), seed, 0.1f));
            Assert.Equal(first.BuildLog(), second.BuildLog());
            Assert.Equal((first.Result, first.Seconds), (second.Result, second.Seconds));
            results.Add(first.Result);
        }
        // Both outcomes have to occur among the thousand seeds, or the equality above would have
        // covered one kind of battle only.
        Assert.Superset(new HashSet<string> { "player_won", "enemy_won" }, results);
    }

    [Fact]
    public void ARunningBattleNeedsNoMemory()
    {
        // The first battle compiles what the second one runs.
        Fight(SampleBattle.Make());
        var fight = Start(SampleBattle.Make());
        fight.Update(Step);
        // Counted after one update and until a second before the end, so neither the start nor the
        // finish of the battle is measured.
        var before = GC.GetAllocatedBytesForCurrentThread();
        while (fight.SecondsRemaining > 1) fight.Update(Step);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.True(fight.IsOngoing);
    }

    [Fact]
    public void TheClockEndsABattleThatNobodyWins()
    {
        var fight = Fight(SampleBattle.Make());
        Assert.Equal((BattleState.Timeout, "timeout", 180), (fight.State, fight.Result, fight.Seconds));
        Assert.InRange(Encoding.ASCII.GetString(fight.BuildLog()).Length, 1000, 120_000);
    }

    [Fact]
    public void WhenBothShipsAreLostTheEnemyHasWon()
    {
        var battle = SampleBattle.Make(hull: 1);
        (battle.player!.hull, battle.enemy!.hull) = (0, 0);
        Assert.Equal("enemy_won", Fight(battle).Result);
        Assert.Equal("[]", Encoding.ASCII.GetString(Fight(battle).BuildLog()));
    }

    [Fact]
    public void OnlyAReadyActionAnswersToAPress()
    {
        var fight = Start(SampleBattle.Make());
        fight.IsAutomatic = false;
        Assert.False(fight.TryStartAction(0));
        // 5 / Step makes 150 updates, or five seconds, after which the first action is ready.
        for (var i = 0; i < 5 / Step; i++) fight.Update(Step);
        Assert.True(fight.TryStartAction(0));
        // A running action refuses a second press, and an index beyond the list is answered with
        // false and not with an exception.
        Assert.Equal((true, false, false), (fight.Player.HasStatus(UnitStatus.Position), fight.TryStartAction(0), fight.TryStartAction(99)));
    }
}
