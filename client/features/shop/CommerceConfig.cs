namespace CorvaneEngine;

/// <summary>The stores of the game.</summary>
public sealed class CommerceConfig : ISerializable
{
    public List<StoreFronts> storeFronts = [];
    public List<CurrencyBundle> currencyBundles = [];

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("store_fronts_v2", ref storeFronts);
        s.SerializeList("currency_bundles", ref currencyBundles);
    }

    /// <summary>Gives a store another layout, if there is such a store.</summary>
    public void ReplaceStorefront(string name, string symbol) => storeFronts.Find(front => front.name == name)?.symbol = symbol;
}

/// <summary>A store, and the name of its layout in requests.</summary>
public sealed class StoreFronts : ISerializable
{
    public string? name;
    public string? symbol;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("name", ref name);
        s.Serialize("symbol", ref symbol);
    }
}

public sealed class CurrencyBundle : ISerializable
{
    public string? symbol;
    public CurrencyAmount[] obtain = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("symbol", ref symbol);
        s.SerializeArray("obtain", ref obtain);
    }
}
