using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Describes the kinds of things of the world to clients, which ask for those that they meet.</summary>
internal static class Archetypes
{
    public static JsonObject? Describe(World world, int id) => Describe(world, file => world[file].WithId(id));

    public static JsonObject? Describe(World world, string symbol) => Describe(world, file => world.Find(file, symbol));

    /// <summary>All items of a type.</summary>
    public static JsonArray Items(World world, string type) =>
        new([.. ItemKind.All(world).Where(item => item.Type == type).Select(item => item.Describe(world))]);

    private static JsonObject? Describe(World world, Func<string, JsonObject?> find) =>
        find("items") is { } item ? new ItemKind(item).Describe(world)
        : find("crew") is { } crew ? CrewRecord.Describe(world, crew)
        : find("ships") is { } ship ? ShipRecord.Describe(ship)
        : find("objectives") is { } objective ? ObjectiveEvents.Describe(world, new(objective))
        : find("archetypes")?.DeepClone().AsObject();
}
