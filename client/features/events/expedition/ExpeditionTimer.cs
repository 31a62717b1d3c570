/// <summary>How long an attempt at an expedition still goes on. It says when it is over, and has its screen close.</summary>
public sealed class ExpeditionTimer : Component
{
    private readonly Text timerText = null!;

    private GameEvent.ExpeditionContent? _expeditionContent;
    private GameEvent? _event;

    /// <summary>Leaves the screen, once the player knows why.</summary>
    public Action? onClose { get; set; }

    /// <summary>It is seen only for an expedition. After the end of its phase there is no content any more.</summary>
    public void Set(Mission? mission)
    {
        _event = mission is { IsExpedition: true } ? Character.Get.FindEvent(mission.event_id) : null;
        _expeditionContent = _event is null ? null : mission!.FindEventContentStrict<GameEvent.ExpeditionContent>();
        Object.SetActive(_event is not null);
        this.Follow(UpdateTime, _event is null ? null : Seconds.Passed);
    }

    public void Cleanup() => Set(null);

    private void UpdateTime()
    {
        if (_event is not { } running) return;
        timerText.Value = _expeditionContent?.attemptEndsAt.FormatSecondsFromNow() ?? "";
        var isPhaseOver = _expeditionContent is not { IsActive: true } || !running.IsPhaseOpen;
        // While something is under way, the next second tells.
        if (!isPhaseOver && _expeditionContent!.attemptEndsAt.IsIncomplete || UIMgr.Instance.IsAnyUILocked) return;
        Cleanup();
        if (isPhaseOver) GameEvent.ShowPhaseComplete(running, onClose);
        else ErrorPanel.DoStandardError(LanguageManager.Get("ExpeditionAttemptComplete"), LanguageManager.Get("ExpeditionAttemptCompleteMessage"), onClose);
    }
}
