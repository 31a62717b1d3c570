/*
 * Defines the concrete kinds of items on top of ItemArchetype. Kinds with data of their own
 * override SerializeFields, call the base and then pass their private or public fields by
 * reference; the others add no serialized data and differ by their type alone.
 */
namespace Game.Archetype;

/// <summary>A reward of which the player chooses one.</summary>
public sealed class BeholdArchetype : ItemArchetype
{
    private int _choices;

    public int Choices => _choices;

    /// <summary>
    /// The base call has to stay in overrides like this one: without it the item's name, icon,
    /// rarity and other shared fields would be neither read nor written, and the compiler would not
    /// complain.
    /// </summary>
    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.Serialize("choices", ref _choices);
    }
}

public sealed class BuffArchetype : ItemArchetype;

public sealed class BundleRewardArchetype : ItemArchetype
{
    /// <summary>
    /// Starts empty rather than null, so Spec can be read before anything is loaded.
    /// </summary>
    private string _spec = "";

    /// <summary>Describes the content of the bundle.</summary>
    public string Spec => _spec;

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.SerializeOrEmpty("spec", ref _spec);
    }
}

public sealed class ConflictEnergyRewardArchetype : ItemArchetype;

public sealed class CrewExperienceTrainingArchetype : ItemArchetype
{
    private int _xpValue;

    public int XpValue => _xpValue;

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.Serialize("xp_value", ref _xpValue);
    }
}

public sealed class EntitlementRewardArchetype : ItemArchetype;

/// <summary>Opens a fleet boss battle.</summary>
public sealed class FBBUnlockAchetype : ItemArchetype;

public sealed class HonorableCitationArchetype : ItemArchetype;
public sealed class ReplicatorRationArchetype : ItemArchetype;

public sealed class ShipSchematicArchetype : ItemArchetype
{
    /// <summary>
    /// Only the id is kept, not the ship's definition, so code that needs the ship's name or stats
    /// has to look it up.
    /// </summary>
    private int _shipArchetypeId;

    public int ShipArchetypeId => _shipArchetypeId;

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.Serialize("ship_archetype_id", ref _shipArchetypeId);
    }
}

public sealed class ShuttleConsumableArchetype : ItemArchetype
{
    /// <summary>
    /// Stays null at least until SerializeFields has run, so readers have to check it.
    /// </summary>
    public Dictionary<Skill, SkillValue>? _bonuses;
    public float _timeModifier;
    public int _crModifier;
    public int _rewardModifier;

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        // Takes no key, unlike the calls below: the helper decides which keys the bonuses use, so
        // look there before adding a key here.
        s.SerializeSkillBonuses(ref _bonuses);
        s.Serialize("time_modifier", ref _timeModifier);
        s.Serialize("cr_modifier", ref _crModifier);
        s.Serialize("reward_modifier", ref _rewardModifier);
    }
}

public sealed class ShuttleTokenArchetype : ItemArchetype
{
    private int _factionId;

    public int FactionId => _factionId;

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.Serialize("faction_id", ref _factionId);
    }
}

public sealed class StarbaseComponentArchetype : ItemArchetype;

public sealed class StimpackGrantArchetype : ItemArchetype
{
    /// <summary>
    /// Whole seconds: one hour is 3600.
    /// </summary>
    private int _durationSeconds;

    public int DurationSeconds => _durationSeconds;

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.Serialize("duration_seconds", ref _durationSeconds);
    }
}

/// <summary>
/// Adds no fields. Its constants are symbols, not ids, so they suit the overload of
/// ItemArchetypeCache.WithArchetype that takes a string.
/// </summary>
public sealed class VoyageConsumableArchetype : ItemArchetype
{
    /// <summary>Brings a crew member back into a voyage.</summary>
    public const string CrewRevivalTokenSymbol = "crew_revival_token";

    /// <summary>Lets a voyage go on that has come to its end.</summary>
    public const string VoyageRevivalTokenSymbol = "voyage_revival";
}
