/// <summary>
/// A gate of the hangar with what stands before it: a shuttle that is back, the time of one that is away, one that waits for a
/// mission, or the door of a bay that has yet to be built.
/// </summary>
public sealed partial class ShuttleGate : Component
{
    private readonly SceneObject progressGroup = null!;
    private readonly Text expirationTimerText = null!;
    private readonly ProgressBar progressBar = null!;
    private readonly SceneObject card = null!;
    private readonly WebSprite factionIcon = null!;
    private readonly SceneObject placeIcon = null!;
    private readonly Text missionTitle = null!;
    private readonly Text missionName = null!;
    private readonly Button actionButton = null!;
    private readonly BuyButton purchaseBtn = null!;

    private Shuttle? _shuttle;
    private bool _isFirst;

    // Null until it has been seen.
    private State? _state;

    /// <summary>What there is at a gate.</summary>
    public enum State
    {
        /// <summary>No bay, and none to be had yet.</summary>
        Closed,
        /// <summary>The next bay that can be built.</summary>
        ForSale,
        Free,
        Away,
        Back,
    }

    /// <summary>Shows a shuttle that has left on a mission.</summary>
    /// <param name="isFirst">Whether it is the one that the player is to welcome first.</param>
    public void Show(Shuttle shuttle, bool isFirst)
    {
        if (_shuttle != shuttle) _state = null;
        (_shuttle, _isFirst) = (shuttle, isFirst);
        ShowMission();
    }

    /// <summary>Shows a gate without a mission.</summary>
    public void Show(State state)
    {
        if (_shuttle is not null) _state = null;
        _shuttle = null;
        Enter(state);
        if (state == State.Free) Say("ShuttleReady", "ShuttleReadyHint");
        else Say("ShuttleBayForSale", "ShuttleBayBuyButtonText");
        if (state == State.ForSale) purchaseBtn.Set("", Character.Get.nextShuttleBayCost);
    }

    protected override void OnCreated() => this.Follow(UpdateTimerDisplay, Seconds.Passed);

    protected override void OnDisabled() => _state = null;

    private void Enter(State state)
    {
        var isMission = _shuttle is not null;
        card.SetActive(state != State.Closed);
        progressGroup.SetActive(state == State.Away);
        factionIcon.Object.SetActive(isMission);
        placeIcon.SetActive(!isMission);
        actionButton.Object.SetActive(isMission);
        purchaseBtn.Object.SetActive(state == State.ForSale);
        ShowPlace(_state, state);
        _state = state;
    }

    private void ShowMission()
    {
        var (shuttle, isBack) = (_shuttle!, _shuttle!.IsBack);
        Enter(isBack ? State.Back : State.Away);
        factionIcon.ImageRef = shuttle.GetFaction()?.icon;
        Say(isBack ? "ShuttleComplete" : shuttle.isRental ? "ShuttleHired" : "InProgress", null);
        missionName.Value = shuttle.name;
        missionTitle.Color = Theme.Color(isBack ? "good" : "muted");
        actionButton.SetTextLocalized(isBack ? "CompleteShuttle" : "ViewMission");
        Theme.Apply(actionButton, !isBack ? "quiet" : _isFirst ? "primary" : "secondary");
        ShowTime(shuttle);
    }

    private void Say(string title, string? name)
    {
        missionTitle.SetTextLocalized(title);
        missionTitle.Color = Theme.Color("muted");
        if (name is not null) missionName.SetTextLocalized(name);
    }

    private void UpdateTimerDisplay()
    {
        if (_shuttle is not { } shuttle) return;
        if (shuttle.IsBack == (_state == State.Back)) ShowTime(shuttle);
        else ShowMission();
    }

    private void ShowTime(Shuttle shuttle)
    {
        expirationTimerText.Value = shuttle.expires_in.FormatSecondsFromNow();
        progressBar.Value = shuttle.Progress;
    }

    private void OnButtonClicked()
    {
        if (_shuttle is not { } shuttle) return;
        if (shuttle.IsBack) shuttle.Complete(ShuttleBayPanel.ShowResults);
        else ShuttlePanel.Show(shuttle);
    }

    private void Purchase() => ShuttleBayPanel.PurchaseBay();
}
