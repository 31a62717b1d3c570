/// <summary>Building ships, and making them better.</summary>
public static class ShipSchematicMessages
{
    /// <summary>The reply is a <see cref="ShipSchematicsResponse"/>.</summary>
    public static void List(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("ship_schematic").OnSuccess(success).OnError(error).Send();

    /// <summary>The reply is an <see cref="Item.GainShipResponse"/>.</summary>
    public static void GainShip(long schematicId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        GainShip(schematicId).OnSuccess(success).OnError(error).Send();

    /// <inheritdoc cref="GainShip(long, NetMsg.CallbackDelegate, NetMsg.CallbackDelegate)"/>
    public static NetMsg.Builder GainShip(long schematicId) => NetMsg.Post("ship_schematic/gain_ship").Param("id", schematicId);
}
