namespace Core.Platform.SDK.Stats;

/// <summary>Small texts that the platform keeps for players, groups and others, by what they are called.</summary>
public sealed class StatsService(PlatformService platform, IPlatformRequester requester)
{
    private const long TTL_MS = 15 * 60 * 1000;

    // They ask by this service's own means, so they end with it.
    private readonly Dictionary<string, UserDataCache<Dictionary<string, string>>> caches = [];

    /// <summary>Those of an object, such as the public ones of a group: "game", "public", "group" and its id. Null when it has none.</summary>
    public Promise<Dictionary<string, string>?> GetStats(string domain, string access, string type, long id) => GetCache($"{domain}.{access}.{type}.").Get(id);

    /// <summary>Writes some of the player's own.</summary>
    public Promise<EmptyResponse> SetStats(string access, IReadOnlyDictionary<string, string> stats)
    {
        var (prefix, id) = ($"client.{access}.player.", platform.User.id);
        var update = new StatUpdates { set = [.. stats.Select(stat => new StatEntry { k = stat.Key, v = stat.Value })] };
        return requester.Request<EmptyResponse>(Method.POST, $"/object/stats/{prefix}{id}/client/stringlist", update, true).Then(_ =>
        {
            var cache = GetCache(prefix);
            cache.GetCurrent(id).Then(known =>
            {
                // The answer may be older than what has been written since.
                var all = new Dictionary<string, string>(cache.GetLatest(id) ?? known ?? []);
                foreach (var (name, value) in stats) all[name] = value;
                cache.Set(id, all);
            });
        });
    }

    public UserDataCache<Dictionary<string, string>> GetCache(string prefix)
    {
        if (!caches.TryGetValue(prefix, out var cache)) caches[prefix] = cache = new("Stats." + prefix, TTL_MS, ids => Resolve(prefix, ids));
        return cache;
    }

    private Promise<Dictionary<long, Dictionary<string, string>>> Resolve(string prefix, List<long> ids)
    {
        var objects = string.Join(',', ids.Select(id => $"{prefix}{id}"));
        return requester.Request<BatchReadStatsResponse>(Method.GET, $"/basic/stats/client/batch?format=stringlist&objectIds={objects}", null, true).Map(reply =>
        {
            Dictionary<long, Dictionary<string, string>> found = [];
            foreach (var entry in reply.results)
            {
                var stats = found[entry.id] = [];
                foreach (var stat in entry.stats) stats[stat.k] = stat.v;
            }
            return found;
        });
    }
}

public sealed class BatchReadStatsResponse
{
    public List<BatchReadEntry> results = [];
}

public sealed class BatchReadEntry
{
    public long id;
    public List<StatEntry> stats = [];
}

public sealed class StatEntry
{
    public string k = "";
    public string v = "";
}

public sealed class StatUpdates
{
    public List<StatEntry> set = [];
}
