using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The definitions of the items, crew and ships that the client meets.</summary>
internal static class ArchetypeArea
{
    public static void Map(Routes routes) =>
        routes.Post("archetype/batch_update", Describe, "ids[]", "symbols[]", "versions[]");

    // A definition that does not exist is left out, and the client knows by that.
    private static void Describe(Call call) => call.Answer = new JsonArray(new JsonObject
    {
        ["action"] = "update",
        ["archetype_cache"] = new JsonObject
        {
            ["id"] = 0,
            ["archetypes"] = new JsonArray([.. call.Ints("ids[]").Select(id => Archetypes.Describe(call.World, id))
                .Concat(call.Texts("symbols[]").Select(symbol => Archetypes.Describe(call.World, symbol)))
                .OfType<JsonObject>()]),
        },
    });
}
