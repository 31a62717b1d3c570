/*
 * Picks the one sentence that best describes an opponent, as a localization key. KeyFor tries the
 * statuses of its actions first, then their abilities, and falls back on its strongest stat.
 */
namespace ShipBattle;

/// <summary>What an opponent does, and what helps against it.</summary>
public static class OpponentTactics
{
    // What surprises most comes first.
    private static readonly UnitStatus[] _tricks = [UnitStatus.Cloak, UnitStatus.ShieldsCorvane, UnitStatus.Boarding, UnitStatus.Position, UnitStatus.CloakImpaler];
    private static readonly AbilityType[] _abilities =
    [
        AbilityType.ForceCooldown, AbilityType.DirectAttack, AbilityType.ReflectDamage, AbilityType.RepairShield, AbilityType.RepairHull, AbilityType.ReduceDamage,
        AbilityType.AddToAttackSpeedPercent, AbilityType.AddToCritRate, AbilityType.Overcharge,
    ];

    /// <summary>The key of a sentence about it.</summary>
    public static string KeyFor(OpponentInfo opponent)
    {
        // The order of the list decides, not that of the opponent's actions: one with both Cloak
        // and DirectAttack gives "OpponentDoesCloak". The enum names are part of the keys, so
        // renaming a member changes the key.
        foreach (var trick in _tricks)
            if (opponent.actions.Exists(action => action.status == trick)) return $"OpponentDoes{trick}";
        foreach (var ability in _abilities)
            if (opponent.actions.Exists(action => action.ability?.type == ability)) return $"OpponentDoes{ability}";
        var (attack, evasion, accuracy) = (opponent.GetCondensed(CondensedStatType.Attack), opponent.GetCondensed(CondensedStatType.Evasion), opponent.GetCondensed(CondensedStatType.Accuracy));
        // Ties go towards attack: evasion 50, attack 50 and accuracy 40 give "OpponentAttacks".
        return evasion > Math.Max(attack, accuracy) ? "OpponentEvades" : accuracy > attack ? "OpponentAims" : "OpponentAttacks";
    }
}
