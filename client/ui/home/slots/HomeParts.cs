using System.Reflection;

/// <summary>All that features put on the home screen.</summary>
public static class HomeParts
{
    private static readonly Lazy<ILookup<HomeArea, object>> _parts = new(Find);

    /// <summary>Has buttons shown also when there is no panel behind them yet, for the gallery.</summary>
    public static bool ShowsAll { get; set; }

    /// <summary>Looks for them ahead of their use, which takes a moment; any thread may do that.</summary>
    public static void Prepare() => _ = _parts.Value;

    /// <summary>Buttons, and the classes of parts that are made from a template.</summary>
    public static IEnumerable<object> In(HomeArea area) => _parts.Value[area];

    public static IEnumerable<HomeButton> Buttons => _parts.Value.SelectMany(area => area).OfType<HomeButton>();

    public static IEnumerable<HomeButton> ButtonsIn(HomeArea area) => In(area).OfType<HomeButton>();

    private static ILookup<HomeArea, object> Find()
    {
        var parts = new List<(HomeArea Area, int Order, object Part)>();
        foreach (var type in typeof(HomeParts).Assembly.GetTypes())
        {
            if (type.IsSubclassOf(typeof(HomeButton)) && !type.IsAbstract)
            {
                var button = (HomeButton)Activator.CreateInstance(type)!;
                parts.Add((button.Area, button.Order, button));
            }
            else if (type.GetCustomAttribute<HomePartAttribute>() is { } place) parts.Add((place.Area, place.Order, type));
        }
        return parts.OrderBy(part => part.Order).ToLookup(part => part.Area, part => part.Part);
    }
}
