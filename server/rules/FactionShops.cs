using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What the factions sell. Each place of a shelf has goods that take turns: the next of them come when the shop's hours are over, or
/// earlier when the player asks. How much of each the player has bought counts until new goods come by themselves or for a price.
/// </summary>
internal static class FactionShops
{
    private const string State = "faction_shops";
    private const string Prefix = "faction_layout_";

    // Where goods never change by themselves, there is more of them the next day.
    private const int HoursOfADay = 24;

    public static string LayoutOf(string faction) => Prefix + faction;

    public static JsonObject Find(Call call, string layout) =>
        call.World["factionshops"].Objects().FirstOrDefault(shop => LayoutOf(shop.Text("faction")) == layout) ?? throw new GameError(400, "There is no such shop");

    /// <summary>Whether the player has bought anything since goods last changed.</summary>
    public static bool HasBought(PlayerState player) => player.Hidden[State]?.AsObject().Any(shop => ShopState.Read(shop.Value!).Bought.Count > 0) == true;

    /// <summary>The shelves as they stand now. Goods whose time is over make room for others first.</summary>
    public static JsonObject Describe(Call call, JsonObject shop)
    {
        var state = Read(call, shop);
        var layout = new JsonObject
        {
            ["symbol"] = LayoutOf(shop.Text("faction")),
            ["refreshable"] = !shop.Is("is_still"),
            ["grids"] = new JsonArray([.. Goods(shop, state).Where(place => !place.Good.Is("gift") || IsSeen(call, state, place.Good.Text("symbol"))).Select(place => Tile(call, shop, state, place))]),
        };
        if (shop.ContainsKey("hours"))
            layout["refresh_guards"] = new JsonArray(new JsonObject { ["offer"] = new JsonObject { ["cost"] = shop["refresh"]!.DeepClone(), ["seconds_remain"] = Moment.CountDown(state.Until) } });
        return layout;
    }

    /// <summary>Brings other goods before their time, for the shop's price if it has one.</summary>
    public static void Refresh(Call call, JsonObject shop)
    {
        if (shop.Is("is_still"))
            throw new GameError(400, "These goods never change");
        var before = Kept(call, shop)?.Turn;
        var state = Read(call, shop);
        // The time was over, and others have come for nothing.
        if (before is not null && state.Turn != before)
            return;
        if (shop["refresh"] is JsonObject price)
        {
            Wallet.Pay(call, price);
            Write(call, shop, Begin(call, shop, state.Turn + 1));
            return;
        }
        Write(call, shop, state with { Turn = state.Turn + 1 });
    }

    /// <param name="key">What the player has seen in this place.</param>
    public static void Buy(Call call, JsonObject shop, string symbol, string key)
    {
        var state = Read(call, shop);
        if (Goods(shop, state).FirstOrDefault(place => place.Good.Text("symbol") == symbol).Good is not { } good || good.Text("item") != key)
            throw new GameError(400, "Other goods have come meanwhile");
        if (WhyLocked(call, shop, good) is { } reason)
            throw new GameError(400, reason);
        if (Left(state, good) == 0)
            throw new GameError(400, "This is sold out");
        if (EndOf(shop, state, good) is { } end && end <= call.Now)
            throw new GameError(400, "This offer is over");
        Wallet.Pay(call, good["cost"]!.AsObject());
        state.Bought[symbol] = state.Bought.GetValueOrDefault(symbol) + 1;
        Write(call, shop, state);
        Grants.Answer(call, Reward(call, good));
    }

    /// <summary>What lies there for those to whom it is given.</summary>
    public static IEnumerable<JsonObject> Gifts(JsonObject shop) => shop["shelves"].Objects().SelectMany(place => place["goods"].Objects()).Where(good => good.Is("gift"));

    /// <summary>Gives what the player has a right to, and uses the right up.</summary>
    public static void Redeem(Call call, string symbol)
    {
        var (shop, good) = call.World["factionshops"].Objects().SelectMany(Gifts, (shop, good) => (shop, good)).FirstOrDefault(each => each.good.Text("symbol") == symbol);
        var right = call.Rights.Granted.FirstOrDefault(right => Rights.IsGift(right, symbol));
        if (good is null || right is null)
            throw new GameError(400, "There is no gift waiting");
        call.Rights.Claim(right);
        var state = Read(call, shop);
        state.Bought[symbol] = 1;
        Write(call, shop, state);
        Grants.Answer(call, Reward(call, good));
    }

