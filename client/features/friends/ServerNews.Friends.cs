/*
 * Answers the server's notices by asking for fresh data; news of friends fetches the players at
 * the location as well.
 */
using CorvaneEngine;

/// <summary>Who is near, and who is a friend.</summary>
internal static partial class ServerNews
{
    [News("KELMENGINE.LOCATIONUPDATE")]
    private static void OnVisitors() => LocationMessage.GetLocationPlayers(LocationMessage.PlayersShown);

    [News("KELMENGINE.FRIENDUPDATE")]
    private static void OnFriends()
    {
        FriendMessages.GetFriendsAndBlocked().Send();
        LocationMessage.GetLocationPlayers(LocationMessage.PlayersShown);
    }
}
