namespace CorvaneEngine;

/// <summary>An offer of a store. Limits and what is left of them are -1 where there are none.</summary>
public sealed class Offer : ISerializable
{
    public string? currency_bundle;
    public CurrencyAmount? cost;
    public int purchase_limit = -1;
    public int view_limit = -1;
    public int purchase_avail = -1;
    public int view_avail = -1;
    public Reward? gameItem;
    public Timestamp timeSecondsRemain;
    public List<ObtainSource> obtainSources = [];

    /// <summary>Counts what is left of it, until the server tells.</summary>
    public void CountPurchase()
    {
        if (cost is { IsCoupon: true }) cost.amount--;
        else if (purchase_avail > 0) purchase_avail--;
    }

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("currency_bundle", ref currency_bundle);
        s.Serialize("cost", ref cost);
        s.Serialize("purchase_limit", ref purchase_limit);
        s.Serialize("view_limit", ref view_limit);
        s.Serialize("purchase_avail", ref purchase_avail);
        s.Serialize("view_avail", ref view_avail);
        s.Serialize("game_item", ref gameItem);
        s.SerializeTimestamp("seconds_remain", ref timeSecondsRemain);
        s.SerializeList("obtain", ref obtainSources);
    }
}

/// <summary>A part of what an offer gives.</summary>
public sealed class ObtainSource : ISerializable
{
    public int count;
    public string? spec;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("count", ref count);
        s.Serialize("spec", ref spec);
    }
}
