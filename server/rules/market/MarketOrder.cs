namespace LocalServer;

/// <summary>What somebody wants to buy or sell, and at which price. The traded things themselves are held by the market until the order ends.</summary>
internal sealed class MarketOrder
{
    /// <summary>The owner of the player's own orders. Others have the ids of their captains.</summary>
    public const int ThePlayer = 0;

    public int Id { get; init; }
    public int Item { get; init; }
    public int Owner { get; init; }
    public bool Sells { get; init; }

    /// <summary>For one.</summary>
    public int Price { get; init; }

    public int Of { get; init; }
    public int Left { get; set; }

    /// <summary>What the player has bought or sold, and not yet fetched.</summary>
    public int Due { get; set; }

    public bool IsCancelled { get; set; }
    public DateTimeOffset Posted { get; init; }
    public DateTimeOffset Ends { get; init; }

    public bool IsOpen(DateTimeOffset now) => Left > 0 && !IsCancelled && Ends > now;

    public bool IsExpired(DateTimeOffset now) => Left > 0 && !IsCancelled && Ends <= now;

    /// <summary>Whether the owner trades at this price, too.</summary>
    public bool Takes(int price) => Sells ? price >= Price : price <= Price;
}

/// <summary>A trade that has been made. The price is for one.</summary>
internal sealed record MarketDeal(int Id, int Item, int Count, int Price, int Buyer, int Seller, DateTimeOffset At);

/// <summary>What a kind of thing was last sold for, and how many were sold in each of the last hours.</summary>
internal sealed class MarketSales
{
    private static readonly TimeSpan _day = TimeSpan.FromDays(1);

    public int LastPrice { get; set; }
    public List<MarketHour> Hours { get; init; } = [];

    public int InDay(DateTimeOffset now) => Hours.Where(hour => hour.Since > now - _day).Sum(hour => hour.Count);

    public void Add(int count, int price, DateTimeOffset now)
    {
        LastPrice = price;
        if (Hours is [.., var latest] && latest.Since > now.AddHours(-1))
            latest.Count += count;
        else
            Hours.Add(new() { Since = now, Count = count });
        Hours.RemoveAll(hour => hour.Since <= now - _day);
    }
}

/// <summary>How many of a thing were sold in an hour that began with a sale.</summary>
internal sealed class MarketHour
{
    public DateTimeOffset Since { get; init; }
    public int Count { get; set; }
}

/// <summary>How busy the other captains are: until when, how many orders a minute, and how much at once.</summary>
internal sealed record MarketCrowd(DateTimeOffset Until, int Pace, int Most);
