/// <summary>Building ships, and making them better.</summary>
public static class ShipSchematicMessages
{
    /// <summary>The reply is a <see cref="ShipSchematicsResponse"/>.</summary>
    public static NetMsg.Builder List() => NetMsg.Get("ship_schematic");

    /// <summary>The reply is an <see cref="Item.GainShipResponse"/>.</summary>
    /// <param name="itemId">A stack of the ship's schematics in the hold.</param>
    public static NetMsg.Builder GainShip(long itemId) => NetMsg.Post("ship_schematic/gain_ship").Param("id", itemId);
}
