namespace Core.Platform.SDK.Entitlements;

/// <summary>Keeps those who want to know the player's rights up to date, for as long as the platform lives.</summary>
public sealed class EntitlementSubscriber(PlatformService platform)
{
    private readonly Dictionary<(string Symbol, string State), Followed> _followed = [];

    /// <summary>Calls back at once with what is known, which is nothing at first.</summary>
    public void SubscribeGranted(string entitlement, Action<List<Entitlement>> callback) => Subscribe(entitlement, "granted", callback);

    /// <inheritdoc cref="SubscribeGranted"/>
    public void SubscribeClaimed(string entitlement, Action<List<Entitlement>> callback) => Subscribe(entitlement, "claimed", callback);

    public void Refresh()
    {
        foreach (var (symbol, state) in _followed.Keys) Refresh(symbol, state);
    }

    private void Subscribe(string symbol, string state, Action<List<Entitlement>> callback)
    {
        var isNew = !_followed.TryGetValue((symbol, state), out var followed);
        if (followed is null) _followed[(symbol, state)] = followed = new();
        followed.Callbacks.Add(callback);
        callback(followed.Entitlements);
        if (isNew) Refresh(symbol, state);
    }

    private void Refresh(string symbol, string state) => platform.Entitlements.Get(symbol, state).Then(reply =>
    {
        var followed = _followed[(symbol, state)];
        followed.Entitlements = reply.entitlements;
        foreach (var callback in followed.Callbacks.ToArray()) callback(reply.entitlements);
    }).Error(error => Log.Error($"{error}"));

    private sealed class Followed
    {
        public List<Action<List<Entitlement>>> Callbacks { get; } = [];
        public List<Entitlement> Entitlements { get; set; } = [];
    }
}
