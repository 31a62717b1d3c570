using Core.Coroutines;

[assembly: NetMsg.ObjectType<Game.Archetype.ArchetypeCache>]

namespace Game.Archetype;

/// <summary>
/// The definitions that the game has met so far. One that is missing is fetched from the server, together with all
/// others that are asked for in the same frame.
/// </summary>
public sealed partial class ArchetypeCache : NetMsg.RootObject, ISerializable
{
    public const string TypeSymbol = "archetype_cache";

    private readonly ArchetypeFactory _factory = new();
    private readonly Dictionary<long, Archetype> _archetypesById = [];
    private readonly Dictionary<string, Archetype> _archetypesBySymbol = [];
    private readonly List<IFetchOperation> _pendingFetches = [];

    /// <summary>The one cache. Only a restart of the game replaces it.</summary>
    public static ArchetypeCache Get => NetMsg.GetFirstAvailableInstance<ArchetypeCache>(TypeSymbol);

    public bool HasPendingFetches => _pendingFetches.Count > 0;
    public IReadOnlyCollection<Archetype> AllArchetypes => _archetypesById.Values;

    public override string GetObjectTypeName() => TypeSymbol;

    public void Serialize(IStreamSerializer s)
    {
        List<Archetype>? archetypes = s.isLoading ? null : [.. _archetypesById.Values];
        if (!s.SerializePolymorphicList("archetypes", ref archetypes, _factory.TryCreate) || !s.isLoading) return;
        foreach (var archetype in archetypes!)
        {
            _archetypesById[archetype.id] = archetype;
            if (!string.IsNullOrEmpty(archetype.symbol)) _archetypesBySymbol[archetype.symbol] = archetype;
        }
    }

    public Archetype? GetCached(long id) => _archetypesById.GetValueOrDefault(id);
    public Archetype? GetCached(string symbol) => _archetypesBySymbol.GetValueOrDefault(symbol);

    /// <summary>
    /// Calls back with the definition: at once, and returning true, when it is here already. Without a callback it is only
    /// made ready.
    /// </summary>
    public bool FetchById(long id, IArchetypeCallback? callback = null) =>
        Answer(GetCached(id), callback) || Fetch(fetch => fetch.AddId(id, callback), () => new FetchByIdOperation(this));

    /// <inheritdoc cref="FetchById"/>
    public bool FetchBySymbol(string symbol, IArchetypeCallback? callback = null) =>
        Answer(GetCached(symbol), callback) || Fetch(fetch => fetch.AddSymbol(symbol, callback), () => new FetchBySymbolOperation(this));

    /// <summary>Gives null when there is no such definition, or it is one of another kind.</summary>
    public async Task<T?> FetchByIdAsync<T>(long id) where T : Archetype
    {
        if (!FetchById(id)) await WaitForCompleteAsync();
        return GetCached(id) as T;
    }

    /// <inheritdoc cref="FetchByIdAsync"/>
    public async Task<T?> FetchBySymbolAsync<T>(string symbol) where T : Archetype
    {
        if (!FetchBySymbol(symbol)) await WaitForCompleteAsync();
        return GetCached(symbol) as T;
    }

    /// <summary>Calls back once all definitions that have been asked for until now are here.</summary>
    public void WaitForComplete(Action onComplete)
    {
        if (HasPendingFetches) _ = new FetchWaiter(_pendingFetches, onComplete);
        else onComplete();
    }

    /// <summary>As <see cref="WaitForComplete(Action)"/>, for a routine.</summary>
    public IWait WaitForComplete() => HasPendingFetches ? new FetchWaiter(_pendingFetches) : CompletedYieldInstruction.Instance;

    /// <inheritdoc cref="WaitForComplete(Action)"/>
    public Task WaitForCompleteAsync()
    {
        var completion = new TaskCompletionSource();
        WaitForComplete(completion.SetResult);
        return completion.Task;
    }

    private static bool Answer(Archetype? archetype, IArchetypeCallback? callback)
    {
        if (archetype is null) return false;
        callback?.OnArchetypeFetched(archetype);
        return true;
    }

    // Always false: the definition comes later.
    private bool Fetch(Predicate<IFetchOperation> add, Func<IFetchOperation> create)
    {
        if (_pendingFetches.Exists(add)) return false;
        var fetch = create();
        fetch.OnComplete.Add(done => _pendingFetches.Remove(done));
        add(fetch);
        _pendingFetches.Add(fetch);
        return false;
    }
}
