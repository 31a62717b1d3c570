namespace Voyages;

/// <summary>Has at most one request for news of a voyage under way, since several screens ask for them at overlapping times.</summary>
public sealed class VoyageRefreshDispatcher
{
    private const string rulesBundleName = "voyagerefreshworkerrules";

    private static VoyageRefreshDispatcher? _instance;

    private readonly Dictionary<int, VoyageRefreshWorker> _workers = [];

    // Until they have been loaded, each request waits its turn.
    private Dictionary<(RefreshType Incoming, RefreshType Ongoing), ConcurrentBehavior> _rules = [];

    private VoyageRefreshDispatcher() => LoadRulesAsync().Forget();

    public static VoyageRefreshDispatcher Instance => _instance ??= new();

    /// <summary>Forgets what the last player has asked for.</summary>
    [ForgetsPlayer]
    public static void Reset()
    {
        var workers = _instance?._workers.Values.ToList() ?? [];
        _instance = null;
        foreach (var worker in workers) worker.Cancel();
    }

    public Task<NetMsg.Response> ProcessRequest(VoyageRefreshRequest request)
    {
        if (!_workers.TryGetValue(request.VoyageId, out var worker)) _workers[request.VoyageId] = worker = new(Judge, OnWorkerFinishedQueue);
        worker.ProcessRequest(request);
        return request.Answer;
    }

    private ConcurrentBehavior Judge(RefreshType incoming, RefreshType ongoing) => _rules.GetValueOrDefault((incoming, ongoing), ConcurrentBehavior.Queue);

    private void OnWorkerFinishedQueue(VoyageRefreshWorker worker) => _workers.Remove(_workers.First(known => known.Value == worker).Key);

    private async Task LoadRulesAsync()
    {
        if (await AssetBundleManager.LoadAssetAsync<string>(rulesBundleName, rulesBundleName) is { } json && VoyageRefreshWorkerRules.Read(json) is { } read) _rules = read.GetRules();
    }
}
