/*
 * Builds a battle between two ships that are alike except for their seeds, with fixed figures so
 * that tests don't depend on the world's data. Make puts together a fresh pair at each call, and
 * tests may change hulls and actions before the fight. Config, though, is one object that all
 * these battles share, so a change to it would reach the others.
 */
using ShipBattle;

namespace Tests.Features.Battles;

/// <summary>Two ships with full crews that last for three minutes.</summary>
public static class SampleBattle
{
    public static readonly BattleConfig Config = new()
    {
        sigmoidMidpoint = 1,
        sigmoidSteepness = 2.5f,
        condensedToRaw = [0, 100, 200, 300, 400, 500, 600, 700, 800, 900, 1000],
        critChanceCurve = [0, 0, 1000, 2000, 4000, 8000],
        positionBonus = 500,
        boardingDamage = 10,
    };

    /// <summary>
    /// The enemy's seed is 7 higher, so seed 1 gives 1 and 8 and the two ships don't share one.
    /// </summary>
    public static Battle Make(int seed = 1, long hull = 10_000_000) => new()
    {
        player = Ship(seed, hull),
        enemy = Ship(seed + 7, hull),
        opponentBehavior = BehaviorType.WithCombos,
        timeLimit = 180,
        config = Config,
    };

    /// <summary>
    /// The first action is the one that brings the Position status, and four of the abilities have
    /// it as their condition. Taking it out would leave those without what they wait for.
    /// </summary>
    private static UnitSpec Ship(int seed, long hull) => new()
    {
        maxShields = 20000,
        shields = 20000,
        maxHull = hull,
        hull = hull,
        seed = seed,
        stats = new() { attack = 500, attacksPerSecond = 1.4f, accuracy = 500, evasion = 500, critRate = 800, critDamage = 5000, shieldRegen = 60 },
        actions =
        [
            Action(CondensedStatType.Accuracy, UnitStatus.Position),
            Action(CondensedStatType.Attack, UnitStatus.None, AbilityType.DirectAttack, 200, UnitStatus.Position),
            Action(CondensedStatType.Evasion, UnitStatus.Cloak),
            Action(CondensedStatType.Attack, UnitStatus.Boarding, AbilityType.BoostBoarding, 20, UnitStatus.Position),
            Action(CondensedStatType.Accuracy, UnitStatus.None, AbilityType.RepairShield, 30),
            Action(CondensedStatType.Evasion, UnitStatus.None, AbilityType.ReflectDamage, 20, UnitStatus.Position),
            Action(CondensedStatType.Accuracy, UnitStatus.None, AbilityType.ForceCooldown, 0, UnitStatus.JustHitEnemy),
            Action(CondensedStatType.Attack, UnitStatus.ShieldsCorvane, AbilityType.AddToAttackSpeedPercent, 50, UnitStatus.Position),
        ],
    };

    /// <summary>
    /// MAX stands for no ability here and turns into null, so an action made with just a bonus and
    /// a status has none. The timings, the penalty and the single charge phase are the same for
    /// all, which leaves bonus, status and ability as the differences.
    /// </summary>
    private static UnitAction Action(CondensedStatType bonus, UnitStatus status, AbilityType ability = AbilityType.MAX, int amount = 0, UnitStatus condition = UnitStatus.None) => new()
    {
        cooldown = 12,
        initialCooldown = 4,
        duration = 6,
        bonusType = bonus,
        bonusAmount = 3,
        status = status,
        ability = ability == AbilityType.MAX ? null : new() { type = ability, amount = amount, condition = condition },
        penalty = new() { type = PenaltyType.ShieldRegen, amount = 10 },
        chargePhases = [new() { chargeTime = 3 }],
    };
}
