/*
 * Joins an offerwall provider to the game: it connects, makes one placement, and passes that
 * placement's signals on to its own subscribers. Initialize starts the connection, and until it
 * succeeds offerwallPlacement is null, so Available is false and Preload does nothing. Content is
 * requested on connecting and again after each dismissal.
 */
using Core.Service;

namespace Game.Offerwall;

/// <summary>Connects to the offers when the game has begun, and has the next ones brought after each visit.</summary>
public sealed class OfferwallService(string placement, IOfferwallProvider provider) : IOfferwallService, IDisposable
{
    private const string PlacementKey = "tapjoy_offerwall_placement";

    /// <summary>
    /// Subscribers are tied to these two signals and not to the placement, so they can subscribe
    /// before it exists.
    /// </summary>
    private readonly Signal _ready = new();
    private readonly Signal _closed = new();
    private IOfferwallPlacement? offerwallPlacement;
    private bool _isDisposed;

    public bool Available => offerwallPlacement is { IsContentReady: true };

    /// <summary>The settings of the build say whether there is such a service.</summary>
    public static void InstallOfferwallService() => ServiceManager.ProvideWithDefaultContainer<IOfferwallService>(
        Config.HasString(PlacementKey) ? new OfferwallService(Config.GetString(PlacementKey), new LocalOfferwall()) : new NullOfferwallService());

    /// <summary>
    /// Returns before the connection is made; what goes wrong on the way is told in the log, and
    /// Available stays false.
    /// </summary>
    public void Initialize() => ConnectAsync().Forget();

    public IDisposable Subscribe(Action onAvailable, Action onClosed)
    {
        _ready.Add(onAvailable);
        _closed.Add(onClosed);
        // Disposing removes the same two delegates; until then the signals keep hold of the
        // subscriber.
        return new Subscription(() =>
        {
            _ready.Remove(onAvailable);
            _closed.Remove(onClosed);
        });
    }

    public void TryShow()
    {
        if (Available) offerwallPlacement!.ShowContent();
        else Log.Warning("[Offerwall] Clicked Offerwall but offerwall not available");
    }

    public void Preload() => offerwallPlacement?.RequestContent();

    public void Dispose() => _isDisposed = true;

    private async Task ConnectAsync()
    {
        var account = Account.Instance;
        if (account.environment.tapjoySdkKeyAndroid is not { Length: > 0 } key)
        {
            Log.Error("[Offerwall] SDK key is missing, aborting initialization");
            return;
        }
        // It has to know what it may keep before it hears of the player.
        provider.SetPrivacy(account.consent, account.u13, $"1Y{(account.ccpaOptedOut ? 'Y' : 'N')}N");
        var connection = await provider.ConnectAsync(key, $"{account.kelmid}");
        // The service may have been disposed of during the wait, and then it makes no placement.
        if (_isDisposed) return;
        switch (connection.State)
        {
            case ConnectionState.Connected:
                Log.Info($"[Offerwall] Creating placement {placement}");
                offerwallPlacement = provider.CreatePlacement(placement);
                // Both handlers go on before content is requested, because a provider may raise
                // ContentReady within the request, as LocalOfferwall does, and a later handler
                // would miss it.
                offerwallPlacement.ContentReady.Add(_ready.Raise);
                offerwallPlacement.ContentDismissed.Add(OnDismissed);
                // A button may have asked already, in vain.
                Preload();
                break;
            // A warning makes no placement either, so for the player it is the same as a failure.
            case ConnectionState.Warning:
                Log.Error($"[Offerwall] Connect warning ({connection.Code}): {connection.Message}");
                break;
            default:
                Log.Error($"[Offerwall] Connect failed ({connection.Code}): {connection.Message}");
                break;
        }
    }

    private void OnDismissed()
    {
        // Asks before it tells: if content comes at once, Available is true again by the time
        // subscribers hear of the closing, and the button stays.
        Preload();
        _closed.Raise();
    }

    private sealed class Subscription(Action end) : IDisposable
    {
        public void Dispose() => end();
    }
}
