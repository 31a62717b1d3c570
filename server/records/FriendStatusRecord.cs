/*
 * Builds the JSON that tells how two accounts stand to each other. It starts neither blocked nor
 * muted, and the friendship and friendRequest keys come only with Befriend or Ask.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What two captains are to each other.</summary>
internal sealed class FriendStatusRecord(JsonObject json) : WireRecord(json, call: null)
{
    public FriendStatusRecord(long one, long other) : this(new JsonObject { ["playerA"] = one, ["playerB"] = other, ["isBlocked"] = false, ["isMuted"] = false, ["mutualFriends"] = new JsonArray() })
    {
    }

    public bool IsBlocked { set => Set("isBlocked", value); }
    public bool IsMuted { set => Set("isMuted", value); }

    public void Befriend(long sender, long receiver, DateTimeOffset since) =>
        Set("friendship", new JsonObject { ["sender"] = sender, ["receiver"] = receiver, ["created"] = since.ToUnixTimeMilliseconds() });

    /// <summary>
    /// Puts in both records' own JSON, not copies. A node can have just one parent, so neither may
    /// already sit in another tree.
    /// </summary>
    public void Ask(FriendRecord sender, FriendRecord receiver, DateTimeOffset at) =>
        Set("friendRequest", new JsonObject { ["sender"] = sender.Json, ["receiver"] = receiver.Json, ["created"] = at.ToUnixTimeMilliseconds() });
}
