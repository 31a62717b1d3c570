/*
 * Puts together two lists of actions by hand, one built around the Position status, the other
 * around cloaking, boarding and disrupted shields. In both, two actions of the ship itself come
 * first, followed by those that WithCrew hands to members of the captain's crew. Raising makes the
 * action with its common times, Does its ability, and OfShip or WithCrew adds name and icon. Each
 * call makes new objects, so lists share no actions.
 */
using static ShipBattle.CondensedStatType;

namespace ShipBattle;

/// <summary>What the crews of a test battle do: every status, ability and penalty, with limits and charges.</summary>
internal static class TestActions
{
    private const string ShipIcons = "atlas_qvm_icons2_info";

    /// <summary>One of them brings the better position, and others make more of it.</summary>
    public static List<UnitAction> Combining() =>
    [
        OfShip("Overcharge", "icon_shipability_overcharge", Accuracy, 2, Does(AbilityType.Overcharge, 4)),
        OfShip("Interference", "icon_shipability_emp", Evasion, 3, Does(AbilityType.ForceCooldown, 1, UnitStatus.JustHitEnemy)),
        .. WithCrew(0,
            Raising(Attack, 3, status: UnitStatus.Position),
            Raising(Attack, 2, Does(AbilityType.Boost, 5, UnitStatus.Position), limit: 3),
            Raising(Accuracy, 3, Does(AbilityType.DirectAttack, 250, UnitStatus.Position)),
            Raising(Accuracy, 2, Does(AbilityType.AddToCritRate, 900), phases: [new() { chargeTime = 4, bonusAmount = 4, abilityAmount = 1400 }, new() { chargeTime = 6, bonusAmount = 7, abilityAmount = 1800, duration = 10 }]),
            Raising(Evasion, 2, Does(AbilityType.RepairHull, 12), limit: 2, penalty: new() { type = PenaltyType.Attack, amount = 2 })),
    ];

    /// <summary>They hide, go aboard and have shields fail.</summary>
    public static List<UnitAction> Hiding() =>
    [
        OfShip("Plating", "icon_shipability_electroplating", Evasion, 2, Does(AbilityType.ReduceDamage, 25)),
        OfShip("Mirror field", "icon_shipability_reflectordish", Evasion, 2, Does(AbilityType.ReflectDamage, 20)),
        .. WithCrew(5,
            Raising(Evasion, 4, Does(AbilityType.RepairShield, 10), status: UnitStatus.Cloak),
            Raising(Attack, 2, Does(AbilityType.BoostBoarding, 40), status: UnitStatus.Boarding),
            Raising(Accuracy, 3, status: UnitStatus.ShieldsCorvane),
            Raising(Attack, 3, Does(AbilityType.AddToAttackSpeedPercent, 50, UnitStatus.Boarding), status: UnitStatus.CloakImpaler),
            Raising(Evasion, 2, Does(AbilityType.AddToShieldRegen, 400, UnitStatus.Cloak), penalty: new() { type = PenaltyType.Accuracy, amount = 2 }),
            Raising(Accuracy, 2, Does(AbilityType.AddToCritBonus, 4000), penalty: new() { type = PenaltyType.ShieldRegen, amount = 60 })),
    ];

    private static Ability Does(AbilityType type, int amount, UnitStatus condition = UnitStatus.None) => new() { type = type, amount = amount, condition = condition };

    /// <summary>
    /// The crewId stays 0, so isCrew is false for these actions.
    /// </summary>
    private static UnitAction OfShip(string name, string icon, CondensedStatType stat, int bonus, Ability ability)
    {
        var action = Raising(stat, bonus, ability);
        (action.name, action.icon) = (name, new(icon, ShipIcons));
        return action;
    }

    /// <summary>
    /// Each action gets the same cooldown, initial cooldown and duration; only a charge phase
    /// brings a duration of its own. A limit of 0 sets no bound on its use, and missing phases
    /// become an empty list, since PhaseCount reads its length. Name and icon are left for the
    /// caller to fill in.
    /// </summary>
    private static UnitAction Raising(CondensedStatType stat, int bonus, Ability? ability = null, UnitStatus status = UnitStatus.None, Penalty? penalty = null, int limit = 0, List<ChargePhase>? phases = null) => new()
    {
        cooldown = 12,
        initialCooldown = 3,
        duration = 8,
        bonusType = stat,
        bonusAmount = bonus,
        ability = ability,
        status = status,
        penalty = penalty,
        limit = limit,
        chargePhases = phases ?? [],
    };

    /// <summary>Gives each action somebody of the captain's crew, from a certain one on.</summary>
    private static IEnumerable<UnitAction> WithCrew(int first, params UnitAction[] actions)
    {
        // Zip ends with the shorter side, so actions without a crew member are dropped: with a
        // crew of 7 and a start at 5, two of the six actions remain. Combining takes places 0 to 4
        // and Hiding 5 to 10, so nobody serves in both lists.
        foreach (var (action, crew) in actions.Zip(Character.Get.crew.Skip(first)))
        {
            (action.name, action.icon, action.crewId, action.crewArchetypeId) = (crew.action?.name ?? crew.shortName, crew.portrait, crew.id, crew.archetypeId);
            // The loop runs as the list is being built, because the spread in the caller reads it
            // to the end at once.
            yield return action;
        }
    }
}
