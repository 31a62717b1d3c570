/// <summary>The rooms of a ship, and who works in them.</summary>
public static class ShipRoomMessages
{
    public static NetMsg.Builder Upgrade(int roomId) => Post("ship_rooms/upgrade", roomId);
    public static NetMsg.Builder SpeedUp(int roomId) => Post("ship_rooms/speed_up", roomId);
    public static NetMsg.Builder Complete(int roomId) => Post("ship_rooms/complete", roomId);
    /// <summary>
    /// The room goes in as "id", the crew member as "crew", and the index tells the place in the
    /// room.
    /// </summary>
    public static NetMsg.Builder AddCrew(int roomId, int crewId, int index) => Post("ship_rooms/add_crew", roomId).Param("crew", crewId).Param("index", index);
    public static NetMsg.Builder RemoveCrew(int roomId, int crewId) => Post("ship_rooms/remove_crew", roomId).Param("crew", crewId);

    /// <summary>
    /// Every request here names its room as "id". This only prepares it; nothing goes out before
    /// the caller sends the builder.
    /// </summary>
    private static NetMsg.Builder Post(string path, int roomId) => NetMsg.Post(path).Param("id", roomId);
}
