namespace CorvaneEngine;

public static class LocationMessage
{
    /// <summary>More would crowd the place.</summary>
    public const int PlayersShown = 5;

    /// <summary>Asks for the other players at the place where the player is. They come with the account.</summary>
    public static void GetLocationPlayers(int max) => NetMsg.SendAndGetLast($"location/players/{max}", isPost: false, null, null);
}
