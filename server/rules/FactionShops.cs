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

    public static string LayoutOf(string faction) => Prefix + faction;

    public static ShopPlan Find(Call call, string layout) =>
        ShopPlan.All(call.World).FirstOrDefault(shop => shop.Layout == layout) ?? throw new GameError(400, "There is no such shop");

    /// <summary>Whether the player has bought anything since goods last changed.</summary>
    public static bool HasBought(PlayerState player) => player.Hidden[State]?.AsObject().Any(shop => ShopState.Read(shop.Value!).Bought.Count > 0) == true;

    /// <summary>The shelves as they stand now. Goods whose time is over make room for others first.</summary>
    public static StoreLayoutRecord Describe(Call call, ShopPlan shop)
    {
        var state = Read(call, shop);
        var tiles = Goods(shop, state).Where(place => !place.Good.IsGift || IsSeen(call, state, place.Good.Symbol)).Select(place => Tile(call, shop, state, place));
        var layout = new StoreLayoutRecord(shop.Layout, !shop.IsStill, tiles);
        if (shop.Changes)
            layout.ChangeAt(state.Until, shop.ChangePrice!);
        return layout;
    }

    /// <summary>Brings other goods before their time, for the shop's price if it has one.</summary>
    public static void Refresh(Call call, ShopPlan shop)
    {
        if (shop.IsStill)
            throw new GameError(400, "These goods never change");
        var before = Kept(call, shop)?.Turn;
        var state = Read(call, shop);
        // The time was over, and others have come for nothing.
        if (before is not null && state.Turn != before)
            return;
        if (shop.ChangePrice is { } price)
        {
            Wallet.Pay(call, price);
            Write(call, shop, Begin(call, shop, state.Turn + 1));
            return;
        }
        Write(call, shop, state with { Turn = state.Turn + 1 });
    }

    /// <param name="key">What the player has seen in this place.</param>
    public static void Buy(Call call, ShopPlan shop, string symbol, string key)
    {
        var state = Read(call, shop);
        if (Goods(shop, state).FirstOrDefault(place => place.Good.Symbol == symbol).Good is not { } good || good.Item != key)
            throw new GameError(400, "Other goods have come meanwhile");
        if (WhyLocked(call, shop, good) is { } reason)
            throw new GameError(400, reason);
        if (Left(state, good) == 0)
            throw new GameError(400, "This is sold out");
        if (EndOf(shop, state, good) is { } end && end <= call.Now)
            throw new GameError(400, "This offer is over");
        Wallet.Pay(call, good.Price!);
        state.Bought[symbol] = state.Bought.GetValueOrDefault(symbol) + 1;
        Write(call, shop, state);
        Grants.Answer(call, Reward(call, good));
    }

    /// <summary>Gives what the player has a right to, and uses the right up.</summary>
    public static void Redeem(Call call, string symbol)
    {
        var (shop, good) = ShopPlan.All(call.World).SelectMany(shop => shop.Gifts, (shop, good) => (shop, good)).FirstOrDefault(each => each.good.Symbol == symbol);
        var right = call.Rights.Granted.FirstOrDefault(right => Rights.IsGift(right, symbol));
        if (good is null || right is null)
            throw new GameError(400, "There is no gift waiting");
        call.Rights.Claim(right);
        var state = Read(call, shop);
        state.Bought[symbol] = 1;
        Write(call, shop, state);
        Grants.Answer(call, Reward(call, good));
    }

    private static StoreTileRecord Tile(Call call, ShopPlan shop, ShopState state, (string Size, ShopGood Good) place)
    {
        var (size, good) = place;
        var reward = new RewardRecord(Reward(call, good)) { Seen = good.Item };
        var sold = new StoreGoodRecord(good.Symbol, reward, good.Count, Left(state, good));
        if (good.Limit is { } limit)
            sold.Limit = limit;
        if (EndOf(shop, state, good) is { } end)
            sold.End = end;
        // There is no room for more than the name.
        if (size == "1x1")
            sold.Title = (string)reward.Name!;
        if (good.Price is { } price)
            sold.Price = price;
        if (WhyLocked(call, shop, good) is { } reason)
            sold.Lock = call.Translate(reason);
        return new("StoreTile_" + size, sold);
    }

    private static JsonObject Reward(Call call, ShopGood good) => Offers.Of(call.World, good.Item, good.Count);

    private static IEnumerable<(string Size, ShopGood Good)> Goods(ShopPlan shop, ShopState state) =>
        shop.Shelves.Select(place => (place.Size, place.Goods[state.Turn % place.Goods.Count]));

    /// <summary>-1 for as many as the player wants.</summary>
    private static int Left(ShopState state, ShopGood good) => good.IsGift ? 0
        : good.Limit is { } limit ? Math.Max(0, limit - state.Bought.GetValueOrDefault(good.Symbol))
        : -1;

    private static string? WhyLocked(Call call, ShopPlan shop, ShopGood good)
    {
        var faction = FactionRecord.Find(call, FactionRecord.IdOf(call.World, shop.Faction)!.Value)!;
        return !faction.IsDiscovered ? "Pay them a visit first"
            : faction.Reputation < good.Reputation ? good.Requirement
            : null;
    }

    private static DateTimeOffset? EndOf(ShopPlan shop, ShopState state, ShopGood good) => good.Minutes is { } minutes
        ? state.Until.AddHours(-shop.Hours).AddMinutes(minutes)
        : null;

    /// <summary>A gift lies there until it is taken, and its empty place until other goods come.</summary>
    private static bool IsSeen(Call call, ShopState state, string gift) =>
        state.Bought.ContainsKey(gift) || call.Rights.Granted.Any(right => Rights.IsGift(right, gift));

    private static ShopState? Kept(Call call, ShopPlan shop) => call.Player.Hidden[State]?[shop.Faction] is { } kept ? ShopState.Read(kept) : null;

    /// <summary>What is kept of a shop, which begins anew when its time is over.</summary>
    private static ShopState Read(Call call, ShopPlan shop)
    {
        var kept = Kept(call, shop);
        if (kept?.Until > call.Now)
            return kept;
        var state = Begin(call, shop, kept is null ? 0 : kept.Turn + 1);
        // A captain in the middle of the game has been here today.
        if (kept is null && call.Player.IsVeteran)
        {
            foreach (var good in shop.Goods.Where(good => good.BoughtBefore > 0))
                state.Bought[good.Symbol] = good.BoughtBefore;
        }
        Write(call, shop, state);
        return state;
    }

    private static ShopState Begin(Call call, ShopPlan shop, int turn) => new(turn, call.Now.AddHours(shop.Hours));

    private static void Write(Call call, ShopPlan shop, ShopState state) => call.Remember(State, shop.Faction, state.Write());
}
