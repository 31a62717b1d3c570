using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>An order at the market, as clients know it.</summary>
internal sealed class MarketOrderRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="owner">The captain whose order it is.</param>
    public MarketOrderRecord(MarketOrder order, int owner) : this(new JsonObject
    {
        ["id"] = order.Id,
        ["created_at"] = Moment.WholeDate(order.Posted),
        ["character_id"] = owner,
        ["archetype_id"] = order.Item,
        ["initial_quantity"] = order.Of,
        ["quantity"] = order.Left,
        ["quantity_unclaimed"] = order.Due,
        ["price"] = order.Price,
        ["expires_seconds"] = Moment.CountDown(order.Ends),
        ["state"] = order.IsCancelled ? "Cancelled" : order.Left == 0 ? "Fulfilled" : "Open",
        ["order_type"] = order.Sells ? "Sell" : "Buy",
    })
    {
    }
}
