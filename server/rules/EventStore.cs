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
    public static StoreLayoutRecord Describe(Call call, string layout) => new(layout, changes: false,
        call.Events.Where(running => IsOpen(call, running)).SelectMany(running => GoodsOf(call, running, layout).Select(good => Tile(call, running, good))));

    /// <param name="symbol">The run of the event and what is wanted: "9151.tonic".</param>
    public static void Buy(Call call, string layout, string symbol)
    {
        var running = call.Events.FirstOrDefault(running => symbol.StartsWith(running.Instance + ".", StringComparison.Ordinal));
        var good = running is null ? null : GoodsOf(call, running, layout).FirstOrDefault(good => symbol.EndsWith("." + good.Symbol, StringComparison.Ordinal));
        if (running is null || good is null || !IsOpen(call, running))
            throw new GameError(400, "This offer is over");
        if (Left(call, running, good) == 0)
            throw new GameError(400, "This is sold out");
        Wallet.Pay(call, good.Price!);
        call.Remember(State, symbol, Bought(call, symbol) + 1);
        Grants.Answer(call, Offers.Of(call.World, good.Item, good.Count));
    }

    private static IEnumerable<ShopGood> GoodsOf(Call call, EventRecord running, string layout) =>
        layout == Goods ? call.World["eventstore"].Objects().Select(good => new ShopGood(good)) : FavouredShips(call.World, running).Select(SchematicsOf);

    /// <summary>A skirmish names them by their ids, and a voyage by their symbols.</summary>
    private static IEnumerable<ShipRecord> FavouredShips(World world, EventRecord running) =>
        [.. running.Skirmish?.FavouredShips.Select(id => new ShipRecord(world["ships"].WithId(id)!)) ?? [], .. running.Voyage?.FavouredShips.Select(symbol => new ShipRecord(world.Find("ships", symbol)!)) ?? []];

    private static ShopGood SchematicsOf(ShipRecord ship)
    {
        return new(ship.Schematic, ship.Schematic, SchematicsAtOnce, Wallet.Price("premium_earnable", MeritsForRarity * ship.Rarity), MostPurchases);
    }

    private static StoreTileRecord Tile(Call call, EventRecord running, ShopGood good)
    {
        var reward = new RewardRecord(Offers.Of(call.World, good.Item, good.Count)) { Seen = good.Item };
        var sold = new StoreGoodRecord(SymbolOf(running, good), reward, good.Count, Left(call, running, good)) { Price = good.Price! };
        if (good.Limit is { } limit)
            sold.Limit = limit;
        return new("EventTile_1x2", sold, running.Symbol);
    }

    private static bool IsOpen(Call call, EventRecord running) =>
        running.Begin <= call.Now && running.Phases.Any(phase => phase.End > call.Now);

    private static string SymbolOf(EventRecord running, ShopGood good) => $"{running.Instance}.{good.Symbol}";

    /// <summary>-1 for as many as the player wants.</summary>
    private static int Left(Call call, EventRecord running, ShopGood good) =>
        good.Limit is { } limit ? Math.Max(0, limit - Bought(call, SymbolOf(running, good))) : -1;

    private static int Bought(Call call, string symbol) => call.Player.Hidden[State]?[symbol] is { } bought ? (int)bought : 0;
}
