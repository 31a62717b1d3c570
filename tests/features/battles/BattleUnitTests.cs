/*
 * Sets two ships against each other without a simulation and checks the numbers of their shots,
 * hits, shields and statuses. Meet builds the pair on one clock, one log and one set of rules, and
 * Pass moves the clock before it updates the units it is given. A unit that is not given to Pass
 * still lives through that time, and several tests rely on its values being right when they are
 * read. The test framework makes a new instance for each test, so the clock and the log start
 * afresh.
 */
using System.Text;
using KelmSpace;
using ShipBattle;
using ShipBattle.Behaviors;
using ShipBattle.Log;

namespace Tests.Features.Battles;

/// <summary>What happens between two ships: shots, hits, shields and status.</summary>
public class BattleUnitTests : GameTest
{
    private readonly BattleClock _clock = new();
    private readonly BattleLog _log;
    private readonly BattleRules _rules;

    /// <summary>
    /// Log and rules must share the one clock, or the times in the log would not match those of the
    /// units.
    /// </summary>
    public BattleUnitTests()
    {
        _log = new(_clock);
        _rules = new(SampleBattle.Config, _clock, new Random(1));
    }

    private string Log => Encoding.ASCII.GetString(_log.Build());

    /// <summary>
    /// Equal accuracy and evasion make every second shot a hit on average, and one attack level is
    /// 100, so this ship is on the first level.
    /// </summary>
    private static UnitSpec Spec(params List<UnitAction> actions) => new()
    {
        maxShields = 100, shields = 30, maxHull = 1000, hull = 1000, actions = actions,
        stats = new() { attack = 100, attacksPerSecond = 1, accuracy = 500, evasion = 500 },
    };

    /// <summary>
    /// The units are built first and introduced afterwards, since each needs the other as its
    /// enemy.
    /// </summary>
    private (ShipBattleUnit Player, ShipBattleUnit Enemy) Meet(UnitSpec player, UnitSpec enemy)
    {
        var (a, b) = (new ShipBattleUnit(player, _rules, _log.MakeLogger(ActorType.Player), true, new UnseenShipModel(), null),
            new ShipBattleUnit(enemy, _rules, _log.MakeLogger(ActorType.Enemy), false, new UnseenShipModel(), null));
        a.SetEnemy(b);
        b.SetEnemy(a);
        return (a, b);
    }

    /// <summary>
    /// The clock goes first, so that the units see the new time. Without units only time passes.
    /// </summary>
    private void Pass(float seconds, params ShipBattleUnit[] units)
    {
        _clock.Advance(seconds);
        foreach (var unit in units) unit.Update();
    }

    private static UnitAction Action(UnitStatus status = UnitStatus.None, int bonus = 0, AbilityType? ability = null, int amount = 0) => new()
    {
        duration = 100, cooldown = 20, status = status, bonusAmount = bonus, ability = ability is { } type ? new() { type = type, amount = amount } : null,
    };

    [Fact]
    public void BothSeedsOfNothingAndOneDrawTheSameChances()
    {
        var (zero, one) = (new XorShift32(0), new XorShift32(1));
        Assert.Equal([270369u, 67634689u, 2647435461u], [one.Generate(), one.Generate(), one.Generate()]);
        // A seed of 0 would keep an xorshift generator at 0 for ever, so it has to behave as 1
        // does: 270369 % 10000 gives 369 for both.
        Assert.Equal(270369u % 10000, zero.GenerateUpTo(10000));
    }

    [Theory]
    [InlineData(500, 500, 5000)]
    [InlineData(1, 0, 10000)]
    [InlineData(0, 0, 5000)]
    [InlineData(0, -10, 5000)]
    [InlineData(1000, 500, 9241)]
    public void TheChanceToHitFollowsFromAccuracyAndEvasion(int accuracy, int evasion, int target)
    {
        var (own, other) = (Spec(), Spec());
        (own.stats.accuracy, other.stats.evasion) = (accuracy, evasion);
        // The target counts out of 10000. Equal values give 5000, and so does an accuracy of 0
        // against an evasion of 0 or below. It does not grow in proportion: 1000 against 500 gives
        // 9241, where a plain share would be 6667.
        Assert.Equal(target, Meet(own, other).Player.HitTarget);
    }

