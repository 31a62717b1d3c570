/*
 * Serves the fleet's starbase: gifts to rooms, upgrades, speedups and the admin shortcuts.
 * Handlers find the room first, by type, id or symbol depending on what the request sends, and
 * then hand it to Starbases, where the rules are. A task that runs each minute calls
 * Starbases.GoOn without any request from the client.
 */
namespace LocalServer.Areas;

/// <summary>The base that the player's fleet builds.</summary>
internal static class StarbaseArea
{
    public static void Map(Routes routes)
    {
        routes.Get("starbase/get", StarbaseRecord.Repeat);
        routes.Post("starbase/contribute_to_room", call => Starbases.Give(call, ByType(call), call.Int("item"), call.Int("quantity")), "room", "item", "quantity");
        // Only 1 sets the recommendation, and any other number clears it.
        routes.Post("starbase/set_recommended", call => Starbases.Recommend(call, ById(call, "roomid"), call.Int("recommended") == 1), "recommended", "roomid");
        routes.Post("starbase/begin_upgrade", call => Starbases.Build(call, ByType(call)), "room");
        routes.Post("starbase/complete_upgrade", call => Starbases.Complete(call, ByType(call)), "room");
        routes.Post("starbase/purchase_donation_limit_reset", BuyReset);
        routes.Post("starbase/purchase_starbase_speedup", call => Starbases.SpeedUp(call, ById(call, "room_id")), "room_id", "name");
        routes.Post("starbase/refresh_timer", Starbases.RenewGiftsInTime);
        routes.Get("buff/buff_changed", Buffs.Show);
        routes.Every(TimeSpan.FromMinutes(1), "starbase", Starbases.GoOn);

        routes.Get("admin/clear_starbase", Clear, "fleetid");
        routes.Get("admin/complete_starbase_room", CompleteAll);
        routes.Get("admin/donate_amount_to_room", Donate, "quantity", "item", "room");
        routes.Get("admin/set_starbase_room_level", SetLevel, "roomSymbol", "level");
    }

    /// <summary>
    /// Renews the gifts first if their time has come. Only if some are still counted after that
    /// does the player pay and have them renewed early.
    /// </summary>
    private static void BuyReset(Call call)
    {
        Starbases.RenewGiftsInTime(call);
        // The time was over, and the player may give again for nothing.
        if (StarbaseRecord.Of(call) is not { Gifts: > 0 } station)
            return;
        Wallet.Pay(call, station.GiftsPrice);
        Starbases.RenewGifts(call);
    }

    private static void Clear(Call call)
    {
        // The id must be that of the caller's own fleet, so naming another one clears nothing.
        if (call.Text("fleetid") != $"{call.Player.FleetId}")
            throw new GameError(400, "This is not your fleet");
        Starbases.Clear(call);
    }

    private static void CompleteAll(Call call)
    {
        // The list is complete before the first Rise, so changes to IsBuilding can't disturb the
        // loop. A room at level 3 that is being built goes to 4.
        foreach (var room in StarbaseRoomRecord.Of(call).Where(room => room.IsBuilding).ToList())
            Starbases.Rise(call, room, room.Level + 1);
    }

    /// <summary>Items are counted from 0, as the room names them.</summary>
    private static void Donate(Call call)
    {
        var room = BySymbol(call, "room");
        // An index outside the list, also a negative one, gives null and is refused.
        var item = room.Costs.ElementAtOrDefault(call.Int("item")) ?? throw new GameError(400, "The room doesn't need this any more");
        room.Put(item.Item, call.Int("quantity"));
    }

    /// <summary>
    /// A negative level means the highest: -1 gives MostLevels, while 0 is taken as it is.
    /// </summary>
    private static void SetLevel(Call call) => Starbases.Rise(call, BySymbol(call, "roomSymbol"), call.Int("level") is >= 0 and var level ? level : Starbases.MostLevels);

    private static StarbaseRoomRecord ByType(Call call) => Find(call, room => room.Type == call.Int("room"));

    private static StarbaseRoomRecord ById(Call call, string parameter) => Find(call, room => room.Id == call.Int(parameter));

    private static StarbaseRoomRecord BySymbol(Call call, string parameter) => Find(call, room => room.Symbol == call.Text(parameter));

    /// <summary>
    /// The three lookups above differ only in their condition and share this refusal, so handlers
    /// never get null.
    /// </summary>
    private static StarbaseRoomRecord Find(Call call, Func<StarbaseRoomRecord, bool> isWanted) =>
        StarbaseRoomRecord.Of(call).FirstOrDefault(isWanted) ?? throw new GameError(400, "There is no such room");
}
