/*
 * Carries an opponent's ship, stats and actions, which Serialize passes on under fixed keys.
 * Attack, evasion and accuracy are raw values here, and GetCondensed looks up their levels on each
 * call, so no stored level has to be kept in step with them. CondensedWithBonus builds on it to
 * answer what IStatBase asks.
 */
namespace ShipBattle;

/// <summary>Whom the player can fight, as the screens before the battle show it.</summary>
public class OpponentInfo : ISerializable, IStatBase
{
    public ImageRef? shipIcon;
    public string? symbol;
    public string? shipName;
    public int shipLevel;
    public int rarity;
    public string? name;
    public ImageRef? icon;
    public int shields;
    public long hull;
    public int evasion;
    public int attack;
    public int accuracy;
    public int critChance;
    public int critBonus;
    public int shieldRegen;
    public float attacksPerSecond;
    public List<UnitAction> actions = [];

    /// <summary>
    /// Virtual, so that a subclass can add fields; an override has to call this one to keep those
    /// listed here.
    /// </summary>
    public virtual void Serialize(IStreamSerializer s)
    {
        s.Serialize("ship_icon", ref shipIcon);
        s.Serialize("symbol", ref symbol);
        s.Serialize("ship_name", ref shipName);
        s.Serialize("ship_level", ref shipLevel);
        s.Serialize("rarity", ref rarity);
        s.Serialize("name", ref name);
        s.Serialize("icon", ref icon);
        s.Serialize("shields", ref shields);
        s.Serialize("hull", ref hull);
        s.Serialize("evasion", ref evasion);
        s.Serialize("attack", ref attack);
        s.Serialize("accuracy", ref accuracy);
        s.Serialize("crit_chance", ref critChance);
        s.Serialize("crit_bonus", ref critBonus);
        s.Serialize("shield_regen", ref shieldRegen);
        s.Serialize("attacks_per_second", ref attacksPerSecond);
        s.SerializeList("actions", ref actions);
    }

    /// <summary>Reads the table of the game's settings, since there is no battle yet with a table of its own.</summary>
    public int GetCondensed(CondensedStatType type) => ConfigFromServer.Instance.ship.RawToCondensed(type switch
    {
        CondensedStatType.Attack => attack,
        CondensedStatType.Evasion => evasion,
        CondensedStatType.Accuracy => accuracy,
        _ => 0,
    });

    /// <summary>
    /// The bonus counts in levels and is added after the lookup: if the table puts an attack of 120
    /// at level 1, a bonus of 2 gives 3. Nothing here caps the sum at the last level of the table.
    /// </summary>
    public int CondensedWithBonus(CondensedStatType type, int bonus) => GetCondensed(type) + bonus;
}
