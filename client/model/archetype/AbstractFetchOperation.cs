using System.Collections;
using Core.Coroutines;
using Core.Service;

namespace Game.Archetype;

/// <summary>
/// Gathers what is asked for during a frame, fetches it at the frame's end, and tries again when that fails. Everybody
/// who waits is called in the end, also when there is nothing to give.
/// </summary>
public abstract class AbstractFetchOperation<TKey> : IFetchOperation where TKey : notnull
{
    private const int MaxRetries = 10;
    private const string Path = "archetype/batch_update";
    private const string RoutineName = "archetype_cache";

    private readonly OrderedDictionary<TKey, List<IArchetypeCallback>> _callbacks = [];
    private State _state;
    private int _retries;

    protected AbstractFetchOperation() => Start(Yielders.EndOfFrame);

    private enum State
    {
        Unsent,
        Pending,
        Complete,
    }

    public Signal<IFetchOperation> OnComplete { get; } = new();

    /// <summary>The name under which the request lists the keys.</summary>
    protected abstract string ParameterName { get; }

    public virtual bool AddId(long id, IArchetypeCallback? callback) => false;
    public virtual bool AddSymbol(string symbol, IArchetypeCallback? callback) => false;

    protected abstract Archetype? GetCached(TKey key);

    protected bool Add(TKey key, IArchetypeCallback? callback)
    {
        if (_state == State.Complete || _state == State.Pending && !_callbacks.ContainsKey(key)) return false;
        if (!_callbacks.TryGetValue(key, out var waiting)) _callbacks[key] = waiting = [];
        if (callback is not null) waiting.Add(callback);
        return true;
    }

    private void Start(Wait wait) => ServiceManager.Resolve<CoroutineService>().StartNew(RoutineName, SendAfter(wait));

    private IEnumerator SendAfter(Wait wait)
    {
        yield return wait;
        _state = State.Pending;
        NetMsg.Post(Path)
            .ArrayParam(ParameterName, _callbacks.Keys)
            .ArrayParam("versions", Enumerable.Repeat(0, _callbacks.Count))
            .OnSuccess(_ => Complete())
            .OnError(OnError)
            .Send();
    }

    private void OnError(NetMsg.Response response)
    {
        // What arrived and could not be used would be the same the next time.
        if (response.StatusCode != 200 && _retries < MaxRetries)
        {
            Start(Yielders.Seconds(_retries * _retries * 0.1f));
            _retries++;
            return;
        }
        // Not the request itself, which carries the player's token.
        Log.Error($"Abandoning archetype fetch after {Math.Max(1, _retries)} attempts, error: POST {Path} {response.StatusCode}");
        Complete();
    }

    private void Complete()
    {
        _state = State.Complete;
        foreach (var (key, waiting) in _callbacks)
        {
            var archetype = GetCached(key);
            foreach (var callback in waiting)
            {
                try { callback.OnArchetypeFetched(archetype); }
                catch (Exception e) { Log.Exception(e); }
            }
        }
        OnComplete.Raise(this);
    }
}
