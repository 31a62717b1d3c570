/*
 * Copies a market deal into the JSON that MarketAnswerRecord sends as a receipt, alone or in a
 * list.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A trade at the market, as clients know it.</summary>
internal sealed class MarketDealRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <summary>
    /// Both ids are of characters, not accounts, and the caller supplies them.
    /// </summary>
    public MarketDealRecord(MarketDeal deal, int buyer, int seller) : this(new JsonObject
    {
        ["id"] = deal.Id,
        ["created_at"] = Moment.WholeDate(deal.At),
        ["buyer_character_id"] = buyer,
        ["seller_character_id"] = seller,
        ["archetype_id"] = deal.Item,
        ["quantity"] = deal.Count,
        ["price"] = deal.Price,
    })
    {
    }
}
