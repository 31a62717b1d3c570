/// <summary>What the player does with ships.</summary>
public static class ShipMessages
{
    /// <summary>Makes a ship the player's active one.</summary>
    public static NetMsg.Builder Switch(int shipId) => NetMsg.Post("ship/switch").Param("id", shipId);

    /// <summary>Chooses the ship for a battle of an event.</summary>
    public static NetMsg.Builder ShipForEvent(int shipId, int eventInstanceId, int phase, string difficulty) =>
        NetMsg.Post("ship/ship_for_event").Param("id", shipId).Param("instance_id", eventInstanceId).Param("phase", phase).Param("difficulty", difficulty);
}
