/// <remarks>The starbase and the activities of the fleet.</remarks>
public static partial class AdminMessages
{
    public static NetMsg.Builder ClearStarbase(long fleetid) => Get("clear_starbase").Param("fleetid", fleetid);

    public static NetMsg.Builder CompleteStarbaseRoom() => Get("complete_starbase_room");

    /// <summary>
    /// All three values are strings, the quantity too, so a wrong order compiles; it must be
    /// quantity, item, room.
    /// </summary>
    public static NetMsg.Builder DonateToRoom(string quantity, string item, string room) =>
        Get("donate_amount_to_room").Param("quantity", quantity).Param("item", item).Param("room", room);

    /// <summary>
    /// The key is "roomSymbol" in camel case, unlike "group_symbol" and other keys here; its
    /// spelling is part of the request. The level is text and isn't read as a number.
    /// </summary>
    public static NetMsg.Builder SetStarbaseRoomLevel(string roomSymbol, string level) =>
        Get("set_starbase_room_level").Param("roomSymbol", roomSymbol).Param("level", level);

    public static NetMsg.Builder SetFleetActivityContribution(string activitySymbol, int amount) =>
        Get("fleet_activity_contribution").Param("symbol", activitySymbol).Param("amount", amount);

    /// <summary>
    /// Differs from SetFleetActivityContribution in its action and in sending "claims" instead of
    /// "amount".
    /// </summary>
    public static NetMsg.Builder SetFleetActivityClaims(string activitySymbol, int claims) =>
        Get("fleet_activity_claims").Param("symbol", activitySymbol).Param("claims", claims);

    public static NetMsg.Builder ResetFleetActivity(string activitySymbol) => Get("fleet_activity_reset").Param("symbol", activitySymbol);
}
