using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Packs from which the player takes one of those who are in it.</summary>
internal static class Packs
{
    private const string Choices = "choices";

    /// <summary>A pack as a reward, with so many different people of a table of world/loot.json.</summary>
    public static JsonObject Fill(Call call, string table, int count)
    {
        var people = new List<JsonObject>();
        while (people.Count < count)
            people.Add(LootTables.Draw(call, table, without: people));
        return new() { ["type"] = "pack", ["symbol"] = table, ["quantity"] = 1, [Choices] = new JsonArray([.. people]) };
    }

    /// <summary>Puts a pack before the player, who may also choose another day.</summary>
    /// <returns>The reward that the client opens it by.</returns>
    public static JsonObject Open(Call call, JsonObject reward)
    {
        var pack = new JsonObject { ["id"] = call.Player.NextId(), ["bundle"] = "", [Choices] = reward[Choices]!.DeepClone() };
        call.Add(call.Character["open_packs"]!.AsArray(), pack);
        return new() { ["type"] = "pack", ["quantity"] = 1, ["instance"] = new JsonObject { ["id"] = pack.Int("id") } };
    }
}
