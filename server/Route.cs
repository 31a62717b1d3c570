namespace LocalServer;

internal sealed class Route(Action<Call> action, HashSet<string> parameters)
{
    public Action<Call> Action => action;
    public HashSet<string> Parameters => parameters;

    /// <summary>Whether only a signed-in player may ask.</summary>
    public bool NeedsToken { get; private set; } = true;

    /// <summary>Whether the client tells errors apart by names.</summary>
    public bool NamesErrors { get; private set; }

    /// <summary>Whether the request is run again when it comes again, instead of getting the reply that it had.</summary>
    public bool RunsAgain { get; private set; }

    /// <summary>For large replies that tell everything. Others may bring <see cref="News"/>, which would be lost with a reply that isn't kept.</summary>
    public Route RunningAgain()
    {
        RunsAgain = true;
        return this;
    }

    public Route NamingErrors()
    {
        NamesErrors = true;
        return this;
    }

    public Route WithoutToken()
    {
        NeedsToken = false;
        return this;
    }
}
