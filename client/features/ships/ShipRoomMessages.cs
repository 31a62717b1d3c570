/// <summary>The rooms of a ship, and who works in them.</summary>
public static class ShipRoomMessages
{
    public static NetMsg.Builder Upgrade(int roomId) => Post("upgrade", roomId);
    public static NetMsg.Builder SpeedUp(int roomId) => Post("speed_up", roomId);
    public static NetMsg.Builder Complete(int roomId) => Post("complete", roomId);
    public static NetMsg.Builder AddCrew(int roomId, int crewId, int index) => Post("add_crew", roomId).Param("crew", crewId).Param("index", index);
    public static NetMsg.Builder RemoveCrew(int roomId, int crewId) => Post("remove_crew", roomId).Param("crew", crewId);

    private static NetMsg.Builder Post(string what, int roomId) => NetMsg.Post($"ship_rooms/{what}").Param("id", roomId);
}
