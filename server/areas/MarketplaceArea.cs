/*
 * Translates market requests into calls on the caller's Market and wraps the results as answers.
 * The handlers get the market from Market.Of, resolve the archetype with Good or an order by its
 * id and side, and answer through a MarketAnswerRecord, the "orders_located" list or a plain
 * object under "root". Those that change wishes, dummies or the crowd call Keep themselves
 * afterwards, while those that post, trade, cancel or claim use the Market's own methods and call
 * no Keep.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The market between captains.</summary>
internal static class MarketplaceArea
{
    private const string Locate = "marketplace/locate_orders";

    public static void Map(Routes routes)
    {
        routes.Get("marketplace/refresh_total_claimables", call => call.Repeat(call.Character, "total_marketplace_claimables"));
        routes.Get("marketplace/manifest", call => call.Ephemeral("manifest", KeystoneKind.Manifest(call.World)));
        routes.Get("marketplace/aggregate_order_details", SumAll);
        routes.Get("marketplace/aggregate_order_details_for_archetype", SumOne, "archetype");
        routes.Get(Locate, LocateOrders, "archetype", "order_type", "find_self", "for_claim");
        routes.Get("marketplace/locate_expired_orders", LocateExpired, "order_type");
        routes.Get("marketplace/locate_receipts", LocateDeals);
        // The market lives from what is traded, not from those who trade.
        routes.Get("marketplace/listing_fee_rate", call => Answer(call, new() { ["listing_fee_rate"] = 0f }));
        routes.Post("marketplace/create_order", Create, "archetype", "order_type", "quantity", "price");
        routes.Post("marketplace/quick_order", TradeOne, "archetype", "order_type", "price");
        routes.Post("marketplace/cancel_order", Cancel, "order_type", "id");
        routes.Post("marketplace/claim_order", Claim, "order_type", "id");
        routes.Post("marketplace/append_wishlist", call => Wish(call, isWanted: true), "archetype");
        routes.Post("marketplace/pop_wishlist", call => Wish(call, isWanted: false), "archetype");
        routes.Every(TimeSpan.FromMinutes(1), "market", Market.GoOn);

        routes.Post("admin/populate_dummy_orders", Populate, "num_dummies");
        routes.Post("admin/depopulate_dummy_orders", Depopulate);
        routes.Post("admin/enable_bot_traders", Hasten, "duration_minutes", "actions_per_minute", "max_quantity_per_trade");
        // A pace of 0 with an end at the greatest possible date: no actions per minute until
        // another setting replaces this one.
        routes.Post("admin/kill_bot_traders", call => SetCrowd(call, new(DateTimeOffset.MaxValue, 0, 1)));
    }

    private static void SumAll(Call call)
    {
        var market = Market.Of(call);
        new MarketAnswerRecord { Sums = KeystoneKind.All(call.World).Select(good => (good.Id, market.Sum(good.Id))) }.Tell(call);
    }

    private static void SumOne(Call call)
    {
        var market = Market.Of(call);
        new MarketAnswerRecord { Sum = market.Sum(market.Good(call.Text("archetype")).Id) }.Tell(call);
    }

    private static void LocateOrders(Call call)
    {
        var (market, sells) = (Market.Of(call), IsSale(call));
        // The archetype may be missing when the player looks for his own orders, and then null
        // stands for all kinds. The orders of others need it, and the next line throws without it.
        var item = call.Has("archetype") ? market.Good(call.Text("archetype")).Id : (int?)null;
        // With for_claim, own orders are picked by what is due, whether they are open or not. One
        // that is no longer open but has 3 due is found that way, and not without the flag.
        var found = !call.Flag("find_self") ? market.Others(item ?? throw new DeveloperError(400, "Missing parameter: archetype"), sells)
            : market.Book.Own.Where(order => order.Sells == sells && (item is null || order.Item == item) && (call.Flag("for_claim") ? order.Due > 0 : order.IsOpen(call.Now)));
        AnswerOrders(call, market, found);
    }

    private static void LocateExpired(Call call)
    {
        var (market, sells) = (Market.Of(call), IsSale(call));
        AnswerOrders(call, market, market.Book.Own.Where(order => order.Sells == sells && order.IsExpired(call.Now)));
    }

    private static void LocateDeals(Call call)
    {
        var market = Market.Of(call);
        new MarketAnswerRecord { Deals = market.Book.Deals.Select(market.Describe) }.Tell(call);
    }

    private static void Create(Call call)
    {
        var market = Market.Of(call);
        var (order, deals) = market.Post(market.Good(call.Text("archetype")), IsSale(call), call.Int("quantity"), call.Int("price"));
        // The deals struck at once and the rest decide the fill. An order for 10 with deals that
        // leave 6 is Some, with deals that leave 0 it is All, and without a deal it is None.
        var answer = new MarketAnswerRecord
        {
            Fill = deals.Count == 0 ? OrderFill.None : order.Left > 0 ? OrderFill.Some : OrderFill.All,
            Deals = deals.Select(market.Describe),
        };
        // A fully traded order is left out of the answer, which then shows just its deals.
        if (order.Left > 0)
            answer.Order = market.Describe(order);
        answer.Tell(call);
    }

    private static void TradeOne(Call call)
    {
        var market = Market.Of(call);
        var deal = market.TradeOne(market.Good(call.Text("archetype")), IsSale(call), call.Int("price"));
        // No deal isn't an error here: a null from TradeOne becomes an answer with the fill None
        // and no deal in it.
        var answer = deal is null ? new MarketAnswerRecord { Fill = OrderFill.None } : new() { Fill = OrderFill.All, Deal = market.Describe(deal) };
        answer.Tell(call);
    }

    private static void Cancel(Call call)
    {
        var market = Market.Of(call);
        var order = market.Cancel(call.Int("id"), IsSale(call));
        // An order can still have something due after it is cancelled. CanClaim tells the client
        // so, and claim_order is the route for it.
        new MarketAnswerRecord { Order = market.Describe(order), CanClaim = order.Due > 0 }.Tell(call);
    }

    private static void Claim(Call call)
    {
        var market = Market.Of(call);
        var order = market.Find(call.Int("id"), IsSale(call));
        // The quantity in the answer is what Claim returns, and the claim gets an id of its own
        // beside that of the order.
        var count = market.Claim(order);
        Answer(call, new()
        {
            ["claim"] = new JsonObject
            {
                ["id"] = call.Player.NextId(),
                ["character_id"] = call.Player.CharacterId,
                ["archetype_id"] = order.Item,
                ["quantity"] = count,
                ["order_id"] = order.Id,
                ["is_sell_order"] = order.Sells,
            },
        });
    }

    private static void Wish(Call call, bool isWanted)
    {
        var market = Market.Of(call);
        var item = market.Good(call.Text("archetype")).Id;
        if (isWanted)
            market.Book.Wishes.Add(item);
        else
            market.Book.Wishes.Remove(item);
        market.Keep();
    }

    private static void Populate(Call call)
    {
        var market = Market.Of(call);
        // The number is held between 0 and 10000, so -5 asks for none and 20000 for 10000. The
        // answer tells what Add returns, not what was requested.
        Answer(call, new() { ["num_orders_created"] = market.Traders.Add(Math.Clamp(call.Int("num_dummies"), 0, 10_000), call.Now) });
        market.Keep();
    }

    private static void Depopulate(Call call)
    {
        var market = Market.Of(call);
        // ToList fixes the selection before anything is removed. A lazy query would read the
        // orders while Remove changes them, and the count below would look for orders that are
        // gone.
        var others = market.Book.Orders.Where(order => order.Owner != MarketOrder.ThePlayer).ToList();
        others.ForEach(market.Book.Remove);
        market.Keep();
        Answer(call, new() { ["num_orders_destroyed"] = others.Count });
    }

    /// <summary>For a while the others trade at another pace.</summary>
    private static void Hasten(Call call)
    {
        var (minutes, pace, most) = (call.Int("duration_minutes"), call.Int("actions_per_minute"), call.Int("max_quantity_per_trade"));
        // Both ends of each range are allowed. The limits also keep the product below at 10
        // million at most, well within an int; 30 minutes at a pace of 20 give 600 jobs.
        if (minutes is < 1 or > 10_000 || pace is < 1 or > 1000 || most is < 1 or > 1000)
            throw new DeveloperError(400, "Nobody can trade like that");
        SetCrowd(call, new(call.Now.AddMinutes(minutes), pace, most));
        Answer(call, new() { ["total_jobs"] = minutes * pace });
    }

    private static void SetCrowd(Call call, MarketCrowd crowd)
    {
        var market = Market.Of(call);
        market.Book.Crowd = crowd;
        market.Keep();
    }

    private static void AnswerOrders(Call call, Market market, IEnumerable<MarketOrder> orders) =>
        call.Ephemeral("orders_located", new JsonObject { ["orders"] = new JsonArray([.. orders.Select(order => market.Describe(order).Json)]) });

    private static void Answer(Call call, JsonObject answer) => call.Ephemeral("root", answer);

    /// <summary>
    /// 1 means a sale, and any other number counts as a purchase.
    /// </summary>
    private static bool IsSale(Call call) => call.Int("order_type") == 1;
}
