using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>What the client has to know of items, crew and ships that it meets.</summary>
internal static class ArchetypeArea
{
    public static void Map(Routes routes) =>
        routes.Post("archetype/batch_update", Describe, "ids[]", "symbols[]", "versions[]");

    // What does not exist is left out, and the client knows by that.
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
