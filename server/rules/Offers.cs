using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Rewards that a player can get, made of what they are of.</summary>
internal static class Offers
{
    public static JsonObject Of(World world, string symbol, int quantity) =>
        world.Find("crew", symbol) is { } crew ? Crew(crew)
        : world.Find("items", symbol) is { } item ? Item(world, item, quantity)
        : throw new GameError(400, "There is no such reward");

    public static JsonObject Crew(JsonObject archetype)
    {
        var reward = Records.CrewTexts(archetype);
        reward["type"] = "crew";
        reward["id"] = archetype.Int("id");
        reward["rarity"] = archetype.Int("max_rarity");
        reward["quantity"] = 1;
        reward["skills"] = archetype["skills"]!.DeepClone();
        return reward;
    }

    private static JsonObject Item(World world, JsonObject archetype, int quantity)
    {
        var reward = new JsonObject
        {
            ["type"] = archetype.ContainsKey("ship") ? "schematic" : "item",
            ["id"] = archetype.Int("id"),
            ["symbol"] = archetype.Text("symbol"),
            ["name"] = archetype.Text("name"),
            ["flavor"] = archetype.Text("flavor"),
            ["rarity"] = archetype.Int("rarity"),
            ["item_type"] = archetype.Text("type"),
            ["icon"] = Records.Picture($"items/{archetype.Text("symbol")}"),
            ["quantity"] = quantity,
        };
        if (archetype.ContainsKey("ship")) reward["ship"] = Records.ShipTexts(world.Find("ships", archetype.Text("ship"))!);
        return reward;
    }
}
