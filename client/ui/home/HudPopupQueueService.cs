using System.Collections;
using Core.Coroutines;
using Core.Service;
using CorvaneEngine;

namespace Game.Hud;

/// <summary>
/// Shows a player who comes home what there is to tell, one popup after the other: at most as many as the server says, and not
/// too soon after the last offer.
/// </summary>
public sealed partial class HudPopupQueueService : IDisposable
{
    private const double Delay = 0.25;

    // So long a hand has to rest that isn't on its way to a button.
    private const double Stillness = 1;

    private readonly List<IHudPopupProvider> _providers = [];
    private DateTime? _lastForcedPopupTime;
    private Routine? _forcePopupOnHudAfterDelayCoroutine;
    private PopupChain? _currentChain;
    private bool _listens;

    public HudPopupQueueService(bool delayInitialization)
    {
        if (!delayInitialization) Initialize();
    }

    /// <summary>For a program that plays by itself: nothing opens that it hasn't asked for.</summary>
    public static bool IsSilent { get; set; }

    /// <summary>Whether one popup follows the other now.</summary>
    public bool IsRunning => _currentChain is not null;

    private static PlayerEnvironment.HudPopupQueueConfig Limits => Account.Instance.environment.hudPopupQueueConfig;

    private bool HasCooledDown => _lastForcedPopupTime is not { } last || (Clock.UtcNow - last).TotalSeconds > Limits.popupCooldownSeconds;

    /// <summary>
    /// What a mission has brought, the captain's new level, and whoever shows him something come first. Who goes on with a story passes by
    /// here, or looks at the star map: that is not yet home. A scan that he has begun stays in sight.
    /// </summary>
    private static bool IsBusy => RewardsPanel.IsGoingOn || TutorialManager.instance.HasCommands || UIMgr.Instance.IsAnyUILocked || HUD.IsMapMode
        || LocationInfoPanel.Shown is { IsScanning: true };

    /// <summary>From now on it watches for the player to come home.</summary>
    public void Initialize() => Listen(true);

    public void Dispose()
    {
        Listen(false);
        AbortPopupChain();
        _forcePopupOnHudAfterDelayCoroutine?.Stop();
    }

    public void AddProvider(IHudPopupProvider provider)
    {
        _providers.Add(provider);
        _providers.StableSort((a, b) => a.Priority.CompareTo(b.Priority));
    }

    public void RemoveProvider(IHudPopupProvider provider) => _providers.Remove(provider);

    /// <summary>Begins a run now.</summary>
    /// <param name="overrideProviders">Asked in place of all that are registered.</param>
    /// <param name="continuation">Called once, when nothing more opens.</param>
    /// <param name="delayInitialization">Whether the service stays deaf after it, as it was before <see cref="Initialize"/>.</param>
    public void MakeAndRunPopupChain(IReadOnlyList<IHudPopupProvider>? overrideProviders, Action? continuation, bool hudMustBeHighestPanelShown, bool delayInitialization)
    {
        Listen(false);
        _currentChain = new(this, overrideProviders ?? _providers, continuation, hudMustBeHighestPanelShown, delayInitialization);
        _currentChain.RecurThroughChain();
    }

    /// <summary>After a purchase nothing more is offered.</summary>
    public void AbortPopupChain() => _currentChain?.Abort();

    public void ResetCooldown() => _lastForcedPopupTime = Clock.UtcNow;

    public void ClearCooldown() => _lastForcedPopupTime = null;

    private void Listen(bool listens)
    {
        if (listens == _listens) return;
        _listens = listens;
        if (listens) UIMgr.Instance.OnCoveredChanged.Add(OnCoveredChanged);
        else UIMgr.Instance.OnCoveredChanged.Remove(OnCoveredChanged);
    }

    private void OnCoveredChanged(bool isCovered)
    {
        _forcePopupOnHudAfterDelayCoroutine?.Stop();
        _forcePopupOnHudAfterDelayCoroutine = null;
        if (IsSilent || isCovered || UIMgr.Instance.TopPanel is not (HUD or HUDHideable)) return;
        if (HasCooledDown && _providers.Exists(provider => provider.HasPopupToShow))
            _forcePopupOnHudAfterDelayCoroutine = ServiceManager.Resolve<CoroutineService>().StartRoutine(BeginSoon());
    }

    private IEnumerator BeginSoon()
    {
        yield return Wait.RealSeconds(Delay);
        // Nothing slips under a press that is meant for something else.
        var (hand, still) = (Input.HandPosition, 0.0);
        while (still < Stillness)
        {
            yield return Wait.RealSeconds(Delay);
            (hand, still) = (Input.HandPosition, Input.HandPosition == hand && !IsBusy ? still + Delay : 0);
        }
        _forcePopupOnHudAfterDelayCoroutine = null;
        MakeAndRunPopupChain(null, null, hudMustBeHighestPanelShown: true, delayInitialization: false);
    }
}
