using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How one thing stands at the market, in numbers.</summary>
internal sealed class MarketSumRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="wanted">The orders of those who buy, the best price first.</param>
    /// <param name="offered">Those of whoever sells.</param>
    public MarketSumRecord(List<MarketOrder> wanted, List<MarketOrder> offered, MarketSales? sales, bool isMarked, DateTimeOffset now) : this(new JsonObject
    {
        ["buy_count"] = wanted.Sum(order => order.Left),
        ["sell_count"] = offered.Sum(order => order.Left),
        ["high"] = wanted.FirstOrDefault()?.Price ?? 0,
        ["low"] = offered.FirstOrDefault()?.Price ?? 0,
        ["count_at_low"] = offered.TakeWhile(order => order.Price == offered[0].Price).Sum(order => order.Left),
        ["sold_last_day"] = sales?.InDay(now) ?? 0,
        ["last_price"] = sales?.LastPrice ?? 0,
        ["wishlisted"] = isMarked,
    })
    {
    }
}
