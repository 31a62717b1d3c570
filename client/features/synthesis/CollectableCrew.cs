/*
 * Joins a crew definition with the player's copy, so that screens can treat owned and missing crew
 * alike through ICrew. Identity, looks and base values come from the archetype. Values that grow
 * with a copy come from the instance, and fall back to the archetype or a fixed value without one.
 * The immortal flag counts only while there is no copy. Nothing is stored besides the
 * constructor's arguments, so each read reflects their present state.
 */
using Game.Archetype;

namespace Game.CrewCrafting;

/// <summary>Somebody whom one can collect, and the player's own copy where there is one.</summary>
/// <param name="archetype">Who it is.</param>
/// <param name="instance">The player's copy, in the crew or in storage.</param>
/// <param name="immortal">Whether one without a copy is shown as good as can be.</param>
public sealed class CollectableCrew(CrewArchetype archetype, Crew? instance, bool immortal) : ICrew
{
    private const int ImmortalLevel = 100;

    public CrewArchetype Archetype => archetype;
    public Crew? Instance => instance;

    public string Symbol => archetype.symbol ?? "";
    public int ArchetypeId => archetype.ArchetypeId;
    public string Name => archetype.Name;
    public string ShortName => archetype.ShortName;
    public string Flavor => archetype.Flavor;
    public ImageRef? Icon => archetype.Icon;
    public ImageRef? Portrait => archetype.Portrait;
    public ImageRef? FullBody => archetype.FullBody;
    public int MaxRarity => archetype.MaxRarity;
    public IReadOnlyList<string> Traits => archetype.Traits;
    public IReadOnlyList<string> TraitsHidden => archetype.TraitsHidden;
    public IReadOnlyDictionary<string, SkillValue> BaseSkillValues => archetype.BaseSkillValues;
    public IReadOnlyDictionary<string, SkillValue> MaxSkillValues => archetype.MaxSkillValues;
    public IReadOnlyDictionary<string, SkillValue> MaxFullyFusedSkillValues => archetype.MaxFullyFusedSkillValues;

    /// <summary>
    /// Here and in the next two members the archetype also steps in when a copy exists but its own
    /// value is null.
    /// </summary>
    public IReadOnlyList<string> Skills => instance?.Skills ?? archetype.Skills;
    public IReadOnlyDictionary<string, SkillValue> BuffedSkillValues => instance?.BuffedSkillValues ?? archetype.BuffedSkillValues;
    public ShipBattle.UnitAction? ShipAction => instance?.ShipAction ?? archetype.ShipAction;
    /// <summary>
    /// 0 does not prove that there is no copy, since a frozen one has the id 0 too. Instance tells
    /// the two apart.
    /// </summary>
    public int InstanceId => instance?.id ?? 0;
    /// <summary>
    /// Without a copy, an archetype with Rarity 1 and MaxRarity 5 gives 5 if immortal and 1 if not.
    /// </summary>
    public int Rarity => instance?.rarity ?? (immortal ? archetype.MaxRarity : archetype.Rarity);
    public int Level => instance?.level ?? (immortal ? ImmortalLevel : 0);
    public int Exp => instance is null ? 0 : ((ICrewInstance)instance).Exp;
    public CrewPassiveStatus PassiveStatus => instance is null ? CrewPassiveStatus.Idle : ((ICrewInstance)instance).PassiveStatus;
    public CrewActiveStatus ActiveStatus => instance is null ? CrewActiveStatus.Idle : ((ICrewInstance)instance).ActiveStatus;
    public bool IsImmortal => instance?.IsImmortal ?? immortal;
    /// <summary>
    /// A copy is frozen only if it is immortal and has the id 0: an immortal one with the id 512 is
    /// not. Without a copy the flag decides.
    /// </summary>
    public bool IsFrozen => instance is null ? immortal : instance is { IsImmortal: true, id: 0 };

    public bool IsVoyageExclusive(out int antimatterBonus) => archetype.IsVoyageExclusive(out antimatterBonus);
}
