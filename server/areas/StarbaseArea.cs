using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The base that the player's fleet builds. The other members are as busy as the player.</summary>
internal static class StarbaseArea
{
    private const int ResetHours = 24;

    public static void Map(Routes routes)
    {
        routes.Get("starbase/get", call => call.Repeat(call.Character, "starbase", "starbase_rooms"));
        routes.Post("starbase/contribute_to_room", Donate, "room", "item", "quantity");
        routes.Post("starbase/set_recommended", call => call.Set(ById(call, "roomid"), "recommended", call.Int("recommended") == 1), "recommended", "roomid");
        routes.Post("starbase/begin_upgrade", BeginUpgrade, "room");
        routes.Post("starbase/complete_upgrade", CompleteUpgrade, "room");
        routes.Post("starbase/purchase_donation_limit_reset", BuyReset);
        routes.Post("starbase/purchase_starbase_speedup", BuySpeedUp, "room_id", "name");
        routes.Post("starbase/refresh_timer", call => RenewDonations(call, onlyWhenDue: true));
        routes.Get("buff/buff_changed", Buffs.Show);
    }

    private static void Donate(Call call)
    {
        var (room, starbase, quantity) = (ByType(call), Starbase(call), call.Int("quantity"));
        var item = call.Character["items"].Objects().FirstOrDefault(i => i.Int("archetype_id") == call.Int("item"));
        var cost = Costs(room).FirstOrDefault(c => c.Text("item_symbol") == item?.Text("symbol"));
        if (item is null || quantity < 1 || item.Int("quantity") < quantity)
            throw new GameError(400, "You don't have so many");
        if (cost is null)
            throw new GameError(400, "The room doesn't need this");
        if (starbase.Int("donations_today") + quantity > starbase.Int("donation_limit"))
            throw new GameError(400, "You have given enough for today");

        call.Set(item, "quantity", item.Int("quantity") - quantity);
        cost["points"] = Math.Min(cost.Int("quantity"), cost.Int("points") + quantity);
        call.Set(room, "upgrades", room["upgrades"]!.DeepClone());
        call.Set(starbase, "donations_today", starbase.Int("donations_today") + quantity);
    }

    private static void BeginUpgrade(Call call)
    {
        var room = ByType(call);
        if (room.Int("level") >= room.Int("max_level") || Costs(room).Any(cost => cost.Int("points") < cost.Int("quantity")))
            throw new GameError(400, "The room isn't ready");
        if (call.Character["starbase_rooms"].Objects().Any(r => r.Is("locked")))
            throw new GameError(400, "Another room is being built");
        call.Set(room, "locked", true);
        call.Set(room, "upgrade_finish_in", Moment.CountDown(call.Now.AddSeconds(Next(room).Int("time_to_upgrade"))));
    }

    private static void CompleteUpgrade(Call call)
    {
        var room = ByType(call);
        if (room["upgrade_finish_in"] is not { } finish || Moment.Read(finish) > call.Now)
            throw new GameError(400, "The room isn't finished");
        call.Set(room, "level", room.Int("level") + 1);
        call.Set(room, "locked", false);
        call.Set(room, "upgrade_finish_in", null);
    }

    private static void BuyReset(Call call)
    {
        Wallet.Pay(call, Starbase(call)["donation_reset_cost"]!.AsObject());
        RenewDonations(call, onlyWhenDue: false);
    }

    private static void BuySpeedUp(Call call)
    {
        var (room, starbase) = (ById(call, "room_id"), Starbase(call));
        if (room["upgrade_finish_in"] is not { } finish)
            throw new GameError(400, "Nothing is being built here");
        Wallet.Pay(call, "premium_purchasable", starbase.Int("acceleration_cost"));
        call.Set(room, "upgrade_finish_in", Moment.CountDown(Moment.Read(finish).AddSeconds(-starbase.Int("acceleration_rate"))));
    }

    private static void RenewDonations(Call call, bool onlyWhenDue)
    {
        if (onlyWhenDue && call.Character["next_starbase_donation_reset"] is { } reset && Moment.Read(reset) > call.Now)
            return;
        call.Set(Starbase(call), "donations_today", 0);
        call.Set(call.Character, "next_starbase_donation_reset", Moment.CountDown(call.Now.AddHours(ResetHours)));
    }

    private static JsonObject Starbase(Call call) =>
        call.Character["starbase"]?.AsArray().FirstOrDefault()?.AsObject() ?? throw new GameError(400, "You are in no fleet");

    private static JsonObject ByType(Call call) => Find(call, "room_type_id", call.Int("room"));

    private static JsonObject ById(Call call, string parameter) => Find(call, "id", call.Int(parameter));

    private static JsonObject Find(Call call, string key, int value) =>
        call.Character["starbase_rooms"].Objects().FirstOrDefault(r => r.Int(key) == value)
        ?? throw new GameError(400, "There is no such room");

    private static JsonObject Next(JsonObject room) => room["upgrades"]!.AsArray()[room.Int("level") + 1]!.AsObject();

    private static IEnumerable<JsonObject> Costs(JsonObject room) =>
        room.Int("level") >= room.Int("max_level") ? [] : Next(room)["cost"].Objects();
}
