/// <summary>The head of an event's screens: what it is, how long its phase goes on, and the way back.</summary>
public sealed class EventsPanelHeader : Component
{
    private readonly Text eventHeaderTxt = null!;
    private readonly Text timerTitleTxt = null!;
    private readonly Text timerTxt = null!;
    private readonly SceneObject eventIcon = null!;
    private readonly WebSprite eventSprite = null!;
    private readonly Button rulesBtn = null!;
    private readonly Button refreshBtn = null!;

    private GameEvent? _event;
    private Action? _refresh;
    private bool _leadsBack;
    private bool _hasIcon = true;

    /// <summary>The player wants to leave the screen.</summary>
    public Signal Closed { get; } = new();

    /// <summary>The player wants to leave one of its pages.</summary>
    public Signal WentBack { get; } = new();

    public void Set(GameEvent shown)
    {
        _event = shown;
        eventHeaderTxt.SetPlain(shown.name);
        eventSprite.ImageRef = shown.content?.Icon;
        ShowIcon();
        rulesBtn.Object.SetActive(!string.IsNullOrEmpty(shown.rules));
        this.Follow(UpdateDurationTime, shown.IsCalculatingCurrentPhase ? null : Seconds.Passed);
    }

    /// <param name="key">The name of a page; null for that of the event.</param>
    public void OverrideTitle(string? key)
    {
        if (key is null) eventHeaderTxt.SetPlain(_event?.name);
        else eventHeaderTxt.SetTextLocalized(key);
    }

    /// <summary>As the other, for a name that needs no translation.</summary>
    public void OverrideTitleText(string name) => eventHeaderTxt.SetPlain(name);

    /// <summary>Whether the way back leads to the first page.</summary>
    public void ToggleBackButton(bool leadsBack) => _leadsBack = leadsBack;

    public void ToggleIcon(bool isShown)
    {
        _hasIcon = isShown;
        ShowIcon();
    }

    /// <summary>Offers to ask for something anew.</summary>
    public void ShowRefreshButton(Action onClick)
    {
        _refresh = onClick;
        refreshBtn.Object.SetActive(true);
    }

    public void HideRefreshButton()
    {
        _refresh = null;
        refreshBtn.Object.SetActive(false);
    }

    public void Cleanup()
    {
        _event = null;
        this.Follow(UpdateDurationTime);
        HideRefreshButton();
    }

    private void UpdateDurationTime()
    {
        if (_event is not { } shown) return;
        var phase = shown.CurrentPhase;
        if (shown.IsCalculatingCurrentPhase)
        {
            // The server may announce it before the record has a phase for it.
            timerTitleTxt.Value = phase is null ? "" : LanguageManager.Get("EventCalculatingPhaseStateFmtText", phase.index + 1, shown.phases.Count);
            timerTxt.SetTextLocalized("EventCalculatingTimerText");
            return;
        }
        if (!shown.HasStarted) Count("ComingSoon", shown.nextBegin);
        else if (shown.phases.Count > 1 && phase is not null) Count("EventPhaseTimer", shown.NextEnd, phase.index + 1, shown.phases.Count);
        else Count("TimeRemaining", shown.NextEnd);
    }

    private void Count(string titleKey, Timestamp until, params object[] values)
    {
        timerTitleTxt.Value = LanguageManager.Get(titleKey, values);
        timerTxt.Value = until.FormatSecondsFromNow();
    }

    private void ShowIcon() => eventIcon.SetActive(_hasIcon && eventSprite.ImageRef is not null);

    private void Leave() => (_leadsBack ? WentBack : Closed).Raise();

    /// <summary>Errands lie three steps from home.</summary>
    private void GoHome() => UIMgr.Instance.ReturnToHUD();

    private void Refresh() => _refresh?.Invoke();

    private void OpenRules() => EventRulesPopup.Open(_event!);
}
