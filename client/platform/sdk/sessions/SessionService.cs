/*
 * Starts the player's session, sends its heartbeats, and looks up when others were last seen.
 * Lookups go through a cache, which calls resolve with a list of gamer tags, so that one request
 * can answer for several players.
 */
namespace Core.Platform.SDK.Sessions;

/// <summary>Tells the platform that the player plays, and asks when others last did.</summary>
public sealed class SessionService
{
    private const long TTL_MS = 60000;

    private readonly IPlatformRequester _requester;
    private readonly UserDataCache<Session> cache;

    public SessionService(IPlatformRequester requester)
    {
        _requester = requester;
        // Built in the constructor because a field initializer can't refer to the instance method
        // resolve.
        cache = new("Session", TTL_MS, resolve);
    }

    public Promise<EmptyResponse> StartSession(string? advertisingId, string? locale) =>
        _requester.Request<EmptyResponse>(Method.POST, "/basic/session", new SessionStartRequest(advertisingId, locale), true);

    public Promise<EmptyResponse> SendHeartbeat() => _requester.Request<EmptyResponse>(Method.POST, "/basic/session/heartbeat", null, true);

    public Promise<Session?> GetHeartbeat(long gamerTag) => cache.Get(gamerTag);

    private Promise<Dictionary<long, Session>> resolve(List<long> gamerTags)
    {
        // Copied because the answer comes later, when the cache may have changed its list.
        var asked = gamerTags.ToArray();
        var query = string.Join('&', asked.Select(gamerTag => $"gts={gamerTag}"));
        return _requester.Request<MultiOnlineStatusesResponse>(Method.GET, $"/presence/bulk?{query}", null, true).Map(reply =>
        {
            var heartbeats = reply.ToDictionary();
            // A player missing from the reply gets a Session with heartbeat 0.
            return asked.ToDictionary(gamerTag => gamerTag, gamerTag => new Session(heartbeats.GetValueOrDefault(gamerTag)));
        });
    }
}
