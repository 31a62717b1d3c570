/*
 * Holds what is known of a ship: its names, its values for battle, its traits and its actions.
 * Serialize fills the fields, and Ship extends it with what belongs to an owned ship. The
 * properties hand the same fields to the ship interfaces, while icon and model first ask for an
 * override by symbol. The condensed values and the lines of text are worked out from the raw
 * fields at each call, so they follow a changed field at once.
 */
using Game;
using ShipBattle;

/// <summary>A ship as the server describes it, whether the player owns it or could build it.</summary>
public class ShipInfo : ISerializable, IStatBase, IShip, IShipTraitOwner, IShipStatOwner, IShipInstance
{
    public string name = "";
    public int archetype_id;
    public string symbol = "";
    public string flavor = "";
    public int shields;
    public long hull;
    public int attack;
    public int evasion;
    public int accuracy;
    public int critChance;
    public int critBonus;
    public float attacksPerSecond;
    public int shieldRegen;
    public UnitAction[] actions = [];
    public int rarity;
    /// <summary>
    /// Counted from 0 like Ship.level, so 9 is shown to the player as 10.
    /// </summary>
    public int maxLevel;
    /// <summary>-1 at the highest level.</summary>
    public int schematicCostForNextLevel;
    public List<string> traits = [];
    public List<string> traits_hidden = [];
    public int antimatter;
    /// <summary>
    /// What was read, without an override; icon and model are what others get to see.
    /// </summary>
    private ImageRef? _icon;
    private string _model = "";

    // Developers can exchange both.
    public ImageRef? icon => Game.ShipCheats.IconOverrideFor(symbol) ?? _icon;
    /// <summary>Names the 3D model.</summary>
    public string model => Game.ShipCheats.ModelOverrideFor(symbol) ?? _model;

    public int ArchetypeId => archetype_id;
    public string Symbol => symbol;
    public IReadOnlyList<string> Traits => traits;
    public IReadOnlyList<string> TraitsHidden => traits_hidden;
    public int Shields => shields;
    public long Hull => hull;
    public int Attack => attack;
    public int Evasion => evasion;
    public int Accuracy => accuracy;
    public int CriticalHitChance => critChance;
    public int CriticalHitBonus => critBonus;
    public float AttacksPerSecond => attacksPerSecond;
    public int ShieldRegen => shieldRegen;
    public int Antimatter => antimatter;
    /// <summary>
    /// Stays 0 for a ship that is only described; Ship returns its id instead.
    /// </summary>
    public virtual int InstanceId => 0;

    /// <summary>
    /// Ship calls this after its id and before its own fields. The icon and the model go through
    /// the private fields, so an override is never written out as if it had been read.
    /// </summary>
    public virtual void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("name", ref name);
        s.Serialize("rarity", ref rarity);
        s.Serialize("archetype_id", ref archetype_id);
        s.SerializeOrEmpty("symbol", ref symbol);
        s.Serialize("icon", ref _icon);
        s.SerializeOrEmpty("flavor", ref flavor);
        s.Serialize("shields", ref shields);
        s.Serialize("hull", ref hull);
        s.Serialize("attack", ref attack);
        s.Serialize("evasion", ref evasion);
        s.Serialize("accuracy", ref accuracy);
        s.Serialize("crit_chance", ref critChance);
        s.Serialize("crit_bonus", ref critBonus);
        s.Serialize("shield_regen", ref shieldRegen);
        s.Serialize("attacks_per_second", ref attacksPerSecond);
        s.Serialize("max_level", ref maxLevel);
        s.Serialize("schematic_gain_cost_next_level", ref schematicCostForNextLevel);
        s.SerializeArray("actions", ref actions);
        s.SerializeList("traits", ref traits);
        s.SerializeList("traits_hidden", ref traits_hidden);
        s.Serialize("antimatter", ref antimatter);
        s.SerializeOrEmpty("model", ref _model);
    }

    /// <summary>Whether the ship has a trait, hidden or not.</summary>
    public bool HasTrait(string? trait) => !string.IsNullOrEmpty(trait) && this.HasTrait(trait, includeHidden: true);

    /// <summary>
    /// Only these three kinds have a raw value here; another kind is condensed from 0.
    /// </summary>
    public int GetCondensed(CondensedStatType type) => ConfigFromServer.Instance.ship.RawToCondensed(type switch
    {
        CondensedStatType.Attack => attack,
        CondensedStatType.Evasion => evasion,
        CondensedStatType.Accuracy => accuracy,
        _ => 0,
    });

    /// <summary>
    /// The bonus is added after condensing, so it has to be in condensed units, not in raw ones.
    /// </summary>
    public int CondensedWithBonus(CondensedStatType type, int bonus) => bonus + GetCondensed(type);

    /// <summary>
    /// The copy shares the lists of traits and the array of actions with this ship, so replace them
    /// there instead of changing them. A copied Ship is again a Ship with the same id, and
    /// AfterLoad does not run for it.
    /// </summary>
    public ShipInfo ShallowCopy() => (ShipInfo)MemberwiseClone();

    /// <summary>The ship's values for battle, in one line.</summary>
    public string GetAdvancedStatString() => Describe(("sbAttackRaw", attack), ("sbAttacksPerSecond", attacksPerSecond), ("sbAccuracyRaw", accuracy),
        ("sbEvasionPower", evasion), ("sbShieldRegen", shieldRegen), ("sbCritChance", critChance), ("sbCritBonus", critBonus));

    /// <summary>
    /// Tells the ship's own hull, without a bonus that a display may add elsewhere.
    /// </summary>
    public string GetFullStatString() => $"{Describe(("sbShields", shields), ("sbHull", hull))}  /  {GetAdvancedStatString()}";

    /// <summary>
    /// Each key is looked up as a text and set into the "WithColon" pattern. The values are
    /// formatted for Text.Language, so decimals are written as the player's language does.
    /// </summary>
    private static string Describe(params (string Key, object Value)[] stats) =>
        string.Join("  /  ", stats.Select(stat => string.Create(Text.Language, $"<b>{LanguageManager.Get("WithColon", LanguageManager.Get(stat.Key))}</b> {stat.Value}")));
}
