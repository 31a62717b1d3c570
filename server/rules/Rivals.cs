/*
 * Makes the ranking by joining the rivals from the world data with the player's own entry, sorting
 * by score and numbering the result. The player's entry must bring its score along, and gets its
 * rank written into it.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The other captains of the Reach, among whom the player is ranked.</summary>
internal static class Rivals
{
    /// <summary>The best first.</summary>
    public static IEnumerable<JsonObject> Rank(World world, JsonObject player) => world["rivals"].Objects().Select(rival =>
        {
            var entry = Entry(rival.Int("id"), 7_000_000_000 + rival.Int("id"), rival.Text("display_name"), Records.Picture($"crew/{rival.Text("crew")}"), rival.Int("level"), rival.Int("last_active"));
            entry["score"] = rival.Int("score");
            return entry;
        }).Append(player).OrderByDescending(entry => entry.Int("score")).Select((entry, i) =>
        {
            // Equal scores get different ranks. The sort keeps their order and the player was
            // appended last, so with 900, 700 and the player's 700 the player is third.
            entry["rank"] = i + 1;
            return entry;
        });

    /// <summary>A captain as lists show one.</summary>
    public static JsonObject Entry(int id, long account, string name, JsonNode avatar, int level, int lastActive) => new()
    {
        ["id"] = id,
        ["kelmid"] = account,
        ["uid"] = id,
        ["pid"] = id,
        ["display_name"] = name,
        ["avatar"] = avatar.DeepClone(),
        ["level"] = level,
        ["last_active"] = lastActive,
        ["background"] = null,
        ["material"] = null,
    };
}
