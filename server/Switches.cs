using System.Collections.Concurrent;

namespace LocalServer;

/// <summary>Makes the server slow or faulty, for tests and for trying out error screens.</summary>
public sealed class Switches
{
    /// <summary>The real time that every reply waits.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>In place of a path: whatever has no fault of its own.</summary>
    public const string Everything = "*";

    /// <summary>As <see cref="Everything"/>, for what is asked to be done. Questions are answered.</summary>
    public const string Deeds = "POST";

    /// <summary>The faults by request path, such as "player/set_age". One stays until it is removed, and the action runs only for <see cref="Fault.Unheard"/>.</summary>
    public ConcurrentDictionary<string, Fault> Faults { get; } = new();

    /// <summary>Clients below this version are sent to the store.</summary>
    public string MinimumClientVersion { get; set; } = "0.0";

    /// <summary>
    /// The text by which clients know that they reach the internet: "OK". Any other stands for the login page of a hotel's network.
    /// </summary>
    public string ServiceStatus { get; set; } = "OK";

    /// <summary>The message to players before they sign in: a JSON object, or nothing.</summary>
    public string StatusMessage { get; set; } = "";

    /// <summary>The fault that a request meets. One that comes once has then gone.</summary>
    internal Fault? TakeFault(string method, string path)
    {
        // A method stands for its deeds.
        foreach (var key in new[] { path, method, Everything })
        {
            if (!Faults.TryGetValue(key, out var fault))
                continue;
            if (fault.IsOnce)
                Faults.TryRemove(key, out _);
            return fault;
        }
        return null;
    }
}
