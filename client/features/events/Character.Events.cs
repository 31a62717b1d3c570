using CorvaneEngine;

/// <summary>The events that run or come, and the factions that have a part in them.</summary>
public sealed partial class Character
{
    private const string EventBoundary = "QVM_INTERNAL.GAMEEVENT.BOUNDRY";

    public List<Faction> factions = [];

    private List<GameEvent> _events = [];

    /// <summary>The events, the furthest first.</summary>
    public List<GameEvent> Events => _events;

    public Signal EventsChanged { get; } = new();
    public Signal<GameEvent> GameEventResolved { get; } = new();

    public Faction? FindFactionById(int factionId) => factionId == 0 ? null : factions.Find(faction => faction.id == factionId);
    public Faction? FindFactionForToken(int tokenId) => tokenId == 0 ? null : factions.Find(faction => faction.shuttle_token_id == tokenId);
    public Faction? GetFactionForCurrentLocation() => factions.Find(faction => faction.home_system == location.system);
    public int GetFactionReputation(int factionId) => FindFactionById(factionId)?.reputation ?? 0;

    public GameEvent? FindEvent(int eventId) => eventId == 0 ? null : _events.Find(e => e.id == eventId);
    public GameEvent? GetCurrentEvent() => _events.FirstOrDefault();

    /// <summary>An event in which the player has not earned anything yet.</summary>
    public GameEvent? GameEventToPreviewAtStartup() =>
        Account.Instance.CanParticipateInEvents() ? _events.Find(e => e is { HasEnded: false, victory_points: 0 }) : null;

    public void DispatchGameEventResolved(GameEvent resolved) => GameEventResolved.Raise(resolved);

    /// <summary>The event whose next phase begins or ends first, and the seconds until then; -1 when there is none.</summary>
    public (int InstanceId, int Seconds) NextGameEventBoundry()
    {
        var next = (InstanceId: -1, Seconds: -1);
        foreach (var e in _events)
        {
            var moment = NextBoundary(e);
            if (!moment.IsIncomplete) continue;
            var seconds = (int)moment.SecondsFromNow;
            if (next.Seconds == -1 || seconds < next.Seconds) next = (e.instance_id, seconds);
        }
        return next;
    }

    /// <summary>Tells the player of a faction, unless it has been known all along.</summary>
    public void RegisterFaction(Faction faction)
    {
        if (!_performingInitialHydration) NetMsg.AfterDeserialize(_ => SendFactionToast(faction));
    }

    public static void SendFactionToast(Faction faction) =>
        NotificationPopupPanel.Build().Title(LanguageManager.Get("FactionDiscovered", faction.name!)).Icon(faction.icon).Show();

    private void SerializeEvents(IStreamSerializer s)
    {
        if (!s.SerializeList("events", ref _events) || s.isSaving) return;
        _events.StableSort((a, b) => b.status.CompareTo(a.status));
        EventsChanged.Raise();
        SetupEventBoundryTrigger();
    }

    /// <summary>Asks for an event again when one of its phases begins or ends.</summary>
    private void SetupEventBoundryTrigger()
    {
        var (_, seconds) = NextGameEventBoundry();
        if (seconds == -1) return;
        var boundaries = _events.ConvertAll(e => (e.instance_id, Moment: NextBoundary(e))).FindAll(boundary => boundary.Moment.IsIncomplete);
        Notification.instance.ScheduleInGameNotification(EventBoundary, "", TimeSpan.FromSeconds(seconds + 1), (_, _) =>
        {
            // Events often change at the same moment, and a device that has slept is late for several.
            foreach (var (instanceId, _) in boundaries.Where(boundary => boundary.Moment.IsComplete))
                EventMessages.Refresh(instanceId).OnSuccess(_ =>
                {
                    EventsChanged.Raise();
                    SetupEventBoundryTrigger();
                }).Send();
        });
    }

    private static Timestamp NextBoundary(GameEvent e) => e.HasStarted ? e.NextEnd : e.nextBegin;
}
