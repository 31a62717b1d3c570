using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Packs from which the player takes one of those who are in it.</summary>
internal static class Packs
{
    /// <summary>A pack as a reward, with so many different people of a table of world/loot.json.</summary>
    public static JsonObject Fill(Call call, string table, int count)
    {
        var people = new List<JsonObject>();
        while (people.Count < count)
            people.Add(LootTables.Draw(call, table, without: people.ConvertAll(person => person.Int("id"))));
        return new RewardRecord(RewardType.Pack, table, 1) { Choices = people };
    }

    /// <summary>Puts a pack before the player, who may also choose another day.</summary>
    /// <returns>The reward that the client opens it by.</returns>
    public static JsonObject Open(Call call, RewardRecord reward)
    {
        var pack = new PackRecord(call.Player.NextId(), reward.Choices);
        PackRecord.Add(call, pack);
        return new RewardRecord(RewardType.Pack) { Quantity = 1, Instance = pack.Id };
    }
}
