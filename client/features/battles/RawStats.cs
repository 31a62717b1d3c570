namespace ShipBattle;

/// <summary>The values of a ship that the battle computes with.</summary>
public struct RawStats : ISerializable
{
    /// <summary>The damage of one shot.</summary>
    public int attack;
    public float attacksPerSecond;
    /// <summary>The seconds for which a weapon glows before it fires.</summary>
    public float chargeDuration;
    /// <summary>The shield points that come back in a second.</summary>
    public int shieldRegen;
    /// <summary>A rating, from which <see cref="BattleConfig.ComputeCritChance"/> makes the chance of a critical hit.</summary>
    public int critRate;
    /// <summary>The extra damage of a critical hit, in 1/10000.</summary>
    public int critDamage;
    public int accuracy;
    public int evasion;

    // In percent.
    public int boardingBonus;
    public int reduceDamage;
    public int reflectDamage;

    public static RawStats operator +(RawStats a, RawStats b) => Combine(a, b, 1);
    public static RawStats operator -(RawStats a, RawStats b) => Combine(a, b, -1);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("attack", ref attack);
        s.Serialize("attacks_per_second", ref attacksPerSecond);
        s.Serialize("charge_duration", ref chargeDuration);
        s.Serialize("shield_regen", ref shieldRegen);
        s.Serialize("crit_chance", ref critRate);
        s.Serialize("crit_bonus", ref critDamage);
        s.Serialize("accuracy", ref accuracy);
        s.Serialize("evasion", ref evasion);
        s.Serialize("boarding_bonus", ref boardingBonus);
        s.Serialize("reduce_damage", ref reduceDamage);
        s.Serialize("reflect_damage", ref reflectDamage);
    }

    public readonly int Get(CondensedStatType type) => type switch
    {
        CondensedStatType.Attack => attack,
        CondensedStatType.Evasion => evasion,
        CondensedStatType.Accuracy => accuracy,
        _ => 0,
    };

    public readonly CondensedStats ToCondensed(BattleConfig config) => new()
    {
        attack = config.RawToCondensed(attack),
        evasion = config.RawToCondensed(evasion),
        accuracy = config.RawToCondensed(accuracy),
    };

    private static RawStats Combine(RawStats a, RawStats b, int sign) => new()
    {
        attack = a.attack + sign * b.attack,
        attacksPerSecond = a.attacksPerSecond + sign * b.attacksPerSecond,
        chargeDuration = a.chargeDuration + sign * b.chargeDuration,
        shieldRegen = a.shieldRegen + sign * b.shieldRegen,
        critRate = a.critRate + sign * b.critRate,
        critDamage = a.critDamage + sign * b.critDamage,
        accuracy = a.accuracy + sign * b.accuracy,
        evasion = a.evasion + sign * b.evasion,
        boardingBonus = a.boardingBonus + sign * b.boardingBonus,
        reduceDamage = a.reduceDamage + sign * b.reduceDamage,
        reflectDamage = a.reflectDamage + sign * b.reflectDamage,
    };
}
