namespace Game.Archetype;

/// <summary>Something other than an item that players know by its name and its picture.</summary>
public abstract class NamedArchetype : Archetype, IDisplayableArchetype
{
    private string _name = "";
    private string _shortName = "";
    private string _flavor = "";
    private ImageRef? _icon;

    public string Name => _name;
    public string ShortName => _shortName;
    public string Flavor => _flavor;
    public ImageRef? Icon => _icon;

    protected override void SerializeFields(IStreamSerializer s)
    {
        s.SerializeOrEmpty("name", ref _name);
        s.SerializeOrEmpty("short_name", ref _shortName);
        s.SerializeOrEmpty("flavor", ref _flavor);
        s.Serialize("icon", ref _icon);
    }
}
