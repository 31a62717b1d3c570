using System.Reflection;

/// <summary>All that features put on the home screen.</summary>
public static class HomeParts
{
    private static readonly Lazy<ILookup<HomeArea, object>> _parts = new(Find);

    /// <summary>Looks for them ahead of their use, which takes a moment; any thread may do that.</summary>
    public static void Prepare() => _ = _parts.Value;

    /// <summary>Places that have a button, and the classes of parts that are made from a template.</summary>
    public static IEnumerable<object> In(HomeArea area) => _parts.Value[area];

    public static IEnumerable<GamePlace> ButtonsIn(HomeArea area) => In(area).OfType<GamePlace>();

    private static ILookup<HomeArea, object> Find()
    {
        var parts = new List<(HomeArea Area, int Order, object Part)>();
        foreach (var place in GamePlaces.All)
            if (place.Home is var (area, order)) parts.Add((area, order, place));
        foreach (var type in typeof(HomeParts).Assembly.GetTypes())
            if (type.GetCustomAttribute<HomePartAttribute>() is { } part) parts.Add((part.Area, part.Order, type));
        return parts.OrderBy(part => part.Order).ToLookup(part => part.Area, part => part.Part);
    }
}
