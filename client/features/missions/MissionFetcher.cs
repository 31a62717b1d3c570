using System.Collections;
using Core.Coroutines;
using Core.Service;

/// <summary>
/// Gives whole missions to those who ask: at once when they are there, or else after the reply. What is missing is asked of the server in
/// one request a frame, however many screens want it. When the request fails, the player reads why and the tasks are cancelled.
/// </summary>
public sealed class MissionFetcher(Character character)
{
    private readonly HashSet<int> _queuedIdFetches = [];
    private readonly HashSet<string> _queuedSymbolFetches = [];
    private readonly HashSet<int> _unknownIds = [];
    private readonly HashSet<string> _unknownSymbols = [];
    private List<Waiter> _waiters = [];
    private bool _isScheduled;
    private bool _lockUIOnNextFetch;

    /// <summary>Null when there is no such mission.</summary>
    /// <param name="lockUI">Whether the player cannot do anything else while a request is needed.</param>
    public async Task<Mission?> FetchAsync(int id, bool lockUI = false) => (await FetchAsync([id], lockUI))[0];

    /// <inheritdoc cref="FetchAsync(int, bool)"/>
    public async Task<Mission?> FetchAsync(string symbol, bool lockUI = false) => (await FetchAsync(new Waiter([], symbol), lockUI))[0];

    /// <summary>Several missions, in the order of their ids; null for those that there aren't.</summary>
    public Task<Mission?[]> FetchAsync(IEnumerable<int> ids, bool lockUI = false) => FetchAsync(new Waiter([.. ids], null), lockUI);

    public static bool IsMissionComplete(Mission? mission) => mission is { symbol: not null, quests: not null };

    public bool IsMissionPending(int id) => _queuedIdFetches.Contains(id);
    public bool IsMissionPending(string symbol) => _queuedSymbolFetches.Contains(symbol);

    /// <summary>Whether the captain had nothing of this mission before it was asked for here.</summary>
    public bool HasBrought(Mission mission) => _unknownIds.Contains(mission.id) || mission.symbol is { } symbol && _unknownSymbols.Contains(symbol);

    private Task<Mission?[]> FetchAsync(Waiter waiter, bool lockUI)
    {
        Fetch(waiter, lockUI);
        return waiter.Answer.Task;
    }

    private void Fetch(Waiter waiter, bool lockUI)
    {
        var missions = waiter.Find(character);
        if (Array.TrueForAll(missions, IsMissionComplete))
        {
            waiter.Answer.SetResult(missions);
            return;
        }
        if (waiter.Symbol is { } symbol)
        {
            if (missions[0] is null) _unknownSymbols.Add(symbol);
            if (_queuedSymbolFetches.Add(symbol)) Forget(missions[0]);
        }
        for (var i = 0; i < waiter.Ids.Length; i++)
        {
            if (missions[i] is null) _unknownIds.Add(waiter.Ids[i]);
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
            foreach (var waiter in waiters) Deliver(waiter);
        }

        void Fail(NetMsg.Response reply)
        {
            Unlock();
            ErrorPanel.DoStandardError(reply);
            foreach (var waiter in waiters) waiter.Answer.SetCanceled();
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
            waiter.Answer.SetResult(missions);
            return;
        }
        waiter.IsRepeated = true;
        Fetch(waiter, false);
    }

    // The old list of quests must not pass for the answer.
    private static void Forget(Mission? mission) => mission?.quests = null;

    private sealed class Waiter(int[] ids, string? symbol)
    {
        public int[] Ids => ids;
        public string? Symbol => symbol;
        public TaskCompletionSource<Mission?[]> Answer { get; } = new();
        public bool IsRepeated { get; set; }

        public Mission?[] Find(Character character) =>
            symbol is null ? Array.ConvertAll(ids, character.GetMissionById) : [character.GetMissionBySymbol(symbol)];

        public override string ToString() => symbol ?? string.Join(", ", ids);
    }
}
