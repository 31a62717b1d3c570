/*
 * Builds the requests about friends, blocked and muted players. Questions are GET and changes are
 * POST; nothing is sent until the caller sends the builder.
 */
using System.Globalization;

public static class FriendMessages
{
    /// <summary>Asks for the friends, and for those who are muted and blocked. They come with the account.</summary>
    public static NetMsg.Builder GetFriendsAndBlocked() => NetMsg.Get("friend");

    /// <summary>Asks for the friends, as <see cref="GetFriendsAndBlocked"/> does.</summary>
    public static NetMsg.Builder GetFriends() => NetMsg.Get("friend/friend_players");

    public static NetMsg.Builder GetFriendStatus(long playerId) => NetMsg.Get(Path(playerId));
    public static NetMsg.Builder GetBlockedPlayers() => NetMsg.Get("friend/blocked_players");

    /// <summary>
    /// The number is the kelmid, as FriendPanel passes it, not Player.playerId. An address takes
    /// the other overload, with a fixed path and the address as a parameter.
    /// </summary>
    public static NetMsg.Builder InviteFriend(long playerId) => NetMsg.Post(Path(playerId, "/invite"));
    public static NetMsg.Builder InviteFriend(string email) => NetMsg.Post("friend/invite").Param("email", email);
    public static NetMsg.Builder CancelFriendInvite(long playerId) => NetMsg.Post(Path(playerId, "/invite/delete"));
    public static NetMsg.Builder IgnoreFriend(long playerId) => NetMsg.Post(Path(playerId, "/ignore"));
    /// <summary>
    /// Takes the kelmid too; the photograph that calls it uses playerId only for the profile.
    /// </summary>
    public static NetMsg.Builder Unfriend(long playerId) => NetMsg.Post(Path(playerId, "/unfriend"));

    public static NetMsg.Builder BlockPlayer(long playerId) => NetMsg.Post(Path(playerId, "/block"));
    public static NetMsg.Builder UnBlockPlayer(long playerId) => NetMsg.Post(Path(playerId, "/unblock"));
    public static NetMsg.Builder MutePlayer(long playerId) => NetMsg.Post(Path(playerId, "/mute"));
    public static NetMsg.Builder UnMutePlayer(long playerId) => NetMsg.Post(Path(playerId, "/unmute"));

    /// <summary>
    /// Path(42, "/block") gives friend/42/block, and without an action friend/42. The invariant
    /// culture keeps the number the same in every language.
    /// </summary>
    private static string Path(long playerId, string action = "") => string.Create(CultureInfo.InvariantCulture, $"friend/{playerId}{action}");
}
