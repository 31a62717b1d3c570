namespace Game.Archetype;

/// <summary>A container of keystones.</summary>
public class KeystoneCrateArchetype : Archetype, IDisplayableArchetype
{
    private string _name = "";
    private string _shortName = "";
    private string _flavor = "";
    private ImageRef? _icon;
    private int[] _keystones = [];

    public string Name => _name;
    public string ShortName => _shortName;
    public string Flavor => _flavor;
    public ImageRef? Icon => _icon;
    public IReadOnlyList<int> KeystoneIds => _keystones;

    /// <summary>Has the definitions of all that is in it fetched.</summary>
    public virtual void FetchArchetypes() => Array.ForEach(_keystones, keystone => ArchetypeCache.Get.FetchById(keystone));

    protected override void SerializeFields(IStreamSerializer s)
    {
        s.Serialize("name", ref _name);
        s.Serialize("short_name", ref _shortName);
        s.Serialize("flavor", ref _flavor);
        s.Serialize("icon", ref _icon);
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
        base.FetchArchetypes();
        ArchetypeCache.Get.FetchById(_crewArchetypeId);
    }

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.Serialize("crew_archetype_id", ref _crewArchetypeId);
    }
}