    [Fact]
    public void AHitGoesThroughShieldsAndHullOnceAndPartOfItComesBack()
    {
        var target = Spec();
        (target.stats.reduceDamage, target.stats.reflectDamage) = (20, 10);
        var (shooter, hit) = (Spec(), new WeaponHit { id = 4, hullDamage = 100 });
        shooter.shields = 4;
        var (player, enemy) = Meet(shooter, target);

        // The same hit is handed over twice. The second call returns false and must change
        // nothing.
        Assert.Equal((true, false), (enemy.ProcessHit(hit), enemy.ProcessHit(hit)));
        // Of 100 damage the shields take 30 unreduced, and the other 70 lose 20 percent, so 56
        // reach the hull: 1000 - 56 = 944. A tenth of the full 100 comes back as 10: 4 from the
        // shooter's shields and 6 from its hull.
        Assert.Equal((0, 944L, 0, 994L), (enemy.Shields, enemy.Hull, player.Shields, player.Hull));
        // The hit object is rewritten with what it really did, so whoever reads it later sees 30
        // and 56 and no longer the 100.
        Assert.Equal((30, 56L, true), (hit.shieldDamage, hit.hullDamage, player.HasStatus(UnitStatus.JustHitEnemy)));
        Assert.Equal((86L, 10L), (player.CollectStats().DamageDealt, enemy.CollectStats().DamageDealt));
        Assert.EndsWith("""{"e":1,"t":0,"a":1,"s":4,"d":100,"hd":56},{"e":10,"t":0,"a":0,"s":4,"ed":100,"rd":10}""", Log);
    }

    [Fact]
    public void AHandHasAMomentToAnswerAHit()
    {
        var answer = Action(ability: AbilityType.DirectAttack, amount: 200);
        answer.ability!.condition = UnitStatus.JustHitEnemy;
        var (player, enemy) = Meet(Spec(answer), Spec());
        var changes = 0;
        player.StatusChanged.Add(() => changes++);
        enemy.ProcessHit(new() { id = 1, hullDamage = 10 });
        // Other things that happen meanwhile don't take the moment away.
        Pass(0.3f, player);
        player.ForgetHit();
        // After 0.3 seconds the moment still lasts, so ForgetHit changes nothing and the count
        // stays at the one change from the hit.
        Assert.Equal((true, 1), (player.actions[0].AbilityWillFire(player), changes));
        Pass(0.7f);
        player.ForgetHit();
        // One second after the hit ForgetHit does take the status away, which is the second
        // change, and the ability no longer fires.
        Assert.Equal((false, 2), (player.actions[0].AbilityWillFire(player), changes));
    }

    [Fact]
    public void ShieldsGrowEvenlyUnlessTheyAreGoneOrDisrupted()
    {
        var target = Spec();
        target.stats.shieldRegen = 10;
        var (player, enemy) = Meet(Spec(Action(UnitStatus.ShieldsCorvane)), target);
        Pass(2.55f);
        // 30 + 2.55 * 10 = 55.5, shown as 55. The enemy has not been updated, so its shields are
        // worked out when they are read.
        Assert.Equal(55, enemy.Shields);
        player.Update();
        player.StartAction(0);
        // What had grown since the last event is lost.
        Assert.Equal((0, 30), (enemy.Shields, enemy.ShieldsIgnoringSuppression));
        Pass(3);
        enemy.ProcessHit(new() { shieldDamage = 40 });
        // While the shields are suppressed all 40 go to the hull, and the 30 behind the
        // suppression are neither used up nor growing.
        Assert.Equal((960L, 30), (enemy.Hull, enemy.ShieldsIgnoringSuppression));

        var (_, bare) = Meet(Spec(), target);
        bare.ProcessHit(new() { shieldDamage = 30 });
        Pass(5);
        // Shields shot down to exactly 0 stay there, although five seconds of growth would have
        // brought 50.
        Assert.Equal((0, 1000L), (bare.Shields, bare.Hull));
    }

    [Fact]
    public void OfTwoBonusesTheLargerCounts()
    {
        var (player, enemy) = Meet(Spec(Action(bonus: 2), Action(bonus: 3)), Spec());
        // The clock moves and the unit is updated once before an action is started, as in the
        // other tests here.
        Pass(0.01f, player);
        player.StartAction(0);
        player.StartAction(1);
        // Starting an action that is already running is an error of the caller and throws.
        Assert.Throws<ArgumentException>(() => player.StartAction(1));
        // A level is 100 of attack, and the ship is on the first.
        for (var i = 0; i < 20; i++) Pass(0.5f, player, enemy);
        // With the bonus of 3 the attack is (1 + 3) * 100 = 400. If both bonuses were added it
        // would be 600.
        Assert.Contains("\"d\":400", Log);
        Assert.DoesNotContain("\"d\":600", Log);
    }

