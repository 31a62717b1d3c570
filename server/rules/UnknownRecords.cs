using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Crew, ships and items of a kind that this version of the game doesn't have, since another one gave them. They wait beside the player's
/// own for a version that knows them.
/// </summary>
internal static class UnknownRecords
{
    private const string Key = "unknown_records";

    // Each is called like the file with its kinds.
    private static readonly string[] _lists = [CrewRecord.List, ShipRecord.List, ItemRecord.List];

    public static void Sort(PlayerState player, World world)
    {
        foreach (var list in _lists)
        {
            var (own, waiting) = (player.Character[list]!.AsArray(), Waiting(player, list));
            var (known, unknown) = (waiting.Objects().Where(IsKnown).ToList(), own.Objects().Where(record => !IsKnown(record)).ToList());
            Move(known, waiting, own);
            Move(unknown, own, waiting);

            bool IsKnown(JsonObject record) => world[list].WithId(record.Int("archetype_id")) is not null;
        }
    }

    public static JsonArray Waiting(PlayerState player, string list)
    {
        var all = player.Hidden.Child(Key);
        if (!all.ContainsKey(list))
            all[list] = new JsonArray();
        return all[list]!.AsArray();
    }

    private static void Move(List<JsonObject> records, JsonArray from, JsonArray to)
    {
        foreach (var record in records)
        {
            from.Remove(record);
            to.Add(record);
        }
    }
}
