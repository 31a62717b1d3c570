/*
 * Holds the definition of a ship: what players see of it, its battle stats, its actions and its
 * traits. SerializeFields moves the private fields to or from the stream, and the properties give
 * other code read access to them. No value is computed here, so each stat is just what was loaded.
 */
using ShipBattle;

namespace Game.Archetype;

/// <summary>A ship as it is on its first level.</summary>
public sealed class ShipArchetype : Archetype, IShip, IShipStatOwner, IShipActionsOwner, IShipTraitOwner
{
    private string _name = "";
    private string _flavor = "";
    private ImageRef? _icon;
    private string _model = "";
    private int _rarity;
    private int _maxLevel;
    private int _shields;
    /// <summary>
    /// A long, unlike the other whole stats, so it can exceed 2,147,483,647; copying it into an int
    /// could lose data.
    /// </summary>
    private long _hull;
    private int _attack;
    private int _evasion;
    private int _accuracy;
    private int _criticalHitChance;
    private int _criticalHitBonus;
    private int _shieldRegen;
    /// <summary>
    /// A rate, not a delay: 0.5 means one attack every two seconds. It is zero until loaded, so
    /// check it before dividing by it.
    /// </summary>
    private float _attacksPerSecond;
    private int _antimatter;
    /// <summary>
    /// The arrays start empty, so their lists can be walked before loading.
    /// </summary>
    private UnitAction[] _actions = [];
    private string[] _traits = [];
    /// <summary>
    /// Kept apart from the other traits, so code that wants both kinds has to read both lists.
    /// </summary>
    private string[] _traitsHidden = [];

    public int ArchetypeId => id;
    public string Name => _name;
    public string Flavor => _flavor;
    public ImageRef? Icon => _icon;
    /// <summary>Names the 3D model.</summary>
    public string Model => _model;
    public int Rarity => _rarity;
    public int MaxLevel => _maxLevel;
    public int Shields => _shields;
    public long Hull => _hull;
    public int Attack => _attack;
    public int Evasion => _evasion;
    public int Accuracy => _accuracy;
    public int CriticalHitChance => _criticalHitChance;
    public int CriticalHitBonus => _criticalHitBonus;
    public int ShieldRegen => _shieldRegen;
    public float AttacksPerSecond => _attacksPerSecond;
    public int Antimatter => _antimatter;
    public IReadOnlyList<UnitAction> Actions => _actions;
    public IReadOnlyList<string> Traits => _traits;
    public IReadOnlyList<string> TraitsHidden => _traitsHidden;

    /// <summary>
    /// The class derives from Archetype, not from NamedArchetype, so name, flavor and icon have to
    /// be handled here as well.
    /// </summary>
    protected override void SerializeFields(IStreamSerializer s)
    {
        s.SerializeOrEmpty("name", ref _name);
        s.SerializeOrEmpty("flavor", ref _flavor);
        s.Serialize("icon", ref _icon);
        s.SerializeOrEmpty("model", ref _model);
        s.Serialize("rarity", ref _rarity);
        s.Serialize("max_level", ref _maxLevel);
        s.Serialize("shields", ref _shields);
        s.Serialize("hull", ref _hull);
        s.Serialize("attack", ref _attack);
        s.Serialize("evasion", ref _evasion);
        s.Serialize("accuracy", ref _accuracy);
        // The key is shorter than the field's name, as is the next one. Fields can be renamed
        // freely, but a changed key would no longer match the data.
        s.Serialize("crit_chance", ref _criticalHitChance);
        s.Serialize("crit_bonus", ref _criticalHitBonus);
        s.Serialize("shield_regen", ref _shieldRegen);
        s.Serialize("attacks_per_second", ref _attacksPerSecond);
        s.Serialize("antimatter", ref _antimatter);
        s.SerializeArray("actions", ref _actions);
        s.SerializeArray("traits", ref _traits);
        s.SerializeArray("traits_hidden", ref _traitsHidden);
    }
}
