/// <summary>What the player does with ships.</summary>
public static class ShipMessages
{
    /// <summary>Makes a ship the player's active one.</summary>
    public static void Switch(int shipId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("ship/switch").Param("id", shipId).OnSuccess(success).OnError(error).Send();
}
