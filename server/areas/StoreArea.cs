/*
 * Shows the stores, tells the odds of their packs and sells their listings. Everything starts from
 * Listings, which builds them from the plans for this player and keeps only those on offer, so
 * what can't be seen can't be bought either. Buy checks the listing, takes a coupon or the price,
 * counts the purchase and then turns the contents into rewards through Unpack and Bonus. The
 * payment must succeed before anything is granted.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The stores: what they offer each player, the chances in it, and purchases.</summary>
internal static class StoreArea
{
    private const string Prisms = "premium_purchasable";
    /// <summary>
    /// Goes out as the error's code when prisms are short, which sets this refusal apart from the
    /// others.
    /// </summary>
    private const int TooFewPrisms = 300;

    public static void Map(Routes routes)
    {
        routes.Get("object/commerce/*", Show, "scope", "stores").NamingErrors();
        routes.Get("commerce/drop_rates/*", ShowOdds, "time");
        routes.Post("commerce/check_crew_availability", TellWhatHasCrew, "symbols[]");
        routes.Get("commerce/reward_hint", TellCrew, "symbol");
        routes.Post("commerce/buy_v2_offer", Buy, "listing", "e", "time");
    }

    private static void Show(Call call)
    {
        var wanted = call.Has("scope") ? call.Text("scope") : call.Has("stores") ? call.Text("stores") : null;
        // Without a filter the comparison is null != false, which is true, so all stores are
        // shown. If both parameters are there, scope wins over stores.
        var stores = StorePlan.All(call.World).Where(store => wanted?.Split(',').Contains(store.Symbol) != false);
        call.Answer = new JsonObject { ["stores"] = new JsonArray([.. stores.Select(store => Describe(call, store))]) };
    }

    private static JsonObject Describe(Call call, StorePlan store)
    {
        // Made into a list because it is gone through twice, and the listings should not be built
        // anew.
        var listings = Listings(call, store).ToList();
        return new()
        {
            ["symbol"] = store.Symbol,
            ["listings"] = new JsonArray([.. listings.Select(listing => listing.Describe().Json)]),
            ["nextDeltaSeconds"] = listings.Select(listing => listing.SecondsRemain).Where(seconds => seconds > 0).DefaultIfEmpty(0).Min(),
        };
    }

    private static void ShowOdds(Call call)
    {
        var store = StorePlan.Find(call.World, call.PathEnd) ?? throw new GameError(404, "There is no such shop");
        var odds = new JsonObject();
        foreach (var listing in Listings(call, store))
        {
            var tables = listing.Contents.Select(content => content.Table).OfType<string>().Select(table => LootTables.DescribeOdds(call, table)).ToList();
            // Listings without a loot table have no odds and are left out.
            if (tables.Count > 0)
                odds[listing.Symbol] = string.Join("\n\n", tables);
        }
        call.Ephemeral("drop_rates", odds);
    }

    /// <summary>
    /// Repeated symbols are dropped first, because each can be a key only once in the answer.
    /// </summary>
    private static void TellWhatHasCrew(Call call) => call.Ephemeral("results", new JsonObject(call.Texts("symbols[]").Distinct()
        .Select(symbol => KeyValuePair.Create(symbol, (JsonNode?)LootTables.Crew(call.World, symbol).Any()))));

    /// <summary>
    /// Sorted by rarity before only the symbols remain, since a symbol alone doesn't tell it.
    /// </summary>
    private static void TellCrew(Call call) => call.Ephemeral("potential_crews", new JsonArray([.. LootTables.Crew(call.World, call.Text("symbol"))
        .OrderByDescending(crew => crew.MaxRarity).Select(crew => crew.Symbol).Distinct()]));

    private static void Buy(Call call)
    {
        var listing = StorePlan.All(call.World).SelectMany(store => Listings(call, store)).FirstOrDefault(listing => listing.Symbol == call.Text("listing"));
        // Covers both an unknown or withheld listing and one that has no price.
        if (listing?.Price is not { } price)
            throw new GameError(400, "Nobody sells this");
        if (!listing.IsActive)
            throw new GameError(400, listing.Left == 0 ? "You have bought all that there is of it" : "It isn't on sale now");
        // With this flag a coupon takes the place of the payment, and Pay isn't called at all.
        if (call.Flag("e"))
            listing.TakeCoupon();
        else
            Pay(call, price);
        listing.CountPurchase();
        if (listing.Contents.Any(content => content.Table is not null))
            call.Did("purchase_packs");
        Grants.Answer(call, [.. listing.Contents.SelectMany(content => Unpack(call, content)), .. Bonus(call, listing)]);
    }

    private static void Pay(Call call, PriceRecord price)
    {
        if (price.Currency != Prisms)
        {
            Wallet.Pay(call, price);
            return;
        }
        if (Wallet.Balance(call, Prisms) < price.Amount)
            throw new GameError(400, "You don't have enough") { Code = TooFewPrisms };
        Wallet.Pay(call, price);
        // Whoever spends a lot may choose a legend in the end.
        if (SpendingsRecord.Of(call) is { } spendings)
            spendings.Spent = Math.Min(spendings.Needed, spendings.Spent + price.Amount);
    }

    /// <summary>Those with a VIP level get more prisms for the same price.</summary>
    private static IEnumerable<JsonObject> Bonus(Call call, Listing listing)
    {
        // The VIP points in the listing are the base, not its prisms: 500 points at a value of 10
        // give 50 more. Without prisms among the contents there is no bonus.
        var points = listing.Contents.Where(content => content.Symbol == "vip").Sum(content => content.Quantity);
        var bonus = points * Vip.Value(call.World, call.Player, "bonus_premium_purchasable") / 100;
        return bonus > 0 && listing.Contents.Any(content => content.Symbol == Prisms) ? [Offers.Of(call.World, Prisms, bonus)] : [];
    }

    /// <summary>
    /// The first case that fits wins, so the table with choices must stand before the plain table,
    /// which would match it too. For newcomers, the archetypes already in the crew are kept out of
    /// the draw.
    /// </summary>
    private static IEnumerable<JsonObject> Unpack(Call call, StockPlan content) => content switch
    {
        { Right: { } right } => [right],
        { IsReward: true } => [content.Json],
        { Table: { } table, Choices: { } choices } => [Packs.Fill(call, table, choices)],
        { Table: { } table } => Draw(call, table, content.Quantity, content.IsNewcomer ? call.Crew.Select(member => member.ArchetypeId).ToList() : null),
        _ => [Offers.Of(call.World, content.Symbol, content.Quantity)],
    };

    private static IEnumerable<JsonObject> Draw(Call call, string table, int count, IReadOnlyCollection<int>? without) =>
        Enumerable.Range(0, count).Select(_ => LootTables.Draw(call, table, without));

    /// <summary>
    /// The query is lazy, and each pass makes new Listing objects.
    /// </summary>
    private static IEnumerable<Listing> Listings(Call call, StorePlan store) => store.Listings.Select(plan => new Listing(call, plan)).Where(listing => listing.IsOffered);
}
