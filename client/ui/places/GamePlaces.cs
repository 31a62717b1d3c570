/// <summary>All places of the game, by what names them.</summary>
public static class GamePlaces
{
    private static readonly Lazy<IReadOnlyList<GamePlace>> _all = new(static () =>
    [
        .. typeof(GamePlace).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(GamePlace)) && !type.IsAbstract)
            .Select(static type => (GamePlace)Activator.CreateInstance(type)!),
    ]);

    public static IReadOnlyList<GamePlace> All => _all.Value;

    public static T Get<T>() where T : GamePlace => The<T>.Place;

    /// <summary>The place that opens with a feature, such as "gf_fleets".</summary>
    public static GamePlace? OfFeature(string symbol) => All.FirstOrDefault(place => place.Feature == symbol);

    /// <summary>Where tasks of an area are done.</summary>
    public static GamePlace? OfTask(string? area) => area is null ? null : All.FirstOrDefault(place => place.Tasks.Contains(area));

    /// <summary>What a message names, in capitals or not: a place or its panel.</summary>
    public static GamePlace? OfMessage(string name) => All.FirstOrDefault(place => place.Messages.Contains(name, StringComparer.OrdinalIgnoreCase))
        ?? All.FirstOrDefault(place => name.Equals(place.Panel?.FullName, StringComparison.OrdinalIgnoreCase));

    /// <summary>Where the server says that a crew member is to be had.</summary>
    public static GamePlace? OfSource(string word) => All.FirstOrDefault(place => place.Source?.Word == word);

    private static class The<T> where T : GamePlace
    {
        public static readonly T Place = All.OfType<T>().First();
    }
}
