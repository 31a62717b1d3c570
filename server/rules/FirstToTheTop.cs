using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Which captain has taught somebody all there is to learn before any other captain did. A few legends were brought there long ago, by
/// those whom world/firsts.json names; with everybody else the player can be the first.
/// </summary>
internal static class FirstToTheTop
{
    private const string Reached = "first_to_the_top", Who = "display_name", When = "date";

    /// <summary>To be called when the player has brought somebody to the top.</summary>
    public static void Note(Call call, CrewRecord member)
    {
        var symbol = member.Archetype(call.World).Symbol;
        if (Find(call, symbol) is null)
            call.Remember(Reached, symbol, new JsonObject { [Who] = call.Player.Name, [When] = call.Now.ToUnixTimeSeconds() });
        member.FirstCaptain = Find(call, symbol);
    }

    /// <summary>Writes it on somebody who comes aboard as good as one can be, such as out of the vault.</summary>
    public static void Mark(Call call, CrewRecord member)
    {
        if (Immortals.IsImmortal(member) && Find(call, member.Archetype(call.World).Symbol) is { } first)
            member.FirstCaptain = first;
    }

    private static JsonObject? Find(Call call, string symbol) => (call.World["firsts"][symbol] ?? call.Player.Hidden[Reached]?[symbol]) is { } first
        ? new() { ["name"] = first[Who]!.DeepClone(), ["date"] = first[When]!.DeepClone() } : null;
}
