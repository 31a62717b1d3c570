using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Which captain has taught somebody all there is to learn before any other captain did. A few legends were brought there long ago, by
/// those whom world/firsts.json names; with everybody else the player can be the first.
/// </summary>
internal static class FirstToTheTop
{
    private const string Reached = "first_to_the_top";
    private const string Captain = "cap_achiever";

    /// <summary>To be called when the player has brought somebody to the top.</summary>
    public static void Note(Call call, JsonObject member)
    {
        var symbol = SymbolOf(call, member);
        if (Find(call, symbol) is null)
            call.Remember(Reached, symbol, new JsonObject { ["display_name"] = call.Character["display_name"]!.DeepClone(), ["date"] = call.Now.ToUnixTimeSeconds() });
        call.Set(member, Captain, Find(call, symbol));
    }

    /// <summary>Writes it on somebody who comes aboard as good as one can be, such as out of the vault.</summary>
    public static void Mark(Call call, JsonObject member)
    {
        if (Immortals.IsImmortal(member) && Find(call, SymbolOf(call, member)) is { } first)
            member[Captain] = first;
    }

    private static JsonObject? Find(Call call, string symbol) => (call.World["firsts"][symbol] ?? call.Player.Hidden[Reached]?[symbol]) is { } first
        ? new() { ["name"] = first["display_name"]!.DeepClone(), ["date"] = first["date"]!.DeepClone() } : null;

    private static string SymbolOf(Call call, JsonObject member) => call.World["crew"].WithId(member.Int("archetype_id"))!.Text("symbol");
}
