using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the market answers to whoever trades there.</summary>
internal sealed class MarketAnswerRecord() : WireRecord([], call: null)
{
    private const string Totals = "aggregation";

    /// <summary>What is wanted and offered of every good, by its kind, or of the one that was asked for.</summary>
    public IEnumerable<(int Kind, MarketSumRecord Sum)> Sums { set => Set(Totals, new JsonObject(value.Select(good => KeyValuePair.Create($"{good.Kind}", (JsonNode?)good.Sum.Json)))); }
    public MarketSumRecord Sum { set => Set(Totals, value.Json); }

    /// <summary>How much of an order has been met, one of <see cref="OrderFill"/>, and what is left of it.</summary>
    public string Fill { set => Set("order_fill_status", value); }
    public MarketOrderRecord Order { set => Set("order", value.Json); }

    /// <summary>Whether there is still something to fetch from an order.</summary>
    public bool CanClaim { set => Set("can_claim", value); }

    public IEnumerable<MarketDealRecord> Deals { set => Set("receipts", new JsonArray([.. value.Select(deal => deal.Json)])); }
    public MarketDealRecord Deal { set => Set("receipt", value.Json); }

    /// <summary>Only the caller reads it.</summary>
    public void Tell(Call call) => call.Ephemeral("root", Json);
}

/// <summary>How much of an order has been met at once.</summary>
internal static class OrderFill
{
    public const string None = "Unfilled";
    public const string Some = "Partial";
    public const string All = "Complete";
}
