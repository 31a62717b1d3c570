using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the player can pay with. Costs and rewards name the same currency in different ways: "PremiumEarnable", "premium_earnable".</summary>
internal static class Wallet
{
    public static JsonObject Price(string currency, int amount) => new() { ["currency"] = currency, ["amount"] = amount };

    /// <summary>Takes what something costs, or refuses when the player has less.</summary>
    public static void Pay(Call call, JsonObject cost) => Pay(call, cost.Text("currency"), cost.Int("amount"));

    /// <inheritdoc cref="Pay(Call, JsonObject)"/>
    public static void Pay(Call call, string currency, int amount)
    {
        if (Balance(call, currency) < amount)
            throw new GameError(400, "You don't have enough");
        Change(call, currency, -amount);
    }

    public static void Earn(Call call, string currency, int amount) => Change(call, currency, amount);

    public static long Balance(Call call, string currency)
    {
        if (IsEnergy(currency))
            return Energy.Balance(call.Character, call.Now);
        if (IsIntel(currency))
            return Skirmishes.Intel(call)?.Balance(call.Now) ?? 0;
        if (Regrowth.Of(call, currency) is { } growing)
            return growing.Balance(call.Now);
        if (currency == Seasons.Points)
            return Seasons.Current(call)?.Int("points") ?? 0;
        var (record, key) = Place(call, currency);
        return Read(record, key);
    }

    private static void Change(Call call, string currency, int by)
    {
        if (currency == "vip")
        {
            Vip.Earn(call, by);
            return;
        }
        if (currency == Seasons.Points)
        {
            Seasons.Earn(call, by);
            return;
        }
        if (IsEnergy(currency))
        {
            Energy.Set(call, Energy.Balance(call.Character, call.Now) + by);
            return;
        }
        if (IsIntel(currency))
        {
            // Without a skirmish there is nothing to spend it on, and nowhere to keep it.
            if (Skirmishes.Intel(call) is { } intel)
                intel.Set(call, intel.Balance(call.Now) + by);
            return;
        }
        if (Regrowth.Of(call, currency) is { } growing)
        {
            growing.Set(call, growing.Balance(call.Now) + by);
            return;
        }
        var (record, key) = Place(call, currency);
        var balance = Read(record, key) + by;
        call.Set(record, key, balance <= int.MaxValue ? JsonValue.Create((int)balance) : JsonValue.Create(balance));
    }

    private static bool IsEnergy(string currency) => currency.Equals("energy", StringComparison.OrdinalIgnoreCase);

    private static bool IsIntel(string currency) => currency.Equals("intel", StringComparison.OrdinalIgnoreCase);

    private static (JsonObject Record, string Key) Place(Call call, string currency) => currency.Replace("_", "").ToLowerInvariant() switch
    {
        "nonpremium" => (call.Account, "money"),
        "premiumpurchasable" => (call.Account, "premium_purchasable"),
        "premiumearnable" => (call.Account, "premium_earnable"),
        "honor" => (call.Account, "honor"),
        "shuttlerentaltokens" => (call.Account, "shuttle_rental_tokens"),
        "cadettickets" => (call.Character["cadet_tickets"]!.AsObject(), "current"),
        "pvptickets" => (call.Character["pvp_tickets"]!.AsObject(), "current"),
        "ismsubcoin" => (call.Player["zarod_root"]["items"].WithId(call.World.Find("archetypes", "ism_subcoin")!.Int("id"))!, "quantity"),
        "eventtickets" => (call.Character["event_tickets"]!.AsObject(), "current"),
        _ => throw new InvalidOperationException($"Nobody has said where the player's {currency} is"),
    };

    // Only money grows beyond 32 bits.
    private static long Read(JsonObject record, string key) =>
        record[key]!.AsValue().TryGetValue(out long large) ? large : record.Int(key);
}
