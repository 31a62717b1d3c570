using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Who answers a call with keystones, and what the call costs.</summary>
internal static class Synthesis
{
    /// <summary>Everybody who can come at all. The others can only be met elsewhere.</summary>
    public static List<CrewRecord> Everybody(World world)
    {
        var sources = world["crewsources"];
        var elsewhere = sources["exclusive"]!.AsObject().SelectMany(feature => feature.Value.Texts()).ToHashSet();
        return [.. CrewRecord.All(world).Where(crew => crew.MaxRarity <= sources["crafting"]!.Int("max_rarity") && !elsewhere.Contains(crew.Symbol))];
    }

    /// <summary>Each keystone leaves only those whom it stands for.</summary>
    public static List<CrewRecord> Pool(World world, IReadOnlyList<KeystoneKind> keystones) =>
        [.. Everybody(world).Where(crew => keystones.All(keystone => keystone.IsFor(crew)))];

    /// <summary>Reckoned as the client does, or the player would pay something else than what was shown.</summary>
    public static (int Credits, int Energy) Price(JsonObject config, IReadOnlyList<CrewRecord> pool)
    {
        var discount = Discount(config["cost_discount_by_pool_size"]!.AsObject(), pool.Count);
        var (credits, energy) = (0, 0);
        foreach (var rarity in pool.GroupBy(crew => crew.MaxRarity))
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
}
