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
        pinButton.Interactable = false;
    }

    protected override void OnCreated() => pinButton.OnClick.Add(OnClicked);

    protected override void OnDestroyed() => pinButton.OnClick.Remove(OnClicked);

    private void OnClicked()
    {
        if (_state == PinButtonState.Unpinned) SetState(PinButtonState.Pinning);
        else if (_state == PinButtonState.Pinned) SetState(PinButtonState.Unpinning);
    }

    private void SetState(PinButtonState state)
    {
        _state = state;
        SetView(state);
        // The answer may come when the button has long stood for somebody else.
        var asked = _crew;
        if (state == PinButtonState.Pinning) _pinProvider!.Pin(_crew, _ => Settle(asked, isDone: true), _ => Settle(asked, isDone: false));
        if (state == PinButtonState.Unpinning) _pinProvider!.Unpin(_crew, _ => Settle(asked, isDone: true), _ => Settle(asked, isDone: false));
    }

    private void Settle(Crew? asked, bool isDone)
    {
        if (IsDestroyed || asked != _crew || _state is PinButtonState.Unpinned or PinButtonState.Pinned) return;
        SetState(isDone == (_state == PinButtonState.Pinning) ? PinButtonState.Pinned : PinButtonState.Unpinned);
    }

    private void SetView(PinButtonState state)
    {
        switch (state)
        {
            case PinButtonState.Unpinned: iconDisplay.Sprite = pinOff; break;
            case PinButtonState.Pinned: iconDisplay.Sprite = pinOn; break;
            case PinButtonState.Pinning or PinButtonState.Unpinning: break;
            default: throw new ArgumentOutOfRangeException(nameof(state));
        }
        pinButton.Interactable = state is PinButtonState.Unpinned or PinButtonState.Pinned;
    }
}
