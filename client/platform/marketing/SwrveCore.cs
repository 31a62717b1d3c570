/*
 * Identifies the player through Client and holds events back until that succeeds. Initialize
 * resets everything and asks; a success sends the waiting events in order, an error starts Retry,
 * which waits and asks again. When the retries are used up, the waiting events are thrown away and
 * later ones are ignored. Every answer is checked against _session, so that one for an earlier
 * player changes nothing.
 */
using System.Collections;
using CorvaneEngine;

/// <summary>Makes the player known to the marketing service, and keeps what happens until that has succeeded.</summary>
public static class SwrveCore
{
    /// <summary>
    /// Counts the repetitions, not the first attempt: six requests in all before the status becomes
    /// Failure.
    /// </summary>
    private const int maxRetries = 5;
    /// <summary>
    /// When the queue is full the newest event is dropped and the older ones stay.
    /// </summary>
    private const int maxQueuedEvents = 30;
    private const double retryWaitTime = 5;

    private static readonly Queue<Event> events = [];
    private static int curRetry;
    private static Routine? retry;
    private static string userIdCache = "";
    // Answers about the last player mean nothing any more.
    private static int _session;

    /// <summary>
    /// Events are queued in Waiting and in Error, sent in OK and dropped in Failure.
    /// </summary>
    public enum IdentifyInitStatus { Waiting, OK, Error, Failure }

    public static IMarketingClient Client { get; set; } = new LocalMarketingClient();

    public static IdentifyInitStatus idStatus { get; private set; }

    [ForgetsPlayer]
    public static void Reset()
    {
        retry?.Stop();
        (retry, curRetry, idStatus, userIdCache) = (null, 0, IdentifyInitStatus.Waiting, "");
        events.Clear();
        _session++;
    }

    /// <param name="appId">With the key it names the game to a service that serves several. The local one serves this alone.</param>
    public static void Initialize(int appId, string apiKey, string userId)
    {
        // Must come before the id is stored, since Reset empties userIdCache.
        Reset();
        userIdCache = userId;
        Identify();
    }

    public static void SendEvent(string name, string key, string value) => SendEvent(name, new Dictionary<string, string> { [key] = value });

    public static void SendEvent(string name, IReadOnlyDictionary<string, string>? payload = null)
    {
        if (idStatus == IdentifyInitStatus.OK) Client.SendEvent(name, payload);
        else if (idStatus != IdentifyInitStatus.Failure && events.Count < maxQueuedEvents) events.Enqueue(new(name, payload));
    }

    /// <summary>
    /// Unlike events, properties are not queued; they go to the client whatever the status is.
    /// </summary>
    public static void UpdateUserProperty(string key, string value) => Client.UpdateUserProperty(key, value);

    private static void Identify()
    {
        // Remembered at the time of asking. Reset raises _session, so an answer that comes after
        // it no longer matches.
        var session = _session;
        Client.Identify(userIdCache, (status, id) =>
        {
            if (session == _session) OnSuccessIdentify(status, id);
        }, (code, message) =>
        {
            if (session == _session) OnErrorIdentify(code, message);
        });
    }

    private static void OnSuccessIdentify(string status, string id)
    {
        Log.Info($"Swrve SDK Identify success: {status} | {id}");
        idStatus = IdentifyInitStatus.OK;
        while (events.TryDequeue(out var waiting)) Client.SendEvent(waiting.Name, waiting.Payload);
        // Follows the events that had been waiting, so it marks the end of the queue.
        Client.SendEvent("kelm.swrve_loaded", null);
        retry?.Stop();
        retry = null;
    }

    private static void OnErrorIdentify(long code, string message)
    {
        // An error that arrives after a success must not take the status back.
        if (idStatus == IdentifyInitStatus.OK) return;
        Log.Warning($"Swrve SDK Identity failure. {code}: {message}");
        idStatus = IdentifyInitStatus.Error;
        if (curRetry < maxRetries)
        {
            // A retry that is already waiting is kept, so two errors don't start two routines.
            retry ??= PlatformService.GetResponseHandler().StartRoutine(Retry());
            return;
        }
        Log.Warning("All Swrve Identify attempts have failed. Further Swrve events will be ignored.");
        idStatus = IdentifyInitStatus.Failure;
        events.Clear();
    }

    private static IEnumerator Retry()
    {
        curRetry++;
        Log.Warning($"Waiting {retryWaitTime}s to retry Swrve Identify. Attempt #{curRetry} of {maxRetries}");
        yield return Wait.Seconds(retryWaitTime);
        // Before asking: the answer to this attempt begins the next one.
        retry = null;
        Identify();
    }

    private sealed record Event(string Name, IReadOnlyDictionary<string, string>? Payload);
}
