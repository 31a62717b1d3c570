using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>What developers give themselves. Commands of a feature are answered by its own area.</summary>
internal static class AdminArea
{
    private const int MostRandomItems = 1000;

    private static readonly string[] _currencies =
    [
        "nonpremium", "premium_purchasable", "premium_earnable", "honor", "shuttle_rental_tokens", "energy", "cadet_tickets", "pvp_tickets", "event_tickets",
        "crew_crafting_energy", "ism_subcoin", Seasons.Points,
    ];

    public static void Map(Routes routes)
    {
        routes.Get("admin/give_item", GiveItem, "archetype", "archetype_id", "quantity", "use_mail", "auto_claim");
        routes.Get("admin/give_random_items", GiveRandomItems, "quantity");
        routes.Get("admin/give_currency", GiveCurrency, _currencies);
        routes.Get("admin/give_character_xp", GiveExperience, "xp");
        // The pauses after films are kept by the client alone.
        routes.Get("admin/reset_video_ads", _ => { });
        routes.Get("admin/cause_error", _ => throw new GameError(500, "This error was asked for"));
    }

    private static void GiveItem(Call call)
    {
        if (call.Has("use_mail") && call.Flag("use_mail"))
            throw new GameError(400, "Nothing can be sent by mail yet");
        var item = call.Has("archetype_id") ? call.World["items"].WithId(call.Int("archetype_id")) : call.World.Find("items", call.Text("archetype"));
        Give(call, item ?? throw new GameError(400, "There is no such item"), Quantity(call));
    }

    private static void GiveRandomItems(Call call)
    {
        var items = call.World["items"].Objects().ToList();
        for (var left = Math.Min(Quantity(call), MostRandomItems); left > 0; left--)
            Give(call, items[call.Random.Next(items.Count)], 1);
    }

    /// <summary>A negative amount is taken away.</summary>
    private static void GiveCurrency(Call call)
    {
        var currency = _currencies.FirstOrDefault(call.Has) ?? throw new GameError(400, "There is no such currency");
        var amount = call.Int(currency);
        if (currency == Seasons.Points && Seasons.Current(call) is null)
            throw new GameError(400, "No season runs for you yet");
        if (Wallet.Balance(call, currency) + amount is < 0 or > int.MaxValue)
            throw new GameError(400, "Nobody can have that much, or less than nothing");
        Wallet.Earn(call, currency, amount);
    }

    private static void GiveExperience(Call call)
    {
        Growth.Captain(call, call.Int("xp"));
        call.Ephemeral("rewards", new JsonObject { ["character_xp"] = call.Int("xp") });
    }

    private static void Give(Call call, JsonObject item, int quantity) =>
        Grants.Give(call, new JsonObject { ["type"] = "item", ["symbol"] = item.Text("symbol"), ["quantity"] = quantity });

    private static int Quantity(Call call) => call.Int("quantity") is > 0 and var quantity ? quantity : throw new GameError(400, "There must be at least one");
}
