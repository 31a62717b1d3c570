/*
 * Works out what an action adds to or takes from its ship's stats at this moment. The amounts come
 * from the current charge phase where it sets them, and otherwise from the action. Penalties apply
 * in both active modes, ability bonuses only in AbilityActive. StartActive picks between these
 * modes through AbilityWillFire, so a later change of the ship's status doesn't alter an
 * activation that is running.
 */
namespace ShipBattle;

/// <summary>What the action does to its ship. The phase that its charge has reached may change every amount.</summary>
public sealed partial class ActionState
{
    public string Name => Action.name;
    public UnitStatus Status => Action.status;
    public CondensedStatType BonusType => Action.bonusType;
    public Ability? Ability => Action.ability;

    public int ChargePhaseCount => Action.PhaseCount;
    public ChargePhase CurrentPhase => Action.GetPhase(ChargePhase);
    /// <summary>
    /// EndActive reads this before it sets the phase back to 0; the other way round, the cooldown
    /// of the phase used would be lost.
    /// </summary>
    public float Cooldown => CurrentPhase.cooldown.GetOr(Action.cooldown);
    public float Duration => CurrentPhase.duration.GetOr(Action.duration);
    public int BaseBonusAmount => CurrentPhase.bonusAmount.GetOr(Action.bonusAmount);
    public int PenaltyAmount => CurrentPhase.penaltyAmount.GetOr(Action.penalty?.amount ?? 0);
    public int AbilityAmount => CurrentPhase.abilityAmount.GetOr(Ability?.amount ?? 0);
    public int BonusAmount => ExpectedBonus(AbilityActive);

    /// <summary>The camera shows the ship when this begins.</summary>
    public bool ShouldCutCamera => Status == UnitStatus.Position || AbilityActive && HasAbilityType(AbilityType.DirectAttack);

    /// <summary>
    /// With a base of 300 and a Boost ability of 200, this gives 300 without the ability and 500
    /// with it. Other ability types leave the base as it is.
    /// </summary>
    public int ExpectedBonus(bool useAbility) => BaseBonusAmount + (useAbility && HasAbilityType(AbilityType.Boost) ? AbilityAmount : 0);

    /// <summary>
    /// False without an ability, since null equals no type.
    /// </summary>
    public bool HasAbilityType(AbilityType type) => Ability?.type == type;

    public bool AbilityWillFire(ShipBattleUnit unit) => Ability is not null && unit.HasStatus(Ability.condition);

    public void ApplyPenalty(ref CondensedStats stats)
    {
        if (!Active) return;
        // ShieldRegen has no case here because it lowers a raw stat; ApplyRawPenalty deals with
        // it. Without a penalty no case matches.
        switch (Action.penalty?.type)
        {
            case PenaltyType.Attack: stats.AddPenalty(CondensedStatType.Attack, PenaltyAmount); break;
            case PenaltyType.Evasion: stats.AddPenalty(CondensedStatType.Evasion, PenaltyAmount); break;
            case PenaltyType.Accuracy: stats.AddPenalty(CondensedStatType.Accuracy, PenaltyAmount); break;
        }
    }

    public void ApplyRawPenalty(ref RawStats stats)
    {
        // Stops at 0: a regeneration of 80 under a penalty of 100 becomes 0, not -20.
        if (Active && Action.penalty?.type == PenaltyType.ShieldRegen) stats.shieldRegen = Math.Max(0, stats.shieldRegen - PenaltyAmount);
    }

    public void ApplyRawBonus(ref RawStats stats)
    {
        if (!AbilityActive) return;
        // Ability can't be null here, for AbilityActive is entered only when AbilityWillFire has
        // found one. Boost has no case, as ExpectedBonus counts it.
        switch (Ability!.type)
        {
            case AbilityType.AddToCritRate: stats.critRate += AbilityAmount; break;
            case AbilityType.AddToCritBonus: stats.critDamage += AbilityAmount; break;
            case AbilityType.AddToShieldRegen: stats.shieldRegen += AbilityAmount; break;
            case AbilityType.BoostBoarding: stats.boardingBonus += AbilityAmount; break;
            case AbilityType.ReduceDamage: stats.reduceDamage += AbilityAmount; break;
            case AbilityType.ReflectDamage: stats.reflectDamage += AbilityAmount; break;
            // A percentage, unlike the sums above: 25 turns 0.8 attacks per second into 1.
            case AbilityType.AddToAttackSpeedPercent: stats.attacksPerSecond *= (AbilityAmount + 100) / 100f; break;
        }
    }
}
