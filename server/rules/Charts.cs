namespace LocalServer;

/// <summary>Which systems a captain can reach. More open with his level; until then nobody knows their places.</summary>
internal static class Charts
{
    /// <param name="before">The charts that the captain has had, for what he did there.</param>
    public static ChartsRecord For(World world, int level, ChartsRecord? before = null)
    {
        var charts = ChartsRecord.Of(world).Copy();
        foreach (var system in charts.Systems)
            system.IsOpen = IsOpen(world, system.Symbol, level);
        foreach (var place in charts.Places)
        {
            if (!IsOpen(world, place.System, level))
                place.Name = "";
            if (before?.Place(place.Id)?.Visited is { } visited)
                place.Visited = visited.DeepClone();
        }
        return charts;
    }

    /// <summary>Opens what the captain's level has come to.</summary>
    public static void Open(Call call)
    {
        var charts = ChartsRecord.Of(call);
        foreach (var system in charts.Systems.Where(system => !system.IsOpen && IsOpen(call.World, system.Symbol, call.Player.Level)))
        {
            system.IsOpen = true;
            foreach (var place in charts.Places.Where(place => place.System == system.Symbol))
                place.Name = ChartsRecord.Of(call.World).Place(place.Id)!.Name;
        }
    }

    /// <summary>Tells the captain of a place, and opens its system whatever his level is.</summary>
    public static void Reveal(Call call, string symbol)
    {
        var known = ChartsRecord.Of(call.World).Places.FirstOrDefault(place => place.Symbol == symbol) ?? throw new GameError(400, "There is no such place");
        var charts = ChartsRecord.Of(call);
        charts.Place(known.Id)!.Name = known.Name;
        charts.Systems.First(system => system.Symbol == known.System).IsOpen = true;
    }

    private static bool IsOpen(World world, string system, int level) => level >= world["places"]["opens_at_level"].Int(system, 0);
}
