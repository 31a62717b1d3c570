/// <remarks>The starbase and the activities of the fleet.</remarks>
public static partial class AdminMessages
{
    public static void ClearStarbase(long fleetid, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("clear_starbase", success, error).Param("fleetid", fleetid).Send();

    public static void CompleteStarbaseRoom(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("complete_starbase_room", success, error).Send();

    public static void DonateToRoom(string quantity, string item, string room, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("donate_amount_to_room", success, error).Param("quantity", quantity).Param("item", item).Param("room", room).Send();

    public static void SetStarbaseRoomLevel(string roomSymbol, string level, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("set_starbase_room_level", success, error).Param("roomSymbol", roomSymbol).Param("level", level).Send();

    public static void SetFleetActivityContribution(string activitySymbol, int amount, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_activity_contribution", success, error).Param("symbol", activitySymbol).Param("amount", amount).Send();

    public static void SetFleetActivityClaims(string activitySymbol, int claims, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_activity_claims", success, error).Param("symbol", activitySymbol).Param("claims", claims).Send();

    public static void ResetFleetActivity(string activitySymbol, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_activity_reset", success, error).Param("symbol", activitySymbol).Send();
}