    private static JsonObject Tile(Call call, JsonObject shop, ShopState state, (string Size, JsonObject Good) place)
    {
        var (size, good) = place;
        var reward = Reward(call, good);
        reward["hash_key"] = good.Text("item");
        var offer = new JsonObject { ["game_item"] = reward, ["purchase_avail"] = Left(state, good) };
        if (good["limit"] is { } limit)
            offer["purchase_limit"] = limit.DeepClone();
        if (EndOf(shop, state, good) is { } end)
            offer["seconds_remain"] = Moment.CountDown(end);
        var content = new JsonObject { ["symbol"] = good.Text("symbol"), ["type"] = "offer", ["info"] = "", ["count"] = good.Int("count"), ["offer"] = offer };
        // There is no room for more than the name.
        if (size == "1x1")
            content["title"] = reward.Text("name");
        if (good["cost"] is { } cost)
            (offer["cost"], content["cost"]) = (cost.DeepClone(), cost.DeepClone());
        if (WhyLocked(call, shop, good) is { } reason)
        {
            content["locked"] = true;
            content["lock_prereq"] = new JsonObject { ["fail_msg"] = call.Translate(reason) };
        }
        return new()
        {
            ["format"] = "StoreTile_" + size,
            ["primary_click_action"] = new JsonObject { ["action"] = "purchase" },
            ["primary_content"] = new JsonArray(content),
        };
    }

    private static JsonObject Reward(Call call, JsonObject good) => Offers.Of(call.World, good.Text("item"), good.Int("count"));

    private static IEnumerable<(string Size, JsonObject Good)> Goods(JsonObject shop, ShopState state)
    {
        foreach (var place in shop["shelves"].Objects())
        {
            var goods = place["goods"].Objects().ToList();
            yield return (place.Text("size"), goods[state.Turn % goods.Count]);
        }
    }

    /// <summary>-1 for as many as the player wants.</summary>
    private static int Left(ShopState state, JsonObject good) => good.Is("gift") ? 0
        : good["limit"] is { } limit ? Math.Max(0, (int)limit - state.Bought.GetValueOrDefault(good.Text("symbol")))
        : -1;

    private static string? WhyLocked(Call call, JsonObject shop, JsonObject good)
    {
        var faction = FactionRecord.Find(call, call.World.Find("factions", shop.Text("faction"))!.Int("id"))!;
        return !faction.IsDiscovered ? "Pay them a visit first"
            : faction.Reputation < good.Int("locked_below", 0) ? good.Text("requirement")
            : null;
    }

    private static DateTimeOffset? EndOf(JsonObject shop, ShopState state, JsonObject good) => good["minutes"] is { } minutes
        ? state.Until.AddHours(-shop.Int("hours")).AddMinutes((int)minutes)
        : null;

    /// <summary>A gift lies there until it is taken, and its empty place until other goods come.</summary>
    private static bool IsSeen(Call call, ShopState state, string gift) =>
        state.Bought.ContainsKey(gift) || call.Rights.Granted.Any(right => Rights.IsGift(right, gift));

    private static ShopState? Kept(Call call, JsonObject shop) => call.Player.Hidden[State]?[shop.Text("faction")] is { } kept ? ShopState.Read(kept) : null;

    /// <summary>What is kept of a shop, which begins anew when its time is over.</summary>
    private static ShopState Read(Call call, JsonObject shop)
    {
        var kept = Kept(call, shop);
        if (kept?.Until > call.Now)
            return kept;
        var state = Begin(call, shop, kept is null ? 0 : kept.Turn + 1);
        // A captain in the middle of the game has been here today.
        if (kept is null && call.Player.IsVeteran)
        {
            foreach (var good in shop["shelves"].Objects().SelectMany(place => place["goods"].Objects()).Where(good => good.ContainsKey("bought_before")))
                state.Bought[good.Text("symbol")] = good.Int("bought_before");
        }
        Write(call, shop, state);
        return state;
    }

    private static ShopState Begin(Call call, JsonObject shop, int turn) => new(turn, call.Now.AddHours(shop.Int("hours", HoursOfADay)));

    private static void Write(Call call, JsonObject shop, ShopState state) => call.Remember(State, shop.Text("faction"), state.Write());
}
