/*
 * Turns a click into a pin or unpin request from the provider and shows the outcome by icon.
 * Initialize sets the provider and crew member, and has to run before a click can be served. A
 * click moves the state to Pinning or Unpinning, which blocks further clicks, and the reply
 * settles it as Pinned or Unpinned.
 */
namespace Game.PinnedCrew;

/// <summary>Pins a crew member, or takes the pin away. It cannot be used until the server has answered.</summary>
public sealed class PinnedButton : Component
{
    private readonly Button pinButton = null!;
    private readonly Image iconDisplay = null!;

    private Crew? _crew;
    private PinButtonState _state;
    private ISelectCrewPinProvider? _pinProvider;

    public enum PinButtonState
    {
        Unpinned = 0,
        Pinning = 1,
        Pinned = 2,
        Unpinning = 3,
    }

    public Sprite? pinOn { get; set; }
    public Sprite? pinOff { get; set; }

    /// <summary>Without a crew member the button shows no pin and cannot be used.</summary>
    public void Initialize(ISelectCrewPinProvider provider, Crew? crew)
    {
        (_pinProvider, _crew) = (provider, crew);
        if (crew is not null)
        {
            SetState(provider.IsPinned(crew) ? PinButtonState.Pinned : PinButtonState.Unpinned);
            return;
        }
        SetView(PinButtonState.Unpinned);
        // SetView has just made the button usable, as it does for Unpinned, so this has to come
        // after it.
        pinButton.Interactable = false;
    }

    protected override void OnCreated() => pinButton.OnClick.Add(OnClicked);

    protected override void OnDestroyed() => pinButton.OnClick.Remove(OnClicked);

    private void OnClicked()
    {
        if (_state == PinButtonState.Unpinned) Send(PinButtonState.Pinning, _pinProvider!.Pin(_crew!));
        else if (_state == PinButtonState.Pinned) Send(PinButtonState.Unpinning, _pinProvider!.Unpin(_crew!));
    }

    private void SetState(PinButtonState state)
    {
        _state = state;
        SetView(state);
    }

    private async void Send(PinButtonState state, NetMsg.Builder? request)
    {
        SetState(state);
        if (request is null) return;
        var asked = _crew;
        var reply = await request.SendAsync(lockUI: false);
        // The button may have long stood for somebody else.
        if (IsDestroyed || asked != _crew || _state is PinButtonState.Unpinned or PinButtonState.Pinned) return;
        // A failed request returns to the state before the click. Pinning with an error compares
        // true with false and gives Unpinned; Unpinning with an error compares true with true and
        // gives Pinned. Without an error the results are the other way round.
        SetState(reply.IsError == (_state == PinButtonState.Unpinning) ? PinButtonState.Pinned : PinButtonState.Unpinned);
    }

    private void SetView(PinButtonState state)
    {
        switch (state)
        {
            case PinButtonState.Unpinned: iconDisplay.Sprite = pinOff; break;
            case PinButtonState.Pinned: iconDisplay.Sprite = pinOn; break;
            // The old icon stays while the reply is awaited.
            case PinButtonState.Pinning or PinButtonState.Unpinning: break;
            default: throw new ArgumentOutOfRangeException(nameof(state));
        }
        pinButton.Interactable = state is PinButtonState.Unpinned or PinButtonState.Pinned;
    }
}
