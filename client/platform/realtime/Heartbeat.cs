using System.Collections;
using System.Globalization;

namespace CorvaneEngine;

/// <summary>Tells the account server again and again that the player is online.</summary>
public sealed class Heartbeat(Component owner, string server, long cid, string pid, long playerId, float secondsInterval)
{
    private Routine? _loop;

    public string endpoint { get; } =
        string.Create(CultureInfo.InvariantCulture, $"{server}presence/heartbeat/{cid}/{Uri.EscapeDataString(pid)}/{playerId}/{secondsInterval}");

    /// <summary>Starts the heartbeats. The first goes out at once.</summary>
    public void Start()
    {
        if (_loop is null or { IsDone: true }) _loop = owner.StartRoutine(Beat(), nameof(Heartbeat));
    }

    public void Stop() => _loop?.Stop();

    private IEnumerator Beat()
    {
        while (true)
        {
            // The server wants a form, whatever its content.
            var request = Http.Post(endpoint).WithForm([new("x", "y")]);
            yield return request.Send();
            if (request.Error.Length == 0) Notification.instance.CheckForRecovery();
            else Log.Error($"ERROR sending Heartbeat: {request.Error}");
            yield return Wait.Seconds(secondsInterval);
        }
    }
}
