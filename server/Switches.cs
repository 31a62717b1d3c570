using System.Collections.Concurrent;

namespace LocalServer;

/// <summary>Makes the server slow or faulty, for tests and for trying out error screens.</summary>
public sealed class Switches
{
    /// <summary>Real time that every reply waits.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>By request path, such as "player/set_age". A fault stays until it is removed, and its action doesn't run.</summary>
    public ConcurrentDictionary<string, Fault> Faults { get; } = new();

    /// <summary>Clients below this version are sent to the store.</summary>
    public string MinimumClientVersion { get; set; } = "0.0";

    /// <summary>
    /// By its "OK" clients know that they reach the internet. Any other text stands for the login page of a hotel's network.
    /// </summary>
    public string ServiceStatus { get; set; } = "OK";

    /// <summary>What players are told before they sign in: a JSON object, or nothing.</summary>
    public string StatusMessage { get; set; } = "";
}
