using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// A stall that takes tokens in place of money. It stays for a season, then comes back with its shelves full. Tokens come from dilemmas and
/// contests, up to a limit each day.
/// </summary>
internal static class TokenShop
{
    public const string Pass = "season_shop_pass";

    private const string Root = "seasonal_event_shop_root";
    private const string Balance = "conquest_tokens_balance", Today = "conquest_tokens_earned_today", Reset = "daily_reset_at";

    private static readonly TimeSpan _day = TimeSpan.FromDays(1);

    public static void Refresh(Call call)
    {
        GoOn(call);
        call.Repeat(call.Player[Root], "is_active", Balance, Today);
    }

    /// <summary>Begins the next season when one is over, the next day of tokens, and puts what is due on the shelves.</summary>
    public static void GoOn(Call call)
    {
        var (shop, data) = (call.Player[Root], call.World["tokenshop"].AsObject());
        if (IsOver(call))
            Begin(call, shop, data);
        if (DateTimeOffset.FromUnixTimeSeconds((long)shop[Reset]!) <= call.Now)
        {
            call.Set(shop, Reset, DailyReset.Next(call.Now).ToUnixTimeSeconds());
            call.Set(shop, Today, 0);
        }
        if (shop["shop_items"].Objects().Any(item => item.Is("is_locked") && Unlocks(shop, item) <= call.Now))
            SetItems(call, shop, item => item["is_locked"] = Unlocks(shop, item) > call.Now);
    }

    public static void Buy(Call call, string symbol, int run)
    {
        GoOn(call);
        var shop = call.Player[Root];
        var item = shop["shop_items"].Objects().FirstOrDefault(each => each.Text("symbol") == symbol);
        if (item is null || shop.Int("run_id") != run)
            throw new GameError(400, "The stall doesn't have this any more");
        if (item.Is("is_locked") || item.Int("limit") > 0 && item.Int("available_amount") < 1)
            throw new GameError(400, "The stall doesn't sell this now");
        if (shop.Int(Balance) < item.Int("cost"))
            throw new GameError(400, "You don't have enough tokens");
        call.Set(shop, Balance, shop.Int(Balance) - item.Int("cost"));
        Grants.Answer(call, item["reward"]!.AsObject());
        SetItems(call, shop, each =>
        {
            if (each.Text("symbol") != symbol)
                return;
            each["purchased"] = each.Int("purchased") + 1;
            if (each.Int("limit") > 0)
                each["available_amount"] = each.Int("limit") - each.Int("purchased");
        });
    }

    /// <summary>Gives tokens for something done, as far as the day's limit goes, and tells how many.</summary>
    public static void Earn(Call call, int amount)
    {
        if (!Openings.IsOpen(call, "gf_seasonal_event_shop"))
            return;
        GoOn(call);
        var shop = call.Player[Root];
        var limit = shop.Int(shop.Is("event_pass_activated") ? "daily_limit_with_pass" : "daily_limit_without_pass");
        var given = Math.Clamp(limit - shop.Int(Today), 0, amount);
        if (given == 0)
            return;
        call.Set(shop, Today, shop.Int(Today) + given);
        call.Set(shop, Balance, shop.Int(Balance) + given);
        call.Ephemeral("conquest_tokens_rewards", new JsonObject { ["conquest_tokens_added"] = given });
    }

    /// <summary>When the stall moves on. The pass is good until then.</summary>
    public static DateTimeOffset End(Call call) => IsOver(call) ? NextBegin(call).AddDays(call.World["tokenshop"].Int("days")) : Date(call.Player[Root], "end_time");

    public static bool HasPass(Call call) => !IsOver(call) && call.Player[Root].Is("event_pass_activated");

    public static void OpenPass(Call call)
    {
        GoOn(call);
        call.Set(call.Player[Root], "event_pass_activated", true);
    }

    /// <summary>For developers, as are the next two.</summary>
    public static void SetTokens(Call call, int amount)
    {
        if (amount < 0)
            throw new DeveloperError(400, "Nobody can have less than nothing");
        GoOn(call);
        call.Set(call.Player[Root], Balance, amount);
    }

