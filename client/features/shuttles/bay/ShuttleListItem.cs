/// <summary>A shuttle in the bay: on offer, on its way, or back with something.</summary>
public sealed class ShuttleListItem : Component
{
    private readonly Text missionTitle = null!;
    private readonly Text missionName = null!;
    private readonly Text missionDesc = null!;
    private readonly Text timerTitleText = null!;
    private readonly Text expirationTimerText = null!;
    private readonly Box titleBar = null!;
    private readonly Box bgBorder = null!;
    private readonly WebSprite factionIcon = null!;
    private readonly Button actionButton = null!;
    private readonly SceneObject completedGroup = null!;
    private readonly ProgressBar progressGroup = null!;
    private Shuttle? _shuttle;
    private ShuttleBayPanel? _panel;
    private Shuttle? _reported;

    public Color shuttleAvailableColor { get; set; } = Theme.Color("accent");
    public Color shuttleDoneColor { get; set; } = Theme.Color("good");
    public Color shuttleOutColor { get; set; } = Theme.Color("edge-muted");
    public Color shuttleEventColor { get; set; } = Theme.Color("warning");

    private bool IsBack => _shuttle is { state: Shuttle.State.Completed } or { state: Shuttle.State.InProcess, expires_in.IsComplete: true };

    public void ShowShuttle(Shuttle shuttle, ShuttleBayPanel panel)
    {
        (_shuttle, _panel) = (shuttle, panel);
        factionIcon.ImageRef = shuttle.GetFaction()?.icon;
        UpdateShuttleStateDisplay();
    }

    public int GetCurrentFactionID() => _shuttle?.factionId ?? 0;

    protected override void OnCreated() => this.Follow(UpdateTimerDisplay, Seconds.Passed);

    private void UpdateShuttleStateDisplay()
    {
        if (_shuttle is not { state: not Shuttle.State.Expired } shuttle) return;
        var isOffer = shuttle.state == Shuttle.State.Revealed;
        (missionName.Value, missionDesc.Value) = (shuttle.name, shuttle.description);
        missionTitle.SetTextLocalized(IsBack ? "Done" : isOffer ? "ShuttleOffer" : "InProgress");
        timerTitleText.SetTextLocalized(isOffer ? "Expires" : "FreeIn");
        timerTitleText.Object.SetActive(!IsBack);
        expirationTimerText.Object.SetActive(!IsBack);
        completedGroup.SetActive(IsBack);
        progressGroup.Object.SetActive(!isOffer && !IsBack);
        actionButton.Text = LanguageManager.Get(IsBack ? "CompleteShuttle" : isOffer ? "AssignCrew" : "ViewMission");
        Theme.Apply(actionButton, IsBack ? "secondary" : "quiet");
        var tint = shuttle.gameEventData is not null ? shuttleEventColor : IsBack ? shuttleDoneColor : isOffer ? shuttleAvailableColor : shuttleOutColor;
        (titleBar.Color, bgBorder.EdgeColor) = (tint, tint);
        ShowTime(shuttle);
    }

    private void UpdateTimerDisplay()
    {
        if (_shuttle is not { } shuttle) return;
        if (shuttle.expires_in.IsIncomplete) ShowTime(shuttle);
        else if (shuttle.state == Shuttle.State.Revealed) ReportExpired(shuttle);
        else UpdateShuttleStateDisplay();
    }

    private void ShowTime(Shuttle shuttle)
    {
        expirationTimerText.Value = shuttle.expires_in.FormatSecondsFromNow();
        if (shuttle.shuttleAdventure is { completes_in_seconds: > 0 and var whole })
            progressGroup.Value = Math.Clamp(1 - (float)shuttle.expires_in.SecondsFromNow / whole, 0, 1);
    }

    /// <summary>Nobody has taken the offer: the list goes on without it.</summary>
    private void ReportExpired(Shuttle shuttle)
    {
        if (_reported == shuttle) return;
        _reported = shuttle;
        shuttle.state = Shuttle.State.Expired;
        _panel?.OnShuttlesChanged();
    }

    private void OnButtonClicked()
    {
        if (_shuttle is not { } shuttle || shuttle.state == Shuttle.State.Expired) return;
        if (!IsBack)
        {
            ShuttlePanel.Show(shuttle);
            return;
        }
        shuttle.Complete(ShuttleBayPanel.ShowResults);
        _panel?.Close();
    }
}
