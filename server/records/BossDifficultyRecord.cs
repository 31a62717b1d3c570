using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How hard some of the battles against bosses are.</summary>
internal sealed class BossDifficultyRecord(JsonObject json, Call? call = null) : LimitedBattlesRecord(json, call)
{
    private const string List = "fbb_difficulties";

    private static readonly string[] _public = ["id", "tier", "name", "description", "color_code", "min_ship_rarity", "max_ship_rarity", "max_crew_rarity"];

    public static BossDifficultyRecord? Find(Call call, int id) => call.Character[List].WithId(id) is { } difficulty ? new(difficulty, call) : null;

    /// <summary>Gives a player the difficulties as they are now. The ships that he has chosen stay.</summary>
    public static void Fill(World world, PlayerState player)
    {
        var before = player.Character[List];
        player.Character[List] = new JsonArray([.. world["bosses"]["difficulties"].Objects().Select(difficulty => new JsonObject(
            _public.Select(key => KeyValuePair.Create(key, difficulty[key]?.DeepClone())).Append(KeyValuePair.Create(Chosen, before.WithId(difficulty.Int("id"))?[Chosen]?.DeepClone()))))]);
    }
}
