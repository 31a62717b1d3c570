/*
 * Pins are kept by the provider from the options, or by _noPins where a screen gives none, so
 * callers need no null check. SelectCrew sends a click to ToggleCrewPin while IsPinning is true.
 * SortCandidates asks the same provider for the pins and their order.
 */
using Game.PinnedCrew;

/// <remarks>Who comes first whatever the order. While the player pins, a click on a card pins or takes the pin away.</remarks>
public sealed partial class SelectCrewPanel
{
    private static readonly NullSelectCrewPinProvider _noPins = new();

    private PinnedButton? pinnedButton;
    private PinnedModeButton? pinnedModeButton;
    private bool _pinMode;
    private bool _pinRequestInProgress;

    public bool HasPinProvider => _options.PinProvider is not null;

    private ISelectCrewPinProvider PinProvider => _options.PinProvider ?? _noPins;
    private bool IsPinning => _options.HasPinMode && _pinMode;

    private void UpdatePinButton()
    {
        var hasMode = HasPinProvider && _options.HasPinMode;
        pinnedModeButton?.Object.SetActive(hasMode);
        if (hasMode) pinnedModeButton?.Initialize(SetPinMode, _pinMode);
        else pinnedButton?.Initialize(PinProvider, SelectedCrew is { inBuyBackState: false } ? SelectedCrew : null);
    }

    private void SetPinMode(bool value)
    {
        _pinMode = value;
        UpdatePinButton();
        // The selected card's button may only become clickable, or stop being so, with the mode.
        ShowSelection();
    }

    private async void ToggleCrewPin(Crew? crew)
    {
        // One request at a time; a provider that returns no request ends it here.
        if (crew is null || _pinRequestInProgress || (PinProvider.IsPinned(crew) ? PinProvider.Unpin(crew) : PinProvider.Pin(crew)) is not { } request) return;
        _pinRequestInProgress = true;
        var generation = panelGeneration;
        await request.SendAsync(lockUI: false);
        // The picker may have been opened for something else meanwhile.
        if (IsDestroyed || generation != panelGeneration) return;
        _pinRequestInProgress = false;
        // Only the marks change here; the rows move with the next RefreshList.
        foreach (var card in VisibleCards()) card.InitializePinDisplay(PinProvider);
        UpdatePinButton();
    }
}
