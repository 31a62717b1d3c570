/*
 * Keeps the progress that a reply gives for one crew member, and takes its name, images, traits
 * and maximum values from a definition. Serialize loads the fields, then asks ArchetypeCache for
 * the definition by symbol, and the cache hands it over through OnArchetypeFetched. Until then
 * Definition falls back to a placeholder, so the forwarding properties can be read at any time;
 * Archetype stays null for callers who must know the difference.
 */
using Game;
using Game.Archetype;

/// <summary>A crew member of another player. Who it is follows from its definition, which comes a little later.</summary>
public sealed class CrewInfo : ISerializable, ICrew, IArchetypeCallback
{
    /// <summary>
    /// One placeholder serves all instances, so nothing may write to it.
    /// </summary>
    private static readonly CrewArchetype _unknown = new();

    public int id;
    public string symbol = "";
    public int level;
    public int rarity;
    public int xp;
    private Dictionary<string, SkillValue> _skills = [];
    private CrewArchetype? _archetype;

    public CrewArchetype? Archetype => _archetype;

    public int InstanceId => id;
    public int Rarity => rarity;
    public int Level => level;
    public int Exp => xp;
    public IReadOnlyDictionary<string, SkillValue> BaseSkillValues => _skills;
    /// <summary>
    /// Stays empty, so GetBuffedSkillValueCore gives 0 for this type; the loaded skills are found
    /// under BaseSkillValues.
    /// </summary>
    public IReadOnlyDictionary<string, SkillValue> BuffedSkillValues { get; } = new Dictionary<string, SkillValue>();

    /// <summary>
    /// Comes from the definition, not from the loaded symbol field, which serves as the key for the
    /// fetch.
    /// </summary>
    public string Symbol => Definition.Symbol;
    public int ArchetypeId => Definition.ArchetypeId;
    public string Name => Definition.Name;
    public string ShortName => Definition.ShortName;
    public string Flavor => Definition.Flavor;
    public ImageRef? Icon => Definition.Icon;
    public ImageRef? Portrait => Definition.Portrait;
    public ImageRef? FullBody => Definition.FullBody;
    public int MaxRarity => Definition.MaxRarity;
    public IReadOnlyList<string> Skills => Definition.Skills;
    public IReadOnlyList<string> Traits => Definition.Traits;
    public IReadOnlyList<string> TraitsHidden => Definition.TraitsHidden;
    public IReadOnlyDictionary<string, SkillValue> MaxSkillValues => Definition.MaxSkillValues;
    public IReadOnlyDictionary<string, SkillValue> MaxFullyFusedSkillValues => Definition.MaxFullyFusedSkillValues;

    public ShipBattle.UnitAction? ShipAction => Definition.ShipAction;

    private CrewArchetype Definition => _archetype ?? _unknown;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        var hasSymbol = s.SerializeOrEmpty("symbol", ref symbol);
        s.Serialize("level", ref level);
        s.Serialize("rarity", ref rarity);
        s.Serialize("xp", ref xp);
        s.SerializeOrEmpty("skills", ref _skills);
        // Comes after the fields are read, and is skipped when saving or when the symbol call
        // returned false.
        if (hasSymbol && s.isLoading) ArchetypeCache.Get.FetchBySymbol(symbol, this);
    }

    /// <summary>
    /// Null or another kind of archetype leaves the field null, so Definition goes on giving the
    /// placeholder.
    /// </summary>
    public void OnArchetypeFetched(Archetype? archetype) => _archetype = archetype as CrewArchetype;

    public bool IsVoyageExclusive(out int antimatterBonus) => Definition.IsVoyageExclusive(out antimatterBonus);
}
