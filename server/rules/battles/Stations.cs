using System.Globalization;

namespace LocalServer;

/// <summary>Who sits at the battle stations of the player's ship.</summary>
internal static class Stations
{
    /// <summary>In the order of their stations.</summary>
    public static IEnumerable<CrewRecord> Seated(Call call) => call.Crew.Where(member => member.IsSeated).OrderBy(member => member.Station);

    /// <summary>Those of a ship that was prepared for other battles, by the ids of who serves at each station; 0 for nobody.</summary>
    public static IEnumerable<(int Station, CrewRecord Member)> Of(Call call, IEnumerable<int> crew) =>
        from seat in crew.Index()
        let member = Quarters.FindAboard(call, seat.Item)
        where member is not null
        select (seat.Index, member);

    /// <summary>Seats exactly these, named as in "12, 7", in their order.</summary>
    public static void SeatAll(Call call, string roster)
    {
        var ids = ReadRoster(roster);
        if (ids.Count > Count(call) || ids.Distinct().Count() < ids.Count)
            throw new GameError(400, "There aren't as many stations");
        // The list doesn't tell of empty stations. Who is named already in this order stays.
        if (Seated(call).Select(member => member.Id).SequenceEqual(ids))
            return;
        foreach (var member in Seated(call).ToList())
            member.Stand();
        foreach (var (index, id) in ids.Index())
            Seat(call, id, index);
    }

    /// <summary>The ids of "12, 7".</summary>
    public static List<int> ReadRoster(string roster) => [.. roster.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        .Select(id => int.TryParse(id, CultureInfo.InvariantCulture, out var number) ? number : throw new DeveloperError(400, "This is no list of crew"))];

    public static void Seat(Call call, int id, int index)
    {
        var member = Find(call, id);
        if (index < 0 || index >= Count(call))
            throw new GameError(400, "The ship has no such station");
        if (Seated(call).FirstOrDefault(other => other.Station == index) is { } before && before != member)
            before.Stand();
        member.Sit(call.Player.CharacterId, index);
    }

    public static void Leave(Call call, int id) => Find(call, id).Stand();

    /// <summary>After a change of ships: whoever has lost a station takes a free one, or stands up when there is none.</summary>
    public static void Fit(Call call)
    {
        var count = Count(call);
        foreach (var member in Seated(call).Where(member => member.Station >= count).ToList())
        {
            var taken = Seated(call).Select(other => other.Station).ToHashSet();
            if (Enumerable.Range(0, count).Where(station => !taken.Contains(station)).Cast<int?>().FirstOrDefault() is { } free)
                member.Sit(call.Player.CharacterId, free);
            else
                member.Stand();
        }
    }

    private static CrewRecord Find(Call call, int id) =>
        Quarters.FindAboard(call, id) ?? throw new GameError(400, "There is nobody of this name aboard");

    private static int Count(Call call) => call.CurrentShip.Stations.Count;
}
