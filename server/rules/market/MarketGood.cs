using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Something that can be traded, as the world has it: a keystone, or a crate of them.</summary>
internal sealed class MarketGood(JsonObject archetype)
{
    public int Id => archetype.Int("id");
    public string Symbol => archetype.Text("symbol");
    public int Rarity => archetype.Int("rarity");

    public bool IsKeystone => archetype.ContainsKey("filter");
    public bool IsCrate => archetype.ContainsKey("keystones");

    /// <summary>What can be in a crate.</summary>
    public int[] Keystones => [.. archetype["keystones"].Ints()];

    /// <summary>The most popular first.</summary>
    public static List<MarketGood> All(World world) => [.. world["archetypes"].Objects().Select(archetype => new MarketGood(archetype)).Where(good => good.IsKeystone || good.IsCrate)];

    public static MarketGood? Find(World world, string symbol) =>
        world.Find("archetypes", symbol) is { } archetype && new MarketGood(archetype) is var good && (good.IsKeystone || good.IsCrate) ? good : null;
}
