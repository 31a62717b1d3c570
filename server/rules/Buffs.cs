using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The buffs of the player's whole crew, by their source and all together.</summary>
internal static class Buffs
{
    private const string OfBridges = "captains_bridge_buffs";
    private const string Together = "all_buffs";

    private static readonly string[] _sources = ["crew_collection_buffs", "starbase_buffs", OfBridges];

    /// <summary>Answers with all buffs as they are.</summary>
    public static void Show(Call call)
    {
        foreach (var list in _sources.Append(Together))
            call.Show(call.Character, list, call.Character[list] ?? new JsonArray());
    }

    /// <summary>Sets the buffs by the levels that the bridges have reached.</summary>
    public static void Update(Call call)
    {
        call.Set(call.Character, OfBridges, FromBridges(call.Player));
        call.Set(call.Character, Together, FromAll(call.Character));
    }

    public static void Fill(PlayerState player)
    {
        player.Character[OfBridges] = FromBridges(player);
        player.Character[Together] = FromAll(player.Character);
    }

    /// <summary>A value of the game with what the captain's buffs add to it.</summary>
    public static double Apply(JsonObject character, string stat, double value) => value * (1 + character[Together].Objects()
        .Where(buff => buff.Text("stat") == stat && buff.Text("operator") == "percent_increase").Sum(buff => buff.Number("value")));

    // What a level does takes the place of what the one before it did.
    private static JsonArray FromBridges(PlayerState player) => Copy((player["captains_bridge_root"]["captain_bridges"]?.AsObject() ?? [])
        .SelectMany(bridge => bridge.Value!["buffs"]!.AsArray()).Select(buff => buff!.AsObject())
        .Where(buff => buff.Int("level") > 0).SelectMany(buff => buff["levels"]![buff.Int("level") - 1]!["buffs"]!.AsArray()));

    private static JsonArray FromAll(JsonObject character) => Copy(_sources.SelectMany(source => character[source]?.AsArray() ?? []));

    private static JsonArray Copy(IEnumerable<JsonNode?> buffs) => new([.. buffs.Select(buff => buff!.DeepClone())]);
}
