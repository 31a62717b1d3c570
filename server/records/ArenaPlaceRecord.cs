using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A captain in the ranking of the arena.</summary>
internal sealed class ArenaPlaceRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="id">That of the captain's own record; <paramref name="player"/> is that of the account.</param>
    public ArenaPlaceRecord(int id, int player, string name, int level, JsonObject avatar) : this(new JsonObject
    {
        ["id"] = id,
        ["player_id"] = player,
        ["level"] = level,
        ["name"] = name,
        ["icon"] = avatar["icon"]!.DeepClone(),
        ["background"] = null,
        ["material"] = null,
    })
    {
    }

    public int Rank { set => Set("rank", value); }
}
