using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A keystone or a crate of them, as the world has it: synthesis uses them, and the market trades with them.</summary>
internal sealed class KeystoneKind(JsonObject json) : WireRecord(json, call: null)
{
    private const string Kinds = "archetypes", Calls = "filter", Content = "keystones";

    public string Symbol => Json.Text("symbol");
    public string Name => Json.Text("name");
    public int Rarity => Json.Int("rarity");
    public JsonNode Icon => Json["icon"]!;

    public bool IsKeystone => Json.ContainsKey(Calls);
    public bool IsCrate => Json.ContainsKey(Content);

    /// <summary>What can be in a crate.</summary>
    public int[] Keystones => [.. Json[Content].Ints()];

    /// <summary>The most popular first.</summary>
    public static List<KeystoneKind> All(World world) => [.. world[Kinds].Objects().Select(archetype => new KeystoneKind(archetype)).Where(good => good.IsKeystone || good.IsCrate)];

    public static KeystoneKind? Find(World world, string symbol) => Of(world.Find(Kinds, symbol));

    public static KeystoneKind? Find(World world, int id) => Of(world[Kinds].WithId(id));

    /// <summary>All of them, as clients ask for them.</summary>
    public static JsonObject Manifest(World world)
    {
        var goods = All(world).ToLookup(good => good.IsKeystone, good => JsonValue.Create(good.Id));
        return new() { [Content] = new JsonArray([.. goods[true]]), ["keystone_crates"] = new JsonArray([.. goods[false]]) };
    }

    /// <summary>Whether a keystone stands for somebody.</summary>
    public bool IsFor(CrewRecord crew) => Json[Calls]!.AsObject() is var calls && calls.Text("type") switch
    {
        "trait" => crew.Traits.Contains(calls.Text("trait")),
        "skill" => crew.Skills.ContainsKey(calls.Text("skill")),
        "rarity" => crew.MaxRarity == calls.Int("rarity"),
        var other => throw new InvalidOperationException($"Nobody has said whom a keystone of {other} stands for"),
    };

    private static KeystoneKind? Of(JsonObject? archetype) => archetype is not null && new KeystoneKind(archetype) is var good && (good.IsKeystone || good.IsCrate) ? good : null;
}
