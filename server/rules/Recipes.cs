using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The recipes of items. The data names the parts by symbol, the client knows them by id.</summary>
internal static class Recipes
{
    public static JsonArray Demands(World world, JsonObject item) => new([.. Parts(item).Select(part => new JsonObject
    {
        ["archetype_id"] = ItemKind.Find(world, part.Key)!.Id,
        ["count"] = part.Value!.DeepClone(),
    })]);

    /// <summary>By which clients tell whether they know the recipe as it is.</summary>
    public static string HashOf(World world, JsonObject item) => Hash(Demands(world, item));

    /// <summary>A recipe as the item's own definition has it.</summary>
    public static JsonObject Describe(World world, JsonObject item)
    {
        var demands = Demands(world, item);
        return new JsonObject { ["validity_hash"] = Hash(demands), ["demands"] = demands, ["jackpot"] = new ItemKind(item).Specialty?.Describe(world) };
    }

    /// <summary>All recipes. The client searches them by halves, so they are in the order of their ids.</summary>
    public static JsonObject Tree(World world)
    {
        var recipes = new JsonArray([.. ItemKind.All(world)
            .Where(item => Parts(item).Count > 0)
            .OrderBy(item => item.Id)
            .Select(item => new JsonObject { ["id"] = item.Id, ["recipe"] = Demands(world, item) })]);
        return new JsonObject
        {
            ["digest"] = Hash(recipes),
            ["recipes"] = recipes,
        };
    }

    private static string Hash(JsonNode data) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(data.ToJsonString())));

    private static JsonObject Parts(JsonObject item) => new ItemKind(item).Recipe ?? [];
}
