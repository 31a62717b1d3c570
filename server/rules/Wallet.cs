using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the player has of each <see cref="Currency"/>.</summary>
internal static class Wallet
{
    public static JsonObject Price(string currency, int amount) => new() { ["currency"] = currency, ["amount"] = amount };

    public static JsonObject Dearer(JsonObject price, int by) => Price(price.Text("currency"), price.Int("amount") + by);

    /// <summary>Takes what something costs, or refuses when the player has less.</summary>
    public static void Pay(Call call, JsonObject cost) => Pay(call, cost.Text("currency"), cost.Int("amount"));

    /// <inheritdoc cref="Pay(Call, JsonObject)"/>
    public static void Pay(Call call, string currency, int amount)
    {
        if (Balance(call, currency) < amount)
            throw new GameError(400, "You don't have enough");
        Currency.Of(currency).Change(call, -amount);
    }

    public static void Earn(Call call, string currency, int amount) => Currency.Of(currency).Change(call, amount);

    public static long Balance(Call call, string currency) => Currency.Of(currency).Balance(call);
}
