/*
 * Answers a client that wants parts of its state again, without changing them. Nearly all of it
 * goes through Show, which takes one record, of the account, the character or the player, and
 * sends the named fields as they stand now. A few paths exist just to be answered, and do nothing
 * or give an empty list.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The requests with which a client asks again for what has changed.</summary>
internal static class RefreshArea
{
    /// <summary>
    /// These keys are looked up in the character and those of _wallet in the account. A key moved
    /// to the other list would silently vanish from the reply if its new record lacks it.
    /// </summary>
    private static readonly string[] _inventory = ["items", "crew"];
    private static readonly string[] _wallet = ["money", "premium_purchasable", "premium_earnable", "honor"];

    public static void Map(Routes routes)
    {
        routes.Get("player/resync_inventory", call =>
        {
            Show(call, call.Account, _wallet);
            Show(call, call.Character, _inventory);
        });
        routes.Get("fleet/refresh", call => Show(call, call.Account, "fleet", "squad"));
        routes.Get("location/players/*", call => Show(call, call.Account, "locationInfo"));
        routes.Get("adaptive_offers/get_offer", call => Show(call, call.Account, "adaptive_offer"));
        routes.Get("character/update_crew_limit_data", call => Show(call, call.Character, "crew_limit", "next_crew_limit_increase_cost", "can_purchase_crew_limit_increase"));
        routes.Get("continuum/containers", call => Show(call, call.Character, "continuum_containers"));
        routes.Get("mission/continuum_mission_info", call => Show(call, call.Character, "continuum_progress"));
        // The bosses' fields lie one level deeper, in a root of their own, so that node is passed
        // as the record.
        routes.Get("fleet_boss_battles/refresh", call => Show(call, call.Player["fleet_boss_battles_root"], "env", "statuses", "groups"), "desc_id");
        routes.Get("item/refresh_relikit", call => Show(call, call.Character, "items"), "crew", "archetype");
        // Friends, mail and seasons have no one here yet to bring news of.
        foreach (var path in new[] { "mailbox/mail_count", "mailbox/fleet_invite_count", "friend", "seasonal_event_shop/refresh", "pinned_crew/refresh" })
            routes.Get(path, _ => { });
        // The reply is replaced by a list that is there but empty, so a reader finds the key.
        routes.Get("friend/online_friends", call => call.Answer = new JsonObject { ["onlineFriendsList"] = new JsonArray() }, "interval");
        routes.Get("season/refresh", _ => { }, "id");
        routes.Get("objective_event/refresh", _ => { }, "id");
    }

    /// <summary>
    /// Each field is shown under the record it belongs to, and the value is read at the time of the
    /// call.
    /// </summary>
    private static void Show(Call call, JsonObject record, params IEnumerable<string> keys)
    {
        // Keys that the record lacks are left out without an error; a key that is there with null
        // is still shown.
        foreach (var key in keys.Where(record.ContainsKey))
            call.Show(record, key, record[key]);
    }
}
