using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Who answers a call with keystones, and what the call costs.</summary>
internal static class Synthesis
{
    /// <summary>Everybody who can come at all. The others can only be met elsewhere.</summary>
    public static List<JsonObject> Everybody(World world)
    {
        var sources = world["crewsources"];
        var elsewhere = sources["exclusive"]!.AsObject().SelectMany(feature => feature.Value.Texts()).ToHashSet();
        return [.. world["crew"].Objects().Where(crew => crew.Int("max_rarity") <= sources["crafting"]!.Int("max_rarity") && !elsewhere.Contains(crew.Text("symbol")))];
    }

    /// <summary>Each keystone leaves only those whom it stands for.</summary>
    public static List<JsonObject> Pool(World world, IReadOnlyList<JsonObject> keystones) =>
        [.. Everybody(world).Where(crew => keystones.All(keystone => Calls(keystone["filter"]!.AsObject(), crew)))];

    /// <summary>Reckoned as the client does, or the player would pay something else than what was shown.</summary>
    public static (int Credits, int Energy) Price(JsonObject config, IReadOnlyList<JsonObject> pool)
    {
        var discount = Discount(config["cost_discount_by_pool_size"]!.AsObject(), pool.Count);
        var (credits, energy) = (0, 0);
        foreach (var rarity in pool.GroupBy(crew => crew.Int("max_rarity")))
        {
            var share = (float)rarity.Count() / pool.Count;
            if (config["cost_by_rarity"]![$"{rarity.Key}"] is not JsonObject cost)
                continue;
            credits += (int)MathF.Ceiling(discount * (share * cost.Int("credits")));
            energy += (int)MathF.Ceiling(share * cost.Int("energy"));
        }
        return (credits, energy);
    }

    // Larger pools than all that are named have the last factor.
    private static float Discount(JsonObject factors, int size)
    {
        var sizes = factors.Select(entry => entry.Key).ToList();
        var key = sizes.Find(named => int.Parse(named, CultureInfo.InvariantCulture) >= size) ?? sizes.LastOrDefault();
        return key is null ? 1 : (float)factors.Number(key);
    }

    private static bool Calls(JsonObject filter, JsonObject crew) => filter.Text("type") switch
    {
        "trait" => crew["traits"].Texts().Contains(filter.Text("trait")),
        "skill" => crew["skills"]!.AsObject().ContainsKey(filter.Text("skill")),
        "rarity" => crew.Int("max_rarity") == filter.Int("rarity"),
        var other => throw new InvalidOperationException($"Nobody has said whom a keystone of {other} stands for"),
    };
}
