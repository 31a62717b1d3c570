using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The player's keystones and crates, which lie apart from other items: synthesis uses them, and the market trades with them.</summary>
internal static class Keystones
{
    /// <summary>Adds some of a kind. Fewer than none are taken away, or refused when there aren't as many.</summary>
    public static void Add(Call call, int archetypeId, int count)
    {
        var items = List(call);
        var item = items.WithId(archetypeId);
        var quantity = item.Int("quantity", 0) + count;
        if (quantity < 0)
            throw new GameError(400, "You don't have enough of it");
        if (item is null)
            call.Add(items, new JsonObject { ["id"] = archetypeId, ["quantity"] = quantity });
        else if (quantity == 0)
            call.Remove(item);
        else
            call.Set(item, "quantity", quantity);
    }

    public static int Count(Call call, int archetypeId) => List(call).WithId(archetypeId).Int("quantity", 0);

    public static bool IsCrate(JsonObject archetype) => archetype.Text("type").EndsWith("keystone_crate", StringComparison.Ordinal);

    public static bool IsKeystone(JsonObject archetype) => archetype.Text("type") == "keystone";

    private static JsonArray List(Call call) => call.Player["zarod_root"]["items"]!.AsArray();
}
