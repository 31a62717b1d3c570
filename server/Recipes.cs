using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What items are made of. The data names the parts by symbol, the client knows them by id.</summary>
static class Recipes
{
    public static JsonArray Demands(World world, JsonObject item) => new([.. Parts(item).Select(part => new JsonObject
    {
        ["archetype_id"] = world.Find("items", part.Key)!.Int("id"),
        ["count"] = part.Value!.DeepClone(),
    })]);

    /// <summary>All recipes. The client searches them by halves, so they are in the order of their ids.</summary>
    public static JsonObject Tree(World world)
    {
        var recipes = new JsonArray([.. world["items"].AsArray().Select(item => item!.AsObject())
            .Where(item => Parts(item).Count > 0)
            .OrderBy(item => item.Int("id"))
            .Select(item => new JsonObject { ["id"] = item.Int("id"), ["recipe"] = Demands(world, item) })]);
        return new JsonObject
        {
            ["digest"] = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(recipes.ToJsonString()))),
            ["recipes"] = recipes,
        };
    }

    static JsonObject Parts(JsonObject item) => item["recipe"]?.AsObject() ?? [];
}
