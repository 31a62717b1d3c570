/*
 * Describes a crew member by its definition, with pictures, traits, skills and ship action, and
 * offers it through ICrew like an owned one. SerializeFields fills the private fields, which the
 * properties expose read-only because the cached object is shared. What depends on an owner has a
 * fixed answer here: Rarity is 0 and BuffedSkillValues is empty.
 */
using ShipBattle;

namespace Game.Archetype;

/// <summary>A crew member as everybody can get it. It can be shown wherever one of the player's can.</summary>
public sealed class CrewArchetype : NamedArchetype, ICrew, IDisplayableItemArchetype
{
    private ImageRef? _portrait;
    private ImageRef? _fullBody;
    private int _maxRarity;
    private string[] _traits = [];
    private string[] _traitsHidden = [];
    private List<string> _skills = [];
    private Dictionary<string, SkillValue> _baseSkillValues = [];
    private Dictionary<string, SkillValue> _maxSkillValues = [];
    private Dictionary<string, SkillValue> _maxFullyFusedSkillValues = [];
    private UnitAction? _shipAction;
    private int _antimatterBonus;

    public int ArchetypeId => id;
    public ImageRef? Portrait => _portrait;
    public ImageRef? FullBody => _fullBody;
    /// <summary>
    /// ContinuumEquipmentArchetype compares this with its own limit, so it is the highest rarity
    /// that counts there, not the 0 of Rarity.
    /// </summary>
    public int MaxRarity => _maxRarity;
    public IReadOnlyList<string> Skills => _skills;
    public IReadOnlyList<string> Traits => _traits;
    public IReadOnlyList<string> TraitsHidden => _traitsHidden;

    /// <summary>Stars come with fusion, and only a crew member that somebody has can be fused.</summary>
    public int Rarity => 0;

    public IReadOnlyDictionary<string, SkillValue> BaseSkillValues => _baseSkillValues;
    public IReadOnlyDictionary<string, SkillValue> MaxSkillValues => _maxSkillValues;
    public IReadOnlyDictionary<string, SkillValue> MaxFullyFusedSkillValues => _maxFullyFusedSkillValues;
    /// <summary>
    /// Empty rather than null, so callers can look up a skill but must expect not to find it.
    /// </summary>
    public IReadOnlyDictionary<string, SkillValue> BuffedSkillValues { get; } = new Dictionary<string, SkillValue>();

    public UnitAction? ShipAction => _shipAction;

    public bool IsVoyageExclusive(out int antimatterBonus)
    {
        // Set before the test, so the caller gets the bonus even when the answer is false.
        antimatterBonus = _antimatterBonus;
        // Both are needed: the hidden trait with a bonus of 0 gives false, and so does a bonus of
        // 5 without the trait.
        return _traitsHidden.Contains("exclusive_voyage") && _antimatterBonus > 0;
    }

    protected override void SerializeFields(IStreamSerializer s)
    {
        // The base class reads its fields first; without this call they would keep their defaults.
        base.SerializeFields(s);
        s.Serialize("portrait", ref _portrait);
        s.Serialize("full_body", ref _fullBody);
        s.Serialize("max_rarity", ref _maxRarity);
        s.SerializeArray("traits", ref _traits);
        s.SerializeArray("traits_hidden", ref _traitsHidden);
        s.SerializeList("skills", ref _skills);
        s.SerializeOrEmpty("base_skills", ref _baseSkillValues);
        s.SerializeOrEmpty("max_skills", ref _maxSkillValues);
        s.SerializeOrEmpty("max_fully_fused_skills", ref _maxFullyFusedSkillValues);
        s.Serialize("ship_action", ref _shipAction);
        s.Serialize("antimatter_bonus", ref _antimatterBonus);
    }
}
