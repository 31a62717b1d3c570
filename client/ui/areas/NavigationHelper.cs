/// <summary>Takes the player to where a task is done. Features name their places with a <see cref="NavigationArea"/>.</summary>
public static class NavigationHelper
{
    private static readonly Lazy<Dictionary<string, NavigationArea>> _areas = new(Find);

    /// <summary>Whether there is anything to go to.</summary>
    public static bool LeadsSomewhere(string? area) => Of(area) is { Exists: true };

    /// <summary>What is no area, or has no screen yet, leads nowhere.</summary>
    public static void NavigateToArea(string? area, Action? returnAction = null)
    {
        if (Of(area) is { Exists: true } found) found.Enter(returnAction);
    }

    private static NavigationArea? Of(string? area) => area is null ? null : _areas.Value.GetValueOrDefault(area);

    private static Dictionary<string, NavigationArea> Find() => typeof(NavigationHelper).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(NavigationArea)) && !type.IsAbstract)
        .Select(type => (NavigationArea)Activator.CreateInstance(type)!)
        .SelectMany(area => area.Keys.Select(key => (key, area)))
        .ToDictionary(named => named.key, named => named.area);
}
