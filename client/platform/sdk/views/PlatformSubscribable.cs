using System.Collections;
using Core.Coroutines;
using Core.Service;

namespace Core.Platform.SDK;

/// <summary>
/// What one of the platform's services keeps for the player, in named scopes, each with its subscribers. All scopes that are
/// asked for within a frame go into one request. One that fails is repeated, later and later.
/// </summary>
/// <typeparam name="ScopedRsp">What the platform answers.</typeparam>
/// <typeparam name="Data">What a scope holds.</typeparam>
public abstract class PlatformSubscribable<ScopedRsp, Data>
{
    private readonly string service;
    private readonly Dictionary<string, Data> scopedData = [];
    private readonly Dictionary<string, List<PlatformSubscription<Data>>> scopedSubscriptions = [];
    private readonly Dictionary<string, ScheduledRefresh> scheduledRefreshes = [];
    private readonly List<string> nextRefreshScopes = [];
    private Promise<Unit>? nextRefreshPromise;
    private int retry;

    protected PlatformSubscribable(PlatformService platform, IPlatformRequester requester, string service)
    {
        (Platform, Requester, this.service) = (platform, requester, service);
        platform.Notification.Subscribe($"{service}.refresh", payload => OnRefreshNotice(RefreshNotice.Read(payload)));
        platform.OnReady.Then(_ => platform.TimeOverrideChanged += RefreshAll);
        platform.OnShutdown += StopWaiting;
    }

    protected PlatformService Platform { get; }
    protected IPlatformRequester Requester { get; }

    private static CoroutineService Routines => ServiceManager.Resolve<CoroutineService>();

    /// <summary>Calls back with what the scope holds: at once when that is known, and whenever it is fetched.</summary>
    public PlatformSubscription<Data> Subscribe(string scope, Action<Data> callback, bool forceRefresh = false)
    {
        if (!scopedSubscriptions.TryGetValue(scope, out var subscriptions)) scopedSubscriptions[scope] = subscriptions = [];
        var subscription = new PlatformSubscription<Data>(scope, callback, Unsubscribe);
        subscriptions.Add(subscription);
        if (!forceRefresh && scopedData.TryGetValue(scope, out var data)) callback(data);
        // What the first one has asked for is for all of them.
        else if (forceRefresh || subscriptions.Count == 1) Refresh(scope);
        return subscription;
    }

    public PlatformSubscription<Data> Subscribe(Action<Data> callback) => Subscribe("", callback);

    /// <summary>Fetches a scope again, or all of them when it has no name. Nobody needs one without subscribers.</summary>
    public Promise<Unit> Refresh(string scope)
    {
        if (scope.Length == 0)
        {
            nextRefreshScopes.Clear();
            nextRefreshScopes.AddRange(scopedSubscriptions.Keys);
        }
        else if (!scopedSubscriptions.ContainsKey(scope)) return Promise<Unit>.Successful(PromiseBase.Unit);
        else Await(scope);
        return Gather();
    }

    /// <summary>Waits for the request that leaves at the end of this frame, if there is one, and gives its error, if it has one.</summary>
    public async Task<ErrorCode?> NextRefreshAsync()
    {
        if (nextRefreshPromise is not { } next) return null;
        try { await next; }
        catch (ErrorCode error) { return error; }
        return null;
    }

    protected abstract void OnRefresh(ScopedRsp reply);

    protected virtual Promise<ScopedRsp> ExecuteRequest(string address) => Requester.Request<ScopedRsp>(Method.GET, address, null, true);

    protected Data? GetData(string scope) => scopedData.GetValueOrDefault(scope);

