using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The base that the player's fleet builds.</summary>
internal static class StarbaseArea
{
    public static void Map(Routes routes)
    {
        routes.Get("starbase/get", call => call.Repeat(call.Character, "starbase", "starbase_rooms"));
        routes.Post("starbase/contribute_to_room", call => Starbases.Give(call, ByType(call), call.Int("item"), call.Int("quantity")), "room", "item", "quantity");
        routes.Post("starbase/set_recommended", call => Starbases.Recommend(call, ById(call, "roomid"), call.Int("recommended") == 1), "recommended", "roomid");
        routes.Post("starbase/begin_upgrade", call => Starbases.Build(call, ByType(call)), "room");
        routes.Post("starbase/complete_upgrade", call => Starbases.Complete(call, ByType(call)), "room");
        routes.Post("starbase/purchase_donation_limit_reset", BuyReset);
        routes.Post("starbase/purchase_starbase_speedup", call => Starbases.SpeedUp(call, ById(call, "room_id")), "room_id", "name");
        routes.Post("starbase/refresh_timer", RefreshTimer);
        routes.Get("buff/buff_changed", Buffs.Show);
        routes.Every(TimeSpan.FromMinutes(1), "starbase", Starbases.GoOn);

        routes.Get("admin/clear_starbase", Clear, "fleetid");
        routes.Get("admin/complete_starbase_room", CompleteAll);
        routes.Get("admin/donate_amount_to_room", Donate, "quantity", "item", "room");
        routes.Get("admin/set_starbase_room_level", SetLevel, "roomSymbol", "level");
    }

    private static void BuyReset(Call call)
    {
        Wallet.Pay(call, Starbases.Station(call)["donation_reset_cost"]!.AsObject());
        Starbases.RenewGifts(call);
    }

    private static void RefreshTimer(Call call)
    {
        if (call.Character["next_starbase_donation_reset"] is not { } reset || Moment.Read(reset) <= call.Now)
            Starbases.RenewGifts(call);
    }

    private static void Clear(Call call)
    {
        if (call.Text("fleetid") != $"{call.Player.FleetId}")
            throw new GameError(400, "This is not your fleet");
        Starbases.Clear(call);
    }

    private static void CompleteAll(Call call)
    {
        foreach (var room in call.Character["starbase_rooms"].Objects().Where(room => room.Is("locked")).ToList())
            Starbases.Rise(call, room, room.Int("level") + 1);
    }

    /// <summary>Items are counted from 0, as the room names them.</summary>
    private static void Donate(Call call)
    {
        var room = Find(call, "symbol", call.Text("room"));
        var item = Starbases.Costs(room).ElementAtOrDefault(call.Int("item")) ?? throw new GameError(400, "The room doesn't need this any more");
        Starbases.Put(call, room, item.Text("item_symbol"), call.Int("quantity"));
    }

    private static void SetLevel(Call call) => Starbases.Rise(call, Find(call, "symbol", call.Text("roomSymbol")), call.Int("level") is >= 0 and var level ? level : Starbases.MostLevels);

    private static JsonObject ByType(Call call) => Find(call, "room_type_id", call.Int("room"));

    private static JsonObject ById(Call call, string parameter) => Find(call, "id", call.Int(parameter));

    private static JsonObject Find(Call call, string key, JsonNode value) =>
        call.Character["starbase_rooms"].Objects().FirstOrDefault(room => JsonNode.DeepEquals(room[key], value)) ?? throw new GameError(400, "There is no such room");
}
