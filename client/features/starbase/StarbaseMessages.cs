/*
 * Builds the requests about the starbase and its bonuses. Nothing goes out from here: callers get
 * a builder and send it with SendAsync or Send. Status and UpdateBuffs use Get, the others Post.
 */
namespace Assets.Kelm.Scripts.UI.Messages;

/// <summary>What the player does in the fleet's starbase.</summary>
public static class StarbaseMessages
{
    public static NetMsg.Builder Status() => NetMsg.Get("starbase/get");

    /// <summary>
    /// The room goes by its roomTypeId here and in StartUpgrade and CompleteUpgrade, not by its id.
    /// </summary>
    public static NetMsg.Builder Donate(int roomTypeId, int itemArchetypeId, int quantity) =>
        NetMsg.Post("starbase/contribute_to_room").Param("room", roomTypeId).Param("item", itemArchetypeId).Param("quantity", quantity);

    /// <summary>
    /// Takes the room's id, as PurchaseSpeedUp does; recommended is 1 to set the mark and 0 to
    /// remove it.
    /// </summary>
    public static NetMsg.Builder SetRecommended(int recommended, int roomId) =>
        NetMsg.Post("starbase/set_recommended").Param("recommended", recommended).Param("roomid", roomId);

    public static NetMsg.Builder StartUpgrade(int roomTypeId) => NetMsg.Post("starbase/begin_upgrade").Param("room", roomTypeId);

    public static NetMsg.Builder CompleteUpgrade(int roomTypeId) => NetMsg.Post("starbase/complete_upgrade").Param("room", roomTypeId);

    public static NetMsg.Builder PurchaseDonationLimitReset() => NetMsg.Post("starbase/purchase_donation_limit_reset");

    public static NetMsg.Builder PurchaseSpeedUp(int roomId, string roomName) =>
        NetMsg.Post("starbase/purchase_starbase_speedup").Param("room_id", roomId).Param("name", roomName);

    public static NetMsg.Builder RefreshTimer() => NetMsg.Post("starbase/refresh_timer");
}

public static class BuffMessages
{
    public static NetMsg.Builder UpdateBuffs() => NetMsg.Get("buff/buff_changed");
}
