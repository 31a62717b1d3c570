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
    public int LastPrice { get; set; }
    public Dictionary<long, int> Hours { get; init; } = [];

    public int InDay(DateTimeOffset now) => Hours.Where(hour => hour.Key > Hour(now) - 24).Sum(hour => hour.Value);

    public void Add(int count, int price, DateTimeOffset now)
    {
        LastPrice = price;
        Hours[Hour(now)] = Hours.GetValueOrDefault(Hour(now)) + count;
        foreach (var old in Hours.Keys.Where(hour => hour <= Hour(now) - 24).ToList())
            Hours.Remove(old);
    }

    private static long Hour(DateTimeOffset moment) => moment.ToUnixTimeSeconds() / 3600;
}

/// <summary>How busy the other captains are: until when, how many orders a minute, and how much at once.</summary>
internal sealed record MarketCrowd(DateTimeOffset Until, int Pace, int Most);
