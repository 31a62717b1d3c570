using System.Collections;
using Core.Coroutines;
using Core.Service;

/// <summary>
/// Gives whole missions to those who ask. What is missing of them is asked of the server in one request a frame, however
/// many screens want it.
/// </summary>
public sealed class MissionFetcher(Character character)
{
    private readonly HashSet<int> _queuedIdFetches = [];
    private readonly HashSet<string> _queuedSymbolFetches = [];
    private List<Waiter> _waiters = [];
    private bool _isScheduled;
    private bool _lockUIOnNextFetch;

    /// <summary>Calls back at once when the mission is there, or else after the reply: with null when there is no such mission.</summary>
    public void FetchById(int id, Action<Mission?> callback, bool lockUI) =>
        Fetch(new([id], null, missions => callback(missions[0])), lockUI);

    /// <inheritdoc cref="FetchById"/>
    public void FetchBySymbol(string symbol, Action<Mission?> callback, bool lockUI) =>
        Fetch(new([], symbol, missions => callback(missions[0])), lockUI);

    /// <summary>As <see cref="FetchById"/>, for several missions. The result has the order of the ids.</summary>
    public void FetchMultiById(IEnumerable<int> ids, Action<Mission?[]> callback, bool lockUI) =>
        Fetch(new([.. ids], null, callback), lockUI);

    public static bool IsMissionComplete(Mission? mission) => mission is { symbol: not null, quests: not null };

    public bool IsMissionPending(int id) => _queuedIdFetches.Contains(id);
    public bool IsMissionPending(string symbol) => _queuedSymbolFetches.Contains(symbol);

    private void Fetch(Waiter waiter, bool lockUI)
    {
        var missions = waiter.Find(character);
        if (Array.TrueForAll(missions, IsMissionComplete))
        {
            waiter.Callback(missions);
            return;
        }
        if (waiter.Symbol is { } symbol && _queuedSymbolFetches.Add(symbol)) Forget(missions[0]);
        for (var i = 0; i < waiter.Ids.Length; i++)
        {
            if (!IsMissionComplete(missions[i]) && _queuedIdFetches.Add(waiter.Ids[i])) Forget(missions[i]);
        }
        _waiters.Add(waiter);
        _lockUIOnNextFetch |= lockUI;
        if (_isScheduled) return;
        _isScheduled = true;
        ServiceManager.Resolve<CoroutineService>().StartNew(nameof(MissionFetcher), SendAtEndOfFrame());
    }

    private IEnumerator SendAtEndOfFrame()
    {
        yield return Yielders.EndOfFrame;
        _isScheduled = false;

        var (ids, symbols, waiters, isLocking) = (_queuedIdFetches.ToArray(), _queuedSymbolFetches.ToArray(), _waiters, _lockUIOnNextFetch);
        _queuedIdFetches.Clear();
        _queuedSymbolFetches.Clear();
        _waiters = [];
        _lockUIOnNextFetch = false;
        if (isLocking) UIMgr.Instance.IsUILocked = true;
        MissionMessages.Info(ids, symbols).OnSuccess(_ => DeliverAll()).OnError(Fail).Send();

        void DeliverAll()
        {
            Unlock();
            foreach (var waiter in waiters)
            {
                try { Deliver(waiter); }
                catch (Exception e) { Log.Exception(e); }
            }
        }

        void Fail(NetMsg.Response reply)
        {
            Unlock();
            ErrorPanel.DoStandardError(reply);
        }

        void Unlock()
        {
            if (isLocking) UIMgr.Instance.IsUILocked = false;
        }
    }

    /// <summary>What a reply leaves out is asked for once more. After that the caller gets what there is.</summary>
    private void Deliver(Waiter waiter)
    {
        var missions = waiter.Find(character);
        if (waiter.IsRepeated && !Array.TrueForAll(missions, IsMissionComplete))
        {
            Log.Warning($"The server does not know the missions {waiter}");
            waiter.Callback(missions);
            return;
        }
        Fetch(waiter with { IsRepeated = true }, false);
    }

    // The old list of quests must not pass for the answer.
    private static void Forget(Mission? mission) => mission?.quests = null;

    private sealed record Waiter(int[] Ids, string? Symbol, Action<Mission?[]> Callback, bool IsRepeated = false)
    {
        public Mission?[] Find(Character character) =>
            Symbol is null ? Array.ConvertAll(Ids, character.GetMissionById) : [character.GetMissionBySymbol(Symbol)];

        public override string ToString() => Symbol ?? string.Join(", ", Ids);
    }
}
