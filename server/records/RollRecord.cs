using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Rewards of which the player has yet to take one.</summary>
internal sealed class RollRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string List = "behold_reward_rolls";

    /// <param name="from">What has brought it.</param>
    /// <param name="heldBy">As <see cref="RewardRecord.HeldBy"/>.</param>
    public RollRecord(int id, string from, string heldBy, IEnumerable<JsonObject> options) : this(new JsonObject
    {
        ["id"] = id,
        ["origin_listing"] = from,
        ["escrow_system"] = heldBy,
        ["options"] = new JsonArray([.. options.Select(option => option.DeepClone())]),
    })
    {
    }

    public static void Add(Call call, RollRecord roll) => call.Add(call.Character[List]!.AsArray(), roll);

    // These ids can be longer than those of other records.
    public static RollRecord? Find(Call call, string id) => Find(call.Character[List], "id", id) is { } roll ? new(roll, call) : null;

    public JsonObject? Option(string id) => Find(Json["options"], "option_id", id);

    private static JsonObject? Find(JsonNode? list, string key, string id) => list.Objects().FirstOrDefault(record => record[key]!.ToString() == id);
}
