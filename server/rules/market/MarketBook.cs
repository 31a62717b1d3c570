using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>
/// All that is offered and wanted. A new order takes the best prices of the other side, the oldest first where they are equal, and what it
/// doesn't get at once stays listed at its own price.
/// </summary>
internal sealed class MarketBook
{
    public int LastId { get; set; }
    public List<MarketOrder> Orders { get; init; } = [];

    /// <summary>Those of the player, the latest last.</summary>
    public List<MarketDeal> Deals { get; init; } = [];

    public Dictionary<int, MarketSales> Sales { get; init; } = [];

    /// <summary>What the player has marked.</summary>
    public HashSet<int> Wishes { get; init; } = [];

    public MarketCrowd? Crowd { get; set; }

    [JsonIgnore]
    public IEnumerable<MarketOrder> Own => Orders.Where(order => order.Owner == MarketOrder.ThePlayer);

    // Most orders are looked for by what they trade.
    private Dictionary<int, List<MarketOrder>> Shelves => field ??= Orders.GroupBy(order => order.Item).ToDictionary(shelf => shelf.Key, shelf => shelf.ToList());

    /// <summary>What one side offers or wants of something, the best price first, then the oldest.</summary>
    public IEnumerable<MarketOrder> Side(int item, bool sells, DateTimeOffset now, int notBy) => (Shelves.GetValueOrDefault(item) ?? [])
        .Where(order => order.Sells == sells && order.Owner != notBy && order.IsOpen(now))
        .OrderBy(order => sells ? order.Price : -order.Price).ThenBy(order => order.Id);

    /// <summary>Trades as much of an order as others take at once. Each of them gets the price that he has named.</summary>
    public List<MarketDeal> Trade(MarketOrder order, DateTimeOffset now)
    {
        List<MarketDeal> deals = [];
        foreach (var other in Side(order.Item, !order.Sells, now, order.Owner).TakeWhile(other => order.Takes(other.Price)).ToList())
        {
            if (order.Left == 0)
                break;
            var count = Math.Min(order.Left, other.Left);
            (order.Left, other.Left) = (order.Left - count, other.Left - count);
            if (other.Owner == MarketOrder.ThePlayer)
                other.Due += count;
            else if (other.Left == 0)
                Remove(other);
            var (buyer, seller) = order.Sells ? (other.Owner, order.Owner) : (order.Owner, other.Owner);
            var deal = new MarketDeal(++LastId, order.Item, count, other.Price, buyer, seller, now);
            deals.Add(deal);
            if (MarketOrder.ThePlayer == buyer || MarketOrder.ThePlayer == seller)
                Deals.Add(deal);
            if (!Sales.TryGetValue(order.Item, out var sales))
                Sales[order.Item] = sales = new();
            sales.Add(count, other.Price, now);
        }
        return deals;
    }

    public void List(MarketOrder order)
    {
        if (Shelves.TryGetValue(order.Item, out var shelf))
            shelf.Add(order);
        else
            Shelves[order.Item] = [order];
        Orders.Add(order);
    }

    public void Remove(MarketOrder order)
    {
        Shelves[order.Item].Remove(order);
        Orders.Remove(order);
    }
}
