/*
 * Shows the factions' shops and sells what they offer. FactionShops finds, refreshes and describes
 * a shop, and the handlers send the layout to the client. Buy takes the offer's id apart and
 * decides between the event store, redeeming and an ordinary purchase.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The factions' shops.</summary>
internal static class FactionShopArea
{
    // How long what the client knows of all shops holds, even where nothing changes.
    private static readonly TimeSpan _longest = TimeSpan.FromHours(1);

    public static void Map(Routes routes)
    {
        routes.Post("faction/store_layout/", call => FactionShops.Describe(call, FactionShops.Find(call, call.Text("id"))).Tell(call), "id", "time");
        routes.Post("faction/refresh_store_layout/", Refresh, "id", "time");
        routes.Get("faction/all_store_layouts/", All, "time");
        routes.Post("faction/buy_store_offer/", Buy, "id", "layout", "e", "time");
        routes.Post("commerce/e_buy_cur_bundle", call => FactionShops.Redeem(call, call.Text("id")), "id");
        routes.OnDeed(FactionGifts.Hear);
    }

    private static void Refresh(Call call)
    {
        var shop = FactionShops.Find(call, call.Text("id"));
        // Refreshed before it is described, so the client gets the new layout.
        FactionShops.Refresh(call, shop);
        FactionShops.Describe(call, shop).Tell(call);
    }

    private static void All(Call call)
    {
        var layouts = ShopPlan.All(call.World).Select(shop => FactionShops.Describe(call, shop)).ToList();
        var ends = layouts.Select(layout => layout.End).OfType<DateTimeOffset>();
        // The earliest end of any layout counts, or one hour if that comes sooner: ends in 20 and
        // 90 minutes give 20. The added hour also keeps Min from failing when no layout has an
        // end.
        call.Ephemeral("reset_at", Moment.CountDown(ends.Append(call.Now + _longest).Min()));
        call.Ephemeral("layouts", new JsonArray([.. layouts.Select(layout => layout.Json)]));
    }

    /// <summary>The id names the offer and, behind a colon, what the player has seen there.</summary>
    private static void Buy(Call call)
    {
        // Exactly two parts are needed, so an id with no colon or with two is refused.
        if (call.Text("id").Split(':') is not [var symbol, var key])
            throw new GameError(400, "There is no such offer");
        // The layout may name an event store instead of a faction's shop, so that is settled
        // before a shop is looked up.
        if (EventStore.Has(call.Text("layout")))
        {
            EventStore.Buy(call, call.Text("layout"), symbol);
            return;
        }
        var shop = FactionShops.Find(call, call.Text("layout"));
        // Redeeming needs only the symbol. The key counts for the ordinary purchase alone.
        if (call.Flag("e"))
            FactionShops.Redeem(call, symbol);
        else
            FactionShops.Buy(call, shop, symbol, key);
    }
}
