namespace LocalServer;

/// <summary>The requests that the areas answer, by method and path.</summary>
sealed class Routes
{
    readonly Dictionary<string, Route> _routes = [];

    /// <summary>
    /// A path may end in "/*": the action finds that last part as <see cref="Call.PathEnd"/>.
    /// Lists and maps are named "ids[]", whatever stands in the brackets.
    /// </summary>
    public Route Get(string path, Action<Call> action, params string[] parameters) => Add("GET", path, action, parameters);

    public Route Post(string path, Action<Call> action, params string[] parameters) => Add("POST", path, action, parameters);

    public Route? Find(string method, string path) =>
        _routes.GetValueOrDefault($"{method} {path}")
        ?? _routes.GetValueOrDefault($"{method} {path[..(path.LastIndexOf('/') + 1)]}*");

    Route Add(string method, string path, Action<Call> action, string[] parameters) =>
        _routes[$"{method} {path}"] = new Route(action, [.. parameters]);
}
