/// <summary>How long an attempt at an expedition still goes on. It says when it is over, and has its screen close.</summary>
public sealed class ExpeditionTimer : Component
{
    private readonly Text timerText = null!;

    private GameEvent.ExpeditionContent? _expeditionContent;

    /// <summary>Leaves the screen, once the player knows why.</summary>
    public Action? onClose { get; set; }

    /// <summary>It is seen only for an expedition.</summary>
    public void Set(Mission? mission)
    {
        _expeditionContent = mission is { IsExpedition: true } ? mission.FindEventContentStrict<GameEvent.ExpeditionContent>() : null;
        Object.SetActive(_expeditionContent is not null);
        this.Follow(UpdateTime, _expeditionContent is null ? null : Seconds.Passed);
    }

    public void Cleanup() => Set(null);

    private void UpdateTime()
    {
        if (_expeditionContent is not { } content) return;
        timerText.Value = content.attemptEndsAt.FormatSecondsFromNow();
        var isPhaseOver = !content.IsActive || content.Parent!.IsOpenedPhaseOver;
        // While something is under way, the next second tells.
        if (!isPhaseOver && content.attemptEndsAt.IsIncomplete || UIMgr.Instance.IsAnyUILocked) return;
        Cleanup();
        var key = isPhaseOver ? "EventPhaseComplete" : "ExpeditionAttemptComplete";
        ErrorPanel.DoStandardError(LanguageManager.Get(key), LanguageManager.Get(key + "Message"), onClose);
    }
}
