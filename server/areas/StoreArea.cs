using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The stores: what they offer each player, the chances in it, and purchases.</summary>
internal static class StoreArea
{
    private const string Prisms = "premium_purchasable";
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
        var stores = call.World["stores"].Objects().Where(store => wanted?.Split(',').Contains(store.Text("symbol")) != false);
        call.Answer = new JsonObject { ["stores"] = new JsonArray([.. stores.Select(store => Describe(call, store))]) };
    }

    private static JsonObject Describe(Call call, JsonObject store)
    {
        var listings = Listings(call, store).ToList();
        return new()
        {
            ["symbol"] = store.Text("symbol"),
            ["listings"] = new JsonArray([.. listings.Select(listing => listing.Describe().Json)]),
            ["nextDeltaSeconds"] = listings.Select(listing => listing.SecondsRemain).Where(seconds => seconds > 0).DefaultIfEmpty(0).Min(),
        };
    }

    private static void ShowOdds(Call call)
    {
        var store = call.World.Find("stores", call.PathEnd) ?? throw new GameError(404, "There is no such shop");
        var odds = new JsonObject();
        foreach (var listing in Listings(call, store))
        {
            var tables = listing.Contents.Where(content => content.ContainsKey("table")).Select(content => LootTables.DescribeOdds(call, content.Text("table"))).ToList();
            if (tables.Count > 0)
                odds[listing.Symbol] = string.Join("\n\n", tables);
        }
        call.Ephemeral("drop_rates", odds);
    }

    private static void TellWhatHasCrew(Call call) => call.Ephemeral("results", new JsonObject(call.Texts("symbols[]").Distinct()
        .Select(symbol => KeyValuePair.Create(symbol, (JsonNode?)LootTables.Crew(call.World, symbol).Any()))));

    private static void TellCrew(Call call) => call.Ephemeral("potential_crews", new JsonArray([.. LootTables.Crew(call.World, call.Text("symbol"))
        .OrderByDescending(crew => crew.Int("max_rarity")).Select(crew => crew.Text("symbol")).Distinct()]));

    private static void Buy(Call call)
    {
        var listing = call.World["stores"].Objects().SelectMany(store => Listings(call, store)).FirstOrDefault(listing => listing.Symbol == call.Text("listing"));
        if (listing?.Price is not { } price)
            throw new GameError(400, "Nobody sells this");
        if (!listing.IsActive)
            throw new GameError(400, listing.Left == 0 ? "You have bought all that there is of it" : "It isn't on sale now");
        if (call.Flag("e"))
            listing.TakeCoupon();
        else
            Pay(call, price);
        listing.CountPurchase();
        if (listing.Contents.Any(content => content.ContainsKey("table")))
            call.Did("purchase_packs");
        Grants.Answer(call, [.. listing.Contents.SelectMany(content => Unpack(call, content)), .. Bonus(call, listing)]);
    }

    private static void Pay(Call call, JsonObject price)
    {
        if (price.Text("currency") != Prisms)
        {
            Wallet.Pay(call, price);
            return;
        }
        if (Wallet.Balance(call, Prisms) < price.Int("amount"))
            throw new GameError(400, "You don't have enough") { Code = TooFewPrisms };
        Wallet.Pay(call, price);
        // Whoever spends a lot may choose a legend in the end.
        if (SpendingsRecord.Of(call) is { } spendings)
            spendings.Spent = Math.Min(spendings.Needed, spendings.Spent + price.Int("amount"));
    }

    /// <summary>Those with a VIP level get more prisms for the same price.</summary>
    private static IEnumerable<JsonObject> Bonus(Call call, Listing listing)
    {
        var points = listing.Contents.Where(content => (string?)content["symbol"] == "vip").Sum(content => content.Int("quantity"));
        var bonus = points * Vip.Value(call.World, call.Player, "bonus_premium_purchasable") / 100;
        return bonus > 0 && listing.Contents.Any(content => (string?)content["symbol"] == Prisms) ? [Offers.Of(call.World, Prisms, bonus)] : [];
    }

    private static IEnumerable<JsonObject> Unpack(Call call, JsonObject content)
    {
        if (content["right"] is JsonObject right)
            return [right];
        if (content.ContainsKey("type"))
            return [content];
        var quantity = content.Int("quantity", 1);
        if (content.ContainsKey("choices"))
            return [Packs.Fill(call, content.Text("table"), content.Int("choices"))];
        if (content.ContainsKey("table"))
        {
            var aboard = content.Is("newcomer") ? call.Crew.Select(member => member.ArchetypeId).ToList() : null;
            return Enumerable.Range(0, quantity).Select(_ => LootTables.Draw(call, content.Text("table"), aboard));
        }
        return [Offers.Of(call.World, content.Text("symbol"), quantity)];
    }

    private static IEnumerable<Listing> Listings(Call call, JsonObject store) => store["listings"].Objects()
        .Select(data => new Listing(call, data)).Where(listing => listing.IsOffered);
}
