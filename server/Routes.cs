using System.Reflection;

namespace LocalServer;

/// <summary>The requests that the areas answer, by method and path.</summary>
internal sealed class Routes
{
    private readonly Dictionary<string, Route> _routes = [];
    private readonly List<Happening> _happenings = [];
    private readonly List<Action<Call, Deed>> _onDeed = [];
    private readonly Dictionary<string, Action<Call, BattleEnd>> _onBattleEnd = [];

    public IReadOnlyList<Happening> Happenings => _happenings;

    /// <summary>Every class in areas/ that has a method "Map" with these routes takes part.</summary>
    public static Routes OfAllAreas()
    {
        var routes = new Routes();
        foreach (var area in typeof(Routes).Assembly.GetTypes().Where(type => type.Namespace == "LocalServer.Areas").OrderBy(type => type.Name, StringComparer.Ordinal))
            area.GetMethod("Map", BindingFlags.Public | BindingFlags.Static, [typeof(Routes)])?.CreateDelegate<Action<Routes>>()(routes);
        return routes;
    }

    /// <summary>
    /// Adds a request. Its path may end in "/*" for any more parts: the action finds the last one as <see cref="Call.PathEnd"/>.
    /// Lists and maps are named "ids[]", whatever stands in the brackets.
    /// </summary>
    public Route Get(string path, Action<Call> action, params string[] parameters) => Add("GET", path, action, parameters);

    public Route Post(string path, Action<Call> action, params string[] parameters) => Add("POST", path, action, parameters);

    /// <summary>
    /// Adds what goes on in a player's world without a request. The action brings it from the given moment to that of the call, which
    /// are one or more paces apart: every few seconds for those who play, and for the others when they sign in, maybe after days. What
    /// it changes through the call reaches the player.
    /// </summary>
    /// <param name="name">Under which the latest time is kept.</param>
    public void Every(TimeSpan pace, string name, Action<Call, DateTimeOffset> action)
    {
        if (_happenings.Exists(other => other.Name == name))
            throw new InvalidOperationException($"There is another happening called {name}");
        _happenings.Add(new(pace, name, action));
    }

    /// <summary>Adds somebody who counts what players do. It is a part of the player's action: its changes are in the reply, and undone with it.</summary>
    public void OnDeed(Action<Call, Deed> count) => _onDeed.Add(count);

    public void Tell(Call call, Deed deed) => _onDeed.ForEach(count => count(call, deed));

    /// <summary>Adds what the end of a ship battle brings, won, lost or given up, for the type of battles that a feature begins.</summary>
    /// <param name="type">One of <see cref="BattleKind"/>. Without anybody who listens the end brings nothing.</param>
    public void OnBattleEnd(string type, Action<Call, BattleEnd> end) => _onBattleEnd.Add(type, end);

    public void EndBattle(Call call, BattleEnd end) => _onBattleEnd.GetValueOrDefault(end.Battle.Type)?.Invoke(call, end);

    public Route? Find(string method, string path)
    {
        if (_routes.GetValueOrDefault($"{method} {path}") is { } exact)
            return exact;
        for (var end = path.LastIndexOf('/'); end > 0; end = path.LastIndexOf('/', end - 1))
        {
            if (_routes.GetValueOrDefault($"{method} {path[..end]}/*") is { } open)
                return open;
        }
        return null;
    }

    private Route Add(string method, string path, Action<Call> action, string[] parameters)
    {
        var route = new Route(action, [.. parameters]);
        if (!_routes.TryAdd($"{method} {path}", route))
            throw new InvalidOperationException($"{method} {path} is answered already, by {_routes[$"{method} {path}"].Action.Method.DeclaringType}");
        return route;
    }
}
