using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Who sits at the battle stations of the player's ship.</summary>
internal static class Stations
{
    public static IEnumerable<JsonObject> Seated(Call call) => call.Character["crew"].Objects()
        .Where(member => member.Text("passive_status") == "InBattleStation" && member.Int("passive_index") < Count(call)).OrderBy(member => member.Int("passive_index"));

    /// <summary>Seats exactly these, named as in "12, 7", in their order.</summary>
    public static void SeatAll(Call call, string roster)
    {
        var ids = ReadRoster(roster);
        if (ids.Count > Count(call) || ids.Distinct().Count() < ids.Count)
            throw new GameError(400, "There aren't as many stations");
        // The list doesn't tell of empty stations. Who is named already in this order stays.
        if (Seated(call).Select(member => member.Int("id")).SequenceEqual(ids))
            return;
        foreach (var member in Seated(call).ToList())
            Leave(call, member);
        foreach (var (index, id) in ids.Index())
            Seat(call, id, index);
    }

    /// <summary>The ids of "12, 7".</summary>
    public static List<int> ReadRoster(string roster) => [.. roster.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        .Select(id => int.TryParse(id, CultureInfo.InvariantCulture, out var number) ? number : throw new GameError(400, "This is no list of crew"))];

    public static void Seat(Call call, int id, int index)
    {
        var member = Find(call, id);
        if (index < 0 || index >= Count(call))
            throw new GameError(400, "The ship has no such station");
        if (Seated(call).FirstOrDefault(other => other.Int("passive_index") == index) is { } before && before != member)
            Leave(call, before);
        call.Set(member, "passive_status", "InBattleStation");
        call.Set(member, "passive_id", call.Character.Int("id"));
        call.Set(member, "passive_index", index);
    }

    public static void Leave(Call call, int id) => Leave(call, Find(call, id));

    private static void Leave(Call call, JsonObject member) => call.Set(member, "passive_status", "Idle");

    private static JsonObject Find(Call call, int id) =>
        call.Character["crew"].WithId(id) is { } member && !member.Is("in_buy_back_state") ? member : throw new GameError(400, "There is nobody of this name aboard");

    private static int Count(Call call) => call.Character["ships"].WithId(call.Character.Int("current_ship_id"))!["battle_stations"]!.AsArray().Count;
}
