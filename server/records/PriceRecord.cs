/*
 * Wraps a JSON object that pairs a currency's name with an amount; both are read from its keys,
 * and a new amount goes back through Set.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What something costs.</summary>
internal sealed class PriceRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public PriceRecord(string currency, int amount) : this(new JsonObject { ["currency"] = currency, ["amount"] = amount })
    {
    }

    /// <summary>As <see cref="LocalServer.Currency.Of"/> knows it.</summary>
    public string Currency => Json.Text("currency");
    public int Amount { get => Json.Int("amount"); set => Set("amount", value); }
}
