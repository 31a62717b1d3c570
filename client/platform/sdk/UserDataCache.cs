using System.Collections;
using Core.Coroutines;
using Core.Service;

namespace Core.Platform.SDK;

/// <summary>
/// Data of many players, by gamer tag. What is asked for within a frame, or while a request is under way, goes into one
/// request.
/// </summary>
public sealed class UserDataCache<T>(string name, long ttlMs, UserDataCache<T>.CacheResolver resolver)
{
    private readonly Dictionary<long, UserDataCacheEntry> cache = [];
    private readonly List<long> gamerTagsPending = [];
    private readonly List<long> gamerTagsInFlight = [];
    private readonly Dictionary<long, T> result = [];
    private readonly string coroutineContext = $"userdatacache_{name}";
    private Promise<Dictionary<long, T>> nextPromise = new();

    /// <summary>Asks the platform for the data. It must read the list before it returns.</summary>
    public delegate Promise<Dictionary<long, T>> CacheResolver(List<long> gamerTags);

    private static long Now => (long)(Clock.UnscaledTime * 1000);

    /// <summary>The data of a player; the default value when the platform doesn't know the player.</summary>
    public Promise<T?> Get(long gamerTag) => GetBatch([gamerTag]).Map(players => players.GetValueOrDefault(gamerTag));

    /// <summary>The data of several players. The map serves the next batch, too: copy what shall be kept.</summary>
    public Promise<Dictionary<long, T>> GetBatch(IReadOnlyCollection<long> gamerTags)
    {
        if (gamerTagsPending.Count == 0) ServiceManager.Resolve<CoroutineService>().StartNew(coroutineContext, ResolveBatch());
        gamerTagsPending.AddRange(gamerTags);
        return nextPromise;
    }

    /// <summary>The data of a player: at once, and however old, when the last batch had it.</summary>
    public Promise<T?> GetCurrent(long gamerTag) =>
        result.TryGetValue(gamerTag, out var data) ? Promise<T?>.Successful(data) : Get(gamerTag);

    /// <summary>The newest data that is kept of a player, however old; the default value when there is none.</summary>
    public T? GetLatest(long gamerTag) => cache.TryGetValue(gamerTag, out var entry) ? entry.Data : default;

    public void Set(long gamerTag, T data) => cache[gamerTag] = new(data, Now);

    public void Remove(long gamerTag) => cache.Remove(gamerTag);

    private IEnumerator ResolveBatch()
    {
        do yield return Yielders.EndOfFrame;
        while (gamerTagsInFlight.Count > 0);

        var promise = nextPromise;
        nextPromise = new();
        result.Clear();
        foreach (var gamerTag in gamerTagsPending.Distinct())
        {
            if (cache.TryGetValue(gamerTag, out var entry) && !entry.IsExpired(ttlMs)) result[gamerTag] = entry.Data;
            else gamerTagsInFlight.Add(gamerTag);
        }
        gamerTagsPending.Clear();
        if (gamerTagsInFlight.Count == 0)
        {
            promise.CompleteSuccess(result);
            yield break;
        }

        // The resolver runs in a chain, so that one that throws fails the batch and doesn't block the next.
        var answer = Promise<List<long>>.Successful(gamerTagsInFlight).FlatMap(gamerTags => resolver(gamerTags));
        answer.Then(_ => gamerTagsInFlight.Clear()).Error(_ => gamerTagsInFlight.Clear());
        promise.Follow(answer.Map(Keep));
    }

    private Dictionary<long, T> Keep(Dictionary<long, T> players)
    {
        foreach (var (gamerTag, data) in players)
        {
            Set(gamerTag, data);
            result[gamerTag] = data;
        }
        return result;
    }

    private readonly record struct UserDataCacheEntry(T Data, long CacheTime)
    {
        /// <summary>Whether the data is too old. With a lifetime of 0 it never is.</summary>
        public bool IsExpired(long ttlMs) => ttlMs != 0 && Now - CacheTime > ttlMs;
    }
}