    /// <summary>Hands a scope's data to its subscribers, the latest first. Without any, it is forgotten.</summary>
    protected void Notify(string scope, Data data)
    {
        if (!scopedSubscriptions.TryGetValue(scope, out var subscriptions)) return;
        scopedData[scope] = data;
        foreach (var subscription in Enumerable.Reverse(subscriptions).ToArray())
        {
            // Another one may have ended it.
            if (!subscriptions.Contains(subscription)) continue;
            try { subscription.Invoke(data); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    /// <summary>Fetches a scope after a while, unless that happens before anyway.</summary>
    protected void ScheduleRefresh(long seconds, string scope)
    {
        var time = Clock.UtcNow.AddSeconds(seconds);
        if (scheduledRefreshes.TryGetValue(scope, out var scheduled))
        {
            if (scheduled.RefreshTime <= time) return;
            scheduled.Routine.Stop();
        }
        scheduledRefreshes[scope] = new(Routines.StartNew($"{service}.refresh", RefreshLater(seconds, scope)), time);
    }

    private void Unsubscribe(PlatformSubscription<Data> subscription)
    {
        if (!scopedSubscriptions.TryGetValue(subscription.Scope, out var subscriptions)) return;
        subscriptions.Remove(subscription);
        if (subscriptions.Count > 0) return;
        scopedSubscriptions.Remove(subscription.Scope);
        scopedData.Remove(subscription.Scope);
    }

    private void RefreshAll() => Refresh("");

    private void Await(string scope)
    {
        if (!nextRefreshScopes.Contains(scope)) nextRefreshScopes.Add(scope);
    }

    private Promise<Unit> Gather()
    {
        if (nextRefreshPromise is { } gathering) return gathering;
        var promise = nextRefreshPromise = new();
        Routines.StartNew($"{service}.batch", SendBatch(promise));
        return promise;
    }

    private IEnumerator SendBatch(Promise<Unit> promise)
    {
        yield return Yielders.EndOfFrame;
        nextRefreshPromise = null;
        var scopes = nextRefreshScopes.ToArray();
        nextRefreshScopes.Clear();
        var names = string.Join(',', scopes);
        var answer = ExecuteRequest($"/object/{service}/{Platform.User.id}{(names.Length > 0 ? $"?scope={names}" : "")}").Map(reply =>
        {
            OnRefresh(reply);
            return PromiseBase.Unit;
        });
        answer.Then(_ =>
        {
            retry = 0;
            promise.CompleteSuccess(PromiseBase.Unit);
        }).Error(error =>
        {
            promise.CompleteError(error);
            TryAgain(scopes);
        });
    }

    private void TryAgain(string[] scopes)
    {
        foreach (var scope in scopes) Await(scope);
        if (scopes.Length > 0) ScheduleRefresh(SubscribableConsts.RETRY_DELAYS[Math.Min(retry, SubscribableConsts.RETRY_DELAYS.Length - 1)], scopes[0]);
        // Without a network it isn't the platform that needs a rest.
        if (ReachabilityVerifier.Obstacle is null) retry++;
    }

    private IEnumerator RefreshLater(long seconds, string scope)
    {
        yield return Wait.RealSeconds(seconds);
        scheduledRefreshes.Remove(scope);
        Refresh(scope);
        if (nextRefreshPromise is not null) yield break;
        // Nobody wants this one any more, but others may have failed together with it.
        nextRefreshScopes.RemoveAll(waiting => !scopedSubscriptions.ContainsKey(waiting));
        if (nextRefreshScopes.Count > 0) Gather();
    }

    private void OnRefreshNotice(RefreshNotice notice)
    {
        IEnumerable<string> scopes = notice.Scopes.Count > 0 ? notice.Scopes : [.. scopedSubscriptions.Keys];
        foreach (var scope in scopes)
        {
            if (notice.Delay > 0) ScheduleRefresh(Random.Shared.Next(notice.Delay), scope);
            else Refresh(scope);
        }
    }

    private void StopWaiting()
    {
        Platform.TimeOverrideChanged -= RefreshAll;
        foreach (var refresh in scheduledRefreshes.Values) refresh.Routine.Stop();
        scheduledRefreshes.Clear();
    }
}