    public static void SetReset(Call call, int seconds)
    {
        GoOn(call);
        call.Set(call.Player[Root], Reset, call.Now.AddSeconds(seconds).ToUnixTimeSeconds());
    }

    public static void ForgetAnnouncement(Call call)
    {
        GoOn(call);
        call.Set(call.Player[Root], "announcement_seen", false);
    }

    private static bool IsOver(Call call) => !call.Player[Root].ContainsKey("run_id") || Date(call.Player[Root], "end_time") <= call.Now;

    /// <summary>Somebody in the middle of the game comes to a season that is under way.</summary>
    private static bool ComesLater(Call call) => !call.Player[Root].ContainsKey("run_id") && call.Player.IsVeteran;

    /// <summary>When the next season begins. One that is under way is a minute before the next thing is put on the shelf.</summary>
    private static DateTimeOffset NextBegin(Call call) => ComesLater(call) ? call.Now - TimeSpan.FromDays(5) + TimeSpan.FromMinutes(1) : call.Now;

    private static void Begin(Call call, JsonObject shop, JsonObject data)
    {
        var length = TimeSpan.FromDays(data.Int("days"));
        var (isUnderWay, begin) = (ComesLater(call), NextBegin(call));
        var values = new JsonObject
        {
            ["id"] = 9700, ["is_active"] = true, ["run_id"] = shop.Int("run_id", 0) + 1, ["title"] = data.Text("title"), ["season_title"] = data.Text("season_title"),
            ["start_time"] = Moment.Date(begin), ["end_time"] = Moment.Date(begin + length),
            ["daily_limit_without_pass"] = data.Int("daily_limit"), ["daily_limit_with_pass"] = data.Int("daily_limit_with_pass"),
            [Balance] = isUnderWay ? 130 : shop.Int(Balance, 0), [Today] = isUnderWay ? 60 : 0,
            ["event_pass_activated"] = false, ["announcement_seen"] = false,
            ["event_hub_icon"] = Records.Picture("rooms/market_stall"), ["announcement_background"] = Records.Picture("rooms/market_stall"),
            ["announcement_text"] = data.Text("announcement"), ["rules"] = data.Text("rules"),
            [Reset] = DailyReset.Next(call.Now).ToUnixTimeSeconds(), ["daily_limit_reset_period"] = (long)_day.TotalSeconds,
        };
        foreach (var (key, value) in values.ToList())
            call.Set(shop, key, value!.DeepClone());
        call.Set(shop, "shop_items", new JsonArray([.. data["items"].Objects().Select(item => Make(call, item, begin))]));
    }

    private static JsonObject Make(Call call, JsonObject item, DateTimeOffset begin)
    {
        var reward = Offers.Of(call.World, item.Text("gives"), item.Int("quantity"));
        return new()
        {
            ["symbol"] = item.Text("symbol"), ["reward"] = reward, ["name"] = reward.Text("name"), ["description"] = item.Text("description"),
            ["cost"] = item.Int("cost"), ["limit"] = item.Int("limit"), ["is_special"] = item.Is("special"), ["available_in_days"] = item.Int("day"),
            ["is_locked"] = begin + item.Int("day") * _day > call.Now, ["purchased"] = 0, ["available_amount"] = item.Int("limit"),
        };
    }

    /// <summary>Goods have no ids, so clients get all of them anew.</summary>
    private static void SetItems(Call call, JsonObject shop, Action<JsonObject> change)
    {
        var items = shop["shop_items"]!.DeepClone().AsArray();
        foreach (var item in items.Objects())
            change(item);
        call.Set(shop, "shop_items", items);
    }

    private static DateTimeOffset Unlocks(JsonObject shop, JsonObject item) => Date(shop, "start_time") + item.Int("available_in_days") * _day;

    private static DateTimeOffset Date(JsonObject shop, string key) => Moment.ReadDate(shop.Text(key));
}
