namespace ShipBattle;

public enum AbilityType
{
    Boost,
    DirectAttack,
    RepairHull,
    RepairShield,
    AddToCritRate,
    AddToCritBonus,
    AddToShieldRegen,
    AddToAttackSpeedPercent,
    BoostBoarding,
    ForceCooldown,
    Overcharge,
    ReduceDamage,
    ReflectDamage,
    /// <summary>No ability: what this client does not know reads as this.</summary>
    MAX,
}

/// <summary>What an action does beyond its bonus, if the ship has the right status when it begins.</summary>
public sealed class Ability : ISerializable
{
    public UnitStatus condition;
    public AbilityType type;
    public int amount;
    /// <summary>The seconds for which <see cref="AbilityType.ForceCooldown"/> blocks an action; 0 for the action's own.</summary>
    public float arg1;

    public bool Invalid => type > AbilityType.ReflectDamage || UnitStatusUtil.IsUnknown(condition);

    public void Serialize(IStreamSerializer s)
    {
        var isConditionUnknown = s.TrySerializeEnum("condition", ref condition) is (true, false);
        var isTypeUnknown = s.TrySerializeEnum("type", ref type) is (true, false);
        s.Serialize("amount", ref amount);
        s.Serialize("arg1", ref arg1);
        // An unknown name would read as the first type, or as no condition.
        if (isConditionUnknown || isTypeUnknown) type = AbilityType.MAX;
    }
}
