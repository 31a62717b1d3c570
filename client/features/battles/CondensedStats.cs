/*
 * Keeps a ship's attack, evasion and accuracy as levels and turns them into raw values by the
 * table of a BattleConfig. Get and Set map a stat type to its field, and the penalty and bonus
 * methods build on that pair. AddPenalty changes the struct in place, while WithBonus, Merge and
 * ToRaw return a new value.
 */
namespace ShipBattle;

/// <summary>
/// The names become part of language keys, such as sbAttack, so renaming one changes which text is
/// looked up.
/// </summary>
public enum CondensedStatType
{
    Attack,
    Evasion,
    Accuracy,
}

/// <summary>The values that players see and actions raise: levels of a table of raw ones.</summary>
public record struct CondensedStats
{
    public int attack;
    public int evasion;
    public int accuracy;

    public readonly int Get(CondensedStatType type) => type switch
    {
        CondensedStatType.Attack => attack,
        CondensedStatType.Evasion => evasion,
        CondensedStatType.Accuracy => accuracy,
        _ => 0,
    };

    /// <summary>
    /// Stops at 0: a level of 3 with a penalty of 5 becomes 0, not -2.
    /// </summary>
    public void AddPenalty(CondensedStatType type, int amount) => Set(type, Math.Max(0, Get(type) - amount));

    public readonly CondensedStats WithBonus(CondensedStatType type, int amount)
    {
        var raised = this;
        raised.Set(type, Get(type) + amount);
        return raised;
    }

    /// <summary>The higher value of each stat.</summary>
    public readonly CondensedStats Merge(CondensedStats other) => new()
    {
        attack = Math.Max(attack, other.attack),
        evasion = Math.Max(evasion, other.evasion),
        accuracy = Math.Max(accuracy, other.accuracy),
    };

    /// <summary>
    /// Fills only these three. The other raw values stay 0, so adding the result to other RawStats
    /// leaves those unchanged.
    /// </summary>
    public readonly RawStats ToRaw(BattleConfig config) => new()
    {
        attack = config.CondensedToRaw(attack),
        evasion = config.CondensedToRaw(evasion),
        accuracy = config.CondensedToRaw(accuracy),
    };

    private void Set(CondensedStatType type, int value)
    {
        switch (type)
        {
            case CondensedStatType.Attack: attack = value; break;
            case CondensedStatType.Evasion: evasion = value; break;
            case CondensedStatType.Accuracy: accuracy = value; break;
        }
    }
}

/// <summary>Tells what a ship would have with a bonus.</summary>
public interface IStatBase
{
    int CondensedWithBonus(CondensedStatType type, int bonus);
}
