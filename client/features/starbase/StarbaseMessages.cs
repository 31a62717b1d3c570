namespace Assets.Kelm.Scripts.UI.Messages;

/// <summary>What the player does in the fleet's starbase.</summary>
public static class StarbaseMessages
{
    public static void Status(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) => NetMsg.Get("starbase/get", success, error);

    public static void Donate(int roomTypeId, int itemArchetypeId, int quantity, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("starbase/contribute_to_room").Param("room", roomTypeId).Param("item", itemArchetypeId).Param("quantity", quantity)
            .OnSuccess(success).OnError(error).Send();

    public static void SetRecommended(int recommended, int roomId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("starbase/set_recommended").Param("recommended", recommended).Param("roomid", roomId).OnSuccess(success).OnError(error).Send();

    public static void StartUpgrade(int roomTypeId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("starbase/begin_upgrade").Param("room", roomTypeId).OnSuccess(success).OnError(error).Send();

    public static void CompleteUpgrade(int roomTypeId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("starbase/complete_upgrade").Param("room", roomTypeId).OnSuccess(success).OnError(error).Send();

    public static void PurchaseDonationLimitReset(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("starbase/purchase_donation_limit_reset", success, error);

    public static void PurchaseSpeedUp(int roomId, string roomName, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("starbase/purchase_starbase_speedup").Param("room_id", roomId).Param("name", roomName).OnSuccess(success).OnError(error).Send();

    public static void RefreshTimer(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) => NetMsg.Post("starbase/refresh_timer", success, error);
}

public static class BuffMessages
{
    public static void UpdateBuffs(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("buff/buff_changed").OnSuccess(success).OnError(error).Send();
}
