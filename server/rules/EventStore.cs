using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What is sold only while an event runs: goods that are the same for all, and schematics of the ships that an event favours. How much of it the
/// player has bought counts for each event anew.
/// </summary>
internal static class EventStore
{
    private const string Goods = "event", Ships = "event_ships";
    private const string State = "event_store";

    // Of each ship. The rarer she is, the more they cost.
    private const int SchematicsAtOnce = 5, MostPurchases = 4, MeritsForRarity = 40;

    public static bool Has(string layout) => layout is Goods or Ships;

    /// <summary>The goods of all events that run. The client shows those of the one it is about.</summary>
    public static JsonObject Describe(Call call, string layout) => new()
    {
        ["symbol"] = layout,
        ["refreshable"] = false,
        ["grids"] = new JsonArray([.. call.Events.Where(running => IsOpen(call, running)).SelectMany(running => GoodsOf(call, running, layout).Select(good => Tile(call, running, good)))]),
    };

    /// <param name="symbol">The run of the event and what is wanted: "9151.tonic".</param>
    public static void Buy(Call call, string layout, string symbol)
    {
        var running = call.Events.FirstOrDefault(running => symbol.StartsWith(running.Instance + ".", StringComparison.Ordinal));
        var good = running is null ? null : GoodsOf(call, running, layout).FirstOrDefault(good => symbol.EndsWith("." + good.Text("symbol"), StringComparison.Ordinal));
        if (running is null || good is null || !IsOpen(call, running))
            throw new GameError(400, "This offer is over");
        if (Left(call, running, good) == 0)
            throw new GameError(400, "This is sold out");
        Wallet.Pay(call, good["cost"]!.AsObject());
        call.Remember(State, symbol, Bought(call, symbol) + 1);
        Grants.Answer(call, Offers.Of(call.World, good.Text("item"), good.Int("count")));
    }

    private static IEnumerable<JsonObject> GoodsOf(Call call, EventRecord running, string layout) =>
        layout == Goods ? call.World["eventstore"].Objects() : FavouredShips(call.World, running).Select(SchematicsOf);

    /// <summary>A skirmish names them by their ids, and a voyage by their symbols.</summary>
    private static IEnumerable<JsonObject> FavouredShips(World world, EventRecord running) =>
        [.. running.Skirmish?.FavouredShips.Select(id => world["ships"].WithId(id)!) ?? [], .. running.Voyage?.FavouredShips.Select(symbol => world.Find("ships", symbol)!) ?? []];

    private static JsonObject SchematicsOf(JsonObject ship) => new()
    {
        ["symbol"] = ship.Text("schematic"),
        ["item"] = ship.Text("schematic"),
        ["count"] = SchematicsAtOnce,
        ["cost"] = Wallet.Price("premium_earnable", MeritsForRarity * ship.Int("rarity")),
        ["limit"] = MostPurchases,
    };

    private static JsonObject Tile(Call call, EventRecord running, JsonObject good)
    {
        var reward = Offers.Of(call.World, good.Text("item"), good.Int("count"));
        reward["hash_key"] = good.Text("item");
        var offer = new JsonObject { ["game_item"] = reward, ["purchase_avail"] = Left(call, running, good), ["cost"] = good["cost"]!.DeepClone() };
        if (good["limit"] is { } limit)
            offer["purchase_limit"] = limit.DeepClone();
        return new()
        {
            ["format"] = "EventTile_1x2",
            ["event_owner"] = running.Symbol,
            ["primary_click_action"] = new JsonObject { ["action"] = "purchase" },
            ["primary_content"] = new JsonArray(new JsonObject
            {
                ["symbol"] = SymbolOf(running, good),
                ["type"] = "offer",
                ["info"] = "",
                ["count"] = good.Int("count"),
                ["offer"] = offer,
                ["cost"] = good["cost"]!.DeepClone(),
            }),
        };
    }

    private static bool IsOpen(Call call, EventRecord running) =>
        running.Begin <= call.Now && running.Phases.Any(phase => phase.End > call.Now);

    private static string SymbolOf(EventRecord running, JsonObject good) => $"{running.Instance}.{good.Text("symbol")}";

    /// <summary>-1 for as many as the player wants.</summary>
    private static int Left(Call call, EventRecord running, JsonObject good) =>
        good["limit"] is { } limit ? Math.Max(0, (int)limit - Bought(call, SymbolOf(running, good))) : -1;

    private static int Bought(Call call, string symbol) => call.Player.Hidden[State]?[symbol] is { } bought ? (int)bought : 0;
}
