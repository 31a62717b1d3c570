using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the player has coming from a battle against a boss in which he had a part.</summary>
internal sealed class BossRewardRecord(JsonObject json) : WireRecord(json, call: null)
{
    public BossRewardRecord(int id, long damage, int destruction, JsonObject? key) : this(new JsonObject
    {
        ["id"] = id,
        ["claimed"] = false,
        ["damage_done"] = damage,
        ["destruction_percent"] = destruction,
        ["drop_key_reward"] = key,
    })
    {
    }

    public bool IsClaimed { get => Json.Is("claimed"); set => Json["claimed"] = value; }
    public long Damage => Json.Long("damage_done");

    /// <summary>In percent.</summary>
    public int Destruction => Json.Int("destruction_percent");

    /// <summary>What opens a greater battle, with luck.</summary>
    public JsonObject? Key => Json["drop_key_reward"] as JsonObject;
}
