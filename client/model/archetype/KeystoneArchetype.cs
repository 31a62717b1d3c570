using Game.Zarod;

namespace Game.Archetype;

/// <summary>An ingredient for crafting crew members. It stands for all whom its filter lets through.</summary>
public sealed partial class KeystoneArchetype : NamedArchetype, IZarodInventoryArchetype
{
    private static readonly PoolFilterFactory _factory = new();

    private int _rarity;
    private PoolFilter? _filter;

    long IZarodInventoryArchetype.Id => id;
    public int Rarity => _rarity;
    public PoolFilter? Filter => _filter;

    public static bool SerializePoolFilter(IStreamSerializer s, ref PoolFilter? filter, string key) =>
        s.SerializePolymorphic(key, ref filter, _factory.TryCreate);

    /// <summary>Whether the keystone's name or its filter contains a typed text, which is given in lower case.</summary>
    public bool IncludesSearchTerm(string term) => Contains(ShortName, term) || _filter?.IncludesSearchTerm(term) == true;

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.Serialize("rarity", ref _rarity);
        SerializePoolFilter(s, ref _filter, "filter");
    }

    private static bool Contains(string text, string lowered) =>
        text.ToLowerInvariant().Contains(lowered, StringComparison.Ordinal);
}
