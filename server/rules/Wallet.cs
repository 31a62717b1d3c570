using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the player has of each <see cref="Currency"/>.</summary>
internal static class Wallet
{
    public static PriceRecord Price(string currency, int amount) => new(currency, amount);

    /// <summary>Takes what something costs, or refuses when the player has less.</summary>
    public static void Pay(Call call, JsonObject cost) => Pay(call, new PriceRecord(cost).Currency, new PriceRecord(cost).Amount);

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
