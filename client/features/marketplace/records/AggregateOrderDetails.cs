namespace Game.Marketplace;

/// <summary>The market for one thing in numbers. Prices are for one, and 0 where nobody has named any.</summary>
public sealed class AggregateOrderDetails : ISerializable
{
    public int BuyCount;
    public int SellCount;
    /// <summary>The most that somebody pays.</summary>
    public int High;
    /// <summary>The least that somebody takes.</summary>
    public int Low;
    public int SoldLastDay;
    public int LastPrice;
    public bool Wishlisted;
    public int CountAtLow;

    public AggregateOrderDetails() { }

    /// <summary>What the shelf knows of it.</summary>
    public AggregateOrderDetails(MarketplaceSearchDisplay.GridListInfo info)
    {
        (BuyCount, SellCount, High, Low) = (info.numBuyOrders, info.numSellOrders, info.highestBuyPrice, info.lowestSellPrice);
        (SoldLastDay, LastPrice, Wishlisted, CountAtLow) = (info.numSoldLastDay, info.lastSoldPrice, info.isWishlisted, info.countAtLow);
    }

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("buy_count", ref BuyCount);
        s.Serialize("sell_count", ref SellCount);
        s.Serialize("high", ref High);
        s.Serialize("low", ref Low);
        s.Serialize("sold_last_day", ref SoldLastDay);
        s.Serialize("last_price", ref LastPrice);
        s.Serialize("wishlisted", ref Wishlisted);
        s.Serialize("count_at_low", ref CountAtLow);
    }
}
