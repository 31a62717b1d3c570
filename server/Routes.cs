namespace LocalServer;

/// <summary>The requests that the areas answer, by method and path.</summary>
internal sealed class Routes
{
    private readonly Dictionary<string, Route> _routes = [];

    /// <summary>
    /// Adds a request. Its path may end in "/*" for any more parts: the action finds the last one as <see cref="Call.PathEnd"/>.
    /// Lists and maps are named "ids[]", whatever stands in the brackets.
    /// </summary>
    public Route Get(string path, Action<Call> action, params string[] parameters) => Add("GET", path, action, parameters);

    public Route Post(string path, Action<Call> action, params string[] parameters) => Add("POST", path, action, parameters);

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

    private Route Add(string method, string path, Action<Call> action, string[] parameters) =>
        _routes[$"{method} {path}"] = new Route(action, [.. parameters]);
}
