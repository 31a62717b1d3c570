/*
 * Builds a battle for displays to show. Make sets two ships of equal strength against each other,
 * which differ in their seed and in their crew. Each has the two actions of ShipActions, followed
 * by up to five from CrewActions, whose index decides which extras an action gets.
 */
using ShipBattle;

namespace App;

/// <summary>A battle between two ships that are a match for each other, with what the displays of a battle have to show.</summary>
internal static class SampleFight
{
    /// <summary>
    /// Forty steps from 0 to 3900. Make copies them into each battle's config, so a change there
    /// does not reach this table.
    /// </summary>
    private static readonly int[] _levels = [.. Enumerable.Range(0, 40).Select(static level => level * 100)];

    /// <summary>
    /// Each call makes new ships, actions and config, so battles share none of these. The player's
    /// ship takes the crew from index 0 to 4 and the enemy's from 5 to 9.
    /// </summary>
    public static Battle Make() => new()
    {
        player = Ship(1, [.. ShipActions(), .. CrewActions(0)]),
        enemy = Ship(8, [.. ShipActions(), .. CrewActions(5)]),
        opponentBehavior = BehaviorType.WithCombos,
        opponentName = "Maro Tesk",
        timeLimit = 180,
        config = new()
        {
            sigmoidMidpoint = 1, sigmoidSteepness = 2.5f, condensedToRaw = [.. _levels], critChanceCurve = [0, 0, 1000, 2000, 4000, 8000],
            positionBonus = 500, boardingDamage = 10,
        },
    };

    /// <summary>
    /// Shields and hull begin at their maximum, and the stats are the same for both ships; a change
    /// here keeps the two matched.
    /// </summary>
    private static UnitSpec Ship(int seed, List<UnitAction> actions) => new()
    {
        maxShields = 12_000, shields = 12_000, maxHull = 36_000, hull = 36_000, seed = seed, actions = actions,
        stats = new() { attack = 800, attacksPerSecond = 0.9f, accuracy = 900, evasion = 700, critRate = 800, critDamage = 5000, shieldRegen = 60 },
    };

    /// <summary>
    /// Makes new actions at each call, so the two ships do not share them. They differ in timing:
    /// one is first ready after 3 and the other after 6.
    /// </summary>
    private static IEnumerable<UnitAction> ShipActions() =>
    [
        new()
        {
            name = "Broadside", icon = new("sb_blaster_torpedo_attack", "atlas_qvm_icons_info"), bonusType = CondensedStatType.Attack, bonusAmount = 4,
            cooldown = 12, initialCooldown = 3, duration = 6,
        },
        new()
        {
            name = "Mirror field", icon = new("icon_shipability_reflectordish", "atlas_qvm_icons2_info"), bonusType = CondensedStatType.Evasion, bonusAmount = 3,
            cooldown = 16, initialCooldown = 6, duration = 8, ability = new() { type = AbilityType.ReflectDamage, amount = 20 },
        },
    ];

    /// <summary>What crew of the sample captain would do, with all that an action can have.</summary>
    private static IEnumerable<UnitAction> CrewActions(int first)
    {
        // Take gives what there is: with seven crew the enemy gets two crew actions, and with five
        // or fewer it gets none.
        var crew = Character.Get.crew.Skip(first).Take(5).ToList();
        for (var i = 0; i < crew.Count; i++)
        {
            // Index 0 gives the Position status, which the boosts of 1 and 2 have as their
            // condition; 1 also has a limit of 3. Index 3 has charge phases, and 4 has Boarding
            // with a penalty on shield regeneration. The bonus type repeats after three, so 3 has
            // that of 0. Cooldowns run from 8 to 16 and initial ones from 2 to 6, so the actions
            // do not all start together.
            yield return new()
            {
                name = crew[i].shortName, icon = crew[i].portrait, crewId = crew[i].id, bonusType = (CondensedStatType)(i % 3), bonusAmount = 3 + i,
                cooldown = 8 + 2 * i, initialCooldown = 2 + i, duration = 6, limit = i == 1 ? 3 : 0,
                status = i switch { 0 => UnitStatus.Position, 4 => UnitStatus.Boarding, _ => UnitStatus.None },
                ability = i is 1 or 2 ? new() { type = AbilityType.Boost, amount = 3, condition = UnitStatus.Position } : null,
                penalty = i == 4 ? new() { type = PenaltyType.ShieldRegen, amount = 10 } : null,
                chargePhases = i == 3 ? [new() { chargeTime = 3, bonusAmount = 8 }, new() { chargeTime = 4, bonusAmount = 10 }] : [],
            };
        }
    }
}
