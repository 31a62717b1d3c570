/// <summary>A mission on the board of the shuttle bay, which waits for its crew.</summary>
public sealed class ShuttleListItem : Component
{
    private readonly Text missionName = null!;
    private readonly Text missionDesc = null!;
    private readonly Text expirationTimerText = null!;
    private readonly Box titleBar = null!;
    private readonly SceneObject eventGroup = null!;
    private readonly Text eventPointsText = null!;
    private readonly WebSprite factionIcon = null!;
    private readonly Button actionButton = null!;
    private Shuttle? _shuttle;
    private ShuttleBayPanel? _panel;
    /// <summary>
    /// Holds the shuttle whose expiry has already been passed on, so that the timer does not tell
    /// the panel about the same one twice.
    /// </summary>
    private Shuttle? _reported;

    public Color shuttleEventColor { get; set; } = Theme.Color("warning");

    /// <param name="isMain">Whether there is nothing else to do in the bay.</param>
    public void ShowShuttle(Shuttle shuttle, ShuttleBayPanel panel, bool isMain)
    {
        (_shuttle, _panel) = (shuttle, panel);
        // An event takes precedence over the faction for the colour of the title bar, while the
        // icon is still that of the faction.
        var isOfEvent = shuttle.gameEventData is not null;
        factionIcon.ImageRef = shuttle.GetFaction()?.icon;
        titleBar.Color = isOfEvent ? shuttleEventColor : FactionColors.Of(shuttle.GetFaction()?.icon);
        (missionName.Value, missionDesc.Value) = (shuttle.name, shuttle.description);
        Theme.Apply(actionButton, isMain ? "primary" : "quiet");
        UpdateTimerDisplay();
    }

    public int GetCurrentFactionID() => _shuttle?.factionId ?? 0;

    protected override void OnCreated() => this.Follow(UpdateTimerDisplay, Seconds.Passed);

    /// <summary>
    /// Runs once from ShowShuttle, so that the texts are right at once, and then with each passing
    /// second. Before the first ShowShuttle there is nothing to count and it returns.
    /// </summary>
    private void UpdateTimerDisplay()
    {
        if (_shuttle is not { } shuttle) return;
        expirationTimerText.Value = shuttle.expires_in.FormatSecondsFromNowShort();
        var points = shuttle.FindEventPoints();
        eventGroup.SetActive(points is not null);
        if (points is not null) eventPointsText.Value = $"+{FormatUtil.FormatAmount(points.quantity)}";
        // The timer alone is not enough: only an offer that is still Revealed expires when its
        // time is up. A shuttle in another state keeps that state here.
        if (shuttle is { state: Shuttle.State.Revealed, expires_in.IsIncomplete: false }) ReportExpired(shuttle);
    }

    /// <summary>Nobody has taken the offer: the board goes on without it.</summary>
    private void ReportExpired(Shuttle shuttle)
    {
        if (_reported == shuttle) return;
        _reported = shuttle;
        // The state changes before the panel is told. If the panel shows this shuttle again while
        // it handles the call, the check for Revealed already fails and the report is not
        // repeated.
        shuttle.state = Shuttle.State.Expired;
        _panel?.OnShuttlesChanged();
    }

    private void OnButtonClicked()
    {
        // An expired offer may still be on the board for a moment, and a click on it does nothing.
        if (_shuttle is { state: not Shuttle.State.Expired } shuttle) ShuttlePanel.Show(shuttle);
    }
}
