/// <summary>How the specialists of a running event get on: the time until the next is back, or that one is.</summary>
[HomePart(HomeArea.Rows, 30)]
public sealed class SpecialistHUDButton : Component, IHomePart
{
    private readonly WebSprite iconImage = null!;
    private readonly NotificationIcon claimReward = null!;
    private readonly Text footerText = null!;
    private readonly Box ring = null!;
    private GameEvent? _event;

    public ISignal?[] Changes => [Character.Get.EventsChanged, _event?.OnContentChanged, Seconds.Passed];

    public bool Show() => RenderState(Character.Get.Events.FirstOrDefault(e => e is { IsRunning: true, GalaxyContent: not null }));

    /// <summary>Says whether there is anything to show of the event.</summary>
    public bool RenderState(GameEvent? gameEvent)
    {
        _event = gameEvent;
        if (gameEvent is not { IsRunning: true, GalaxyContent: { } content, IsOpenedPhaseOver: false }) return false;
        var started = content.missions.Where(mission => mission.state == GalaxyMission.GalaxyMissionState.started);
        // The first that is done, else the one that will be next.
        if (started.MinBy(mission => mission.Completed ? DateTime.MinValue : mission.completionTime) is not { } shown) return false;
        iconImage.ImageRef = shown.icon;
        claimReward.SetShriek(shown.Completed);
        var left = shown.completionTime - Clock.UtcNow;
        footerText.Value = shown.Completed ? LanguageManager.Get("Completed") : Timestamp.FormatSecondsFromNow((int)left.TotalSeconds);
        ring.Amount = shown.Completed ? 1 : 1 - (float)(left / (shown.completionTime - shown.startTime));
        return true;
    }

    private void Open() => _event?.GalaxyContent?.OpenUI();
}
