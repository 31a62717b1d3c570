using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A captain as lists show one.</summary>
internal sealed class CaptainEntryRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="secondsAway">Since when nobody has seen the captain.</param>
    public CaptainEntryRecord(int id, string name, JsonNode avatar, int level, int secondsAway) : this(new JsonObject
    {
        ["id"] = id,
        ["kelmid"] = PlayerState.KelmidOf(id),
        ["uid"] = id,
        ["pid"] = id,
        ["display_name"] = name,
        ["avatar"] = avatar,
        ["level"] = level,
        ["last_active"] = secondsAway,
        ["background"] = null,
        ["material"] = null,
    })
    {
    }

    /// <summary>The place in the latest event.</summary>
    public int Rank { set => Set("rank", value); }

    /// <summary>What the captain has done against a boss: the damage, and how many links of the chain are closed thanks to him.</summary>
    public long Damage { set => Set("damage", value); }
    public int Links { set => Set("combo", value); }
}
