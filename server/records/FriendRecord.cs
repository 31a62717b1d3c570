using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A captain in the list of somebody's friends. Its id is that of the account.</summary>
internal sealed class FriendRecord(JsonObject json) : WireRecord(json, call: null)
{
    private FriendRecord(int id, long kelmid, string name, JsonNode avatar, long heartbeat) : this(new JsonObject
    {
        ["player_id"] = id,
        ["display_name"] = name,
        ["crew_avatar"] = avatar,
        ["id"] = kelmid,
        ["username"] = name,
        ["firstName"] = "",
        ["lastName"] = "",
        ["heartbeat"] = heartbeat,
    })
    {
    }

    public FriendRecord(Captain captain, DateTimeOffset now) :
        this(captain.Id, captain.Kelmid, captain.Name, captain.Avatar, captain.IsSeen ? now.ToUnixTimeSeconds() - captain.SecondsUnseen : 0)
    {
    }

    /// <summary>The player as others' lists tell of him.</summary>
    public FriendRecord(PlayerState player, DateTimeOffset now) : this(player.Id, player.Kelmid, player.Name, player.Avatar.DeepClone(), now.ToUnixTimeSeconds())
    {
    }

    public JsonNode Kelmid => Json["id"]!;

    /// <summary>Whether the captain has played since a moment.</summary>
    public bool IsHereSince(DateTimeOffset moment) => Json.Long("heartbeat") > moment.ToUnixTimeSeconds();
}
