using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Draws from the tables of world/loot.json, and tells the chances of each. An entry is a thing with its quantity, or any crew member of a
/// rarity, maybe with one of some traits.
/// </summary>
internal static class LootTables
{
    /// <param name="without">Those who come only when nobody else is left. The chances of each rarity stay the same.</param>
    public static JsonObject Draw(Call call, string table, IReadOnlyCollection<int>? without = null)
    {
        var drawn = Pick(Entries(call.World, table), call.Random);
        if (!drawn.ContainsKey("crew"))
            return Offers.Of(call.World, drawn);
        var crew = CrewOf(call.World, drawn).ToList();
        if (crew.FindAll(member => without?.Contains(member.Id) != true) is { Count: > 0 } others)
            crew = others;
        return Offers.Crew(call.World, crew[call.Random.Next(crew.Count)]);
    }

    /// <summary>One of some entries, each as likely as its "weight" says.</summary>
    public static JsonObject Pick(IReadOnlyCollection<JsonObject> entries, Random chance)
    {
        var at = chance.Next(entries.Sum(Weight));
        return entries.First(entry => (at -= Weight(entry)) < 0);
    }

    /// <summary>One line for each entry, with its chance in percent.</summary>
    public static string DescribeOdds(Call call, string table)
    {
        var entries = Entries(call.World, table);
        var total = entries.Sum(Weight);
        return string.Join('\n', entries.Select(entry => $"{Name(call, entry)}: {(100.0 * Weight(entry) / total).ToString("0.##", call.Culture)} %"));
    }

    /// <summary>Everybody who may come out of it.</summary>
    public static IEnumerable<CrewRecord> Crew(World world, string table) =>
        world["loot"].AsObject().ContainsKey(table) ? Entries(world, table).Where(entry => entry.ContainsKey("crew")).SelectMany(entry => CrewOf(world, entry)) : [];

    private static List<JsonObject> Entries(World world, string table) => [.. world["loot"][table].Objects()];

    private static int Weight(JsonObject entry) => entry.Int("weight");

    private static IEnumerable<CrewRecord> CrewOf(World world, JsonObject entry) => CrewRecord.All(world)
        .Where(crew => crew.MaxRarity == entry.Int("crew") && (entry["traits"] is null || entry["traits"].Texts().Intersect(crew.Traits).Any()));

    private static string Name(Call call, JsonObject entry)
    {
        if (entry.ContainsKey("name"))
            return call.Translate(entry.Text("name"));
        var thing = new RewardRecord(Offers.Of(call.World, entry));
        var name = call.Translate((string)thing.Name!);
        return thing.Quantity == 1 ? name : $"{call.Write(thing.Quantity)} {name}";
    }
}
