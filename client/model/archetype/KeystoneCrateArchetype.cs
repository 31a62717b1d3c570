/*
 * Describes crates by the ids of their keystones. FetchArchetypes asks ArchetypeCache for the
 * definitions, and the crate of a crew member asks for that member too. It returns nothing, so
 * callers that need the definitions have to wait on the cache, as ItemArchetypeCache does.
 */
using Game.Zarod;

namespace Game.Archetype;

/// <summary>A container of keystones.</summary>
public class KeystoneCrateArchetype : NamedArchetype, IZarodInventoryArchetype
{
    /// <summary>
    /// Starts empty, so a fetch before loading requests no keystones.
    /// </summary>
    private int[] _keystones = [];

    long IZarodInventoryArchetype.Id => id;
    public IReadOnlyList<int> KeystoneIds => _keystones;

    /// <summary>Fetches the definitions of all keystones in the crate.</summary>
    public virtual void FetchArchetypes() => Array.ForEach(_keystones, keystone => ArchetypeCache.Get.FetchById(keystone));

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.SerializeArray("keystones", ref _keystones);
    }
}

/// <summary>The keystones of one crew member.</summary>
public sealed class CrewKeystoneCrateArchetype : KeystoneCrateArchetype
{
    private int _crewArchetypeId;

    public int CrewArchetypeId => _crewArchetypeId;

    public override void FetchArchetypes()
    {
        // Requests the keystones; without it only the crew member would be fetched.
        base.FetchArchetypes();
        ArchetypeCache.Get.FetchById(_crewArchetypeId);
    }

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.Serialize("crew_archetype_id", ref _crewArchetypeId);
    }
}
