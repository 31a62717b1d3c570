namespace CorvaneEngine;

public static class LocationMessage
{
    /// <summary>Asks for the other players at the place where the player is. They come with the account.</summary>
    public static void GetLocationPlayers(int max) => NetMsg.SendAndGetLast($"location/players/{max}", isPost: false, null, null);
}