    [Fact]
    public void ACloakedShipNeitherFiresNorIsFiredAtNorBoarded()
    {
        var (player, enemy) = Meet(Spec(Action(UnitStatus.Cloak), Action()), Spec(Action(UnitStatus.Boarding)));
        Pass(0.01f, player, enemy);
        player.StartAction(0);
        enemy.StartAction(0);
        // Boarding a cloaked ship still sets a status, but the one that says it was blocked.
        Assert.Equal((true, false), (enemy.HasStatus(UnitStatus.BoardingBlocked), enemy.HasStatus(UnitStatus.Boarding)));
        for (var i = 0; i < 4; i++) Pass(0.5f, player, enemy);
        // Such an entry is needed from both ships, and either may come first, hence the two halves
        // of the pattern.
        Assert.Matches("""\{"e":0,"t":[0-9.]+,"a":0,"n":1\}.*\{"e":0,"t":[0-9.]+,"a":1,"n":1\}|\{"e":0,"t":[0-9.]+,"a":1,"n":1\}.*\{"e":0,"t":[0-9.]+,"a":0,"n":1\}""", Log);
        Assert.Equal(1000L, player.Hull);

        // Any other action gives the ship away, and its shots count on.
        player.StartAction(1);
        Pass(2, player);
        Assert.False(player.HasStatus(UnitStatus.Cloak));
        Assert.Matches("\"a\":0,\"s\":[2-9],\"ht\":5000", Log);
    }

    [Fact]
    public void BoardersWearTheHullDownUntilItIsGone()
    {
        var (player, enemy) = Meet(Spec(Action(UnitStatus.Boarding)), Spec());
        Pass(0.01f, player);
        player.StartAction(0);
        Pass(10);
        // One percent of the full hull goes each second, 10 * 10 = 100, and the 30 shields take
        // none of it.
        Assert.Equal(900L, enemy.Hull);
        Pass(95);
        enemy.Update();
        // 105 seconds would make 1050, but no more than the 1000 that the hull had is counted as
        // dealt.
        Assert.Equal((true, 1000L), (enemy.Dead, player.CollectStats().DamageDealt));
    }

    [Fact]
    public void NobodyWhoThinksBoardsACloakedShip()
    {
        var (player, enemy) = Meet(Spec(Action(UnitStatus.Boarding)), Spec(Action(UnitStatus.Cloak)));
        Pass(0.01f, player, enemy);
        enemy.StartAction(0);
        var thinking = new ComboingBehavior(player, _rules);
        Pass(1);
        Assert.Null(thinking.SelectAction());
        // The simpler behavior picks the same action, so it was ready, and the null above comes
        // from the enemy's cloak.
        Assert.Same(player.actions[0], new BasicBehavior(player).SelectAction());
    }

    [Fact]
    public void AnActionWaitsForThePositionThatItsAbilityNeeds()
    {
        var (shot, position) = (Action(ability: AbilityType.DirectAttack, amount: 200), Action(UnitStatus.Position));
        shot.ability!.condition = UnitStatus.Position;
        position.initialCooldown = 10;
        var (player, enemy) = Meet(Spec(shot, position), Spec());
        var thinking = new ComboingBehavior(player, _rules);
        var picks = new List<(int Index, float Time)>();
        // 300 steps of 0.05 make 15 seconds, enough for the position at 10 seconds and the shot
        // that follows it.
        for (var i = 0; i < 300; i++)
        {
            Pass(0.05f, player, enemy);
            if (thinking.SelectAction() is not { } action) continue;
            player.StartAction(action.Index);
            picks.Add((action.Index, _clock.CurrentTime));
        }
        Assert.Equal([1, 0], picks.Select(pick => pick.Index));
        // The shot was ready long before, but waits for the position and comes at least 0.2
        // seconds after it.
        Assert.True(picks[0].Time >= 10 && picks[1].Time - picks[0].Time >= 0.2f && player.actions[0].AbilityActive);
        Assert.Contains("\"i\":0,\"s\":", Log);
    }
}
