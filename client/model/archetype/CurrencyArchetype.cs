namespace Game.Archetype;

public sealed class CurrencyArchetype : Archetype, IDisplayableArchetype
{
    private string _name = "";
    private string _shortName = "";
    private string _flavor = "";
    private ImageRef? _icon;
    private int _rarity;

    public string Name => _name;
    public string ShortName => _shortName;
    public string Flavor => _flavor;
    public ImageRef? Icon => _icon;
    public int Rarity => _rarity;

    protected override void SerializeFields(IStreamSerializer s)
    {
        s.Serialize("name", ref _name);
        s.Serialize("short_name", ref _shortName);
        s.Serialize("flavor", ref _flavor);
        s.Serialize("icon", ref _icon);
        s.Serialize("rarity", ref _rarity);
    }
}
