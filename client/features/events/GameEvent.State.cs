/// <summary>Where the event stands: its dates decide, and the server's word while it counts the points.</summary>
public sealed partial class GameEvent
{
    /// <summary>The first phase that is not over, or is being scored.</summary>
    public Phase? CurrentPhase => phases.Find(phase => phase.status == Phase.Status.calculating || phase.end_time.SecondsFromNow > 0);

    public Timestamp NextEnd => CurrentPhase?.end_time ?? Timestamp.FromOffset(0);

    public bool HasStarted => nextBegin.SecondsFromNow <= 0;

    /// <summary>Whether the event runs. It still does while a phase is scored.</summary>
    public bool IsRunning => HasStarted && !IsOver;

    public bool HasEnded => IsOver;

    public bool IsCalculatingCurrentPhase => PendingCalculation || CurrentPhase?.status == Phase.Status.calculating;

    /// <summary>Whether what the player begins now in the opened phase counts. What was begun in time does so until its points are counted.</summary>
    public bool IsPhaseOpen => HasStarted && !IsOpenedPhaseOver && !IsCalculatingCurrentPhase && NextEnd.SecondsFromNow > 0;

    public bool IsOpenedPhaseOver => _deleted || CurrentPhase?.index != opened_phase;

    /// <summary>Whether a mission counts that is back in so many seconds. Whoever comes too late for this phase helps in the next, if that is about the same faction.</summary>
    public bool CountsShuttles(Faction? faction, float seconds) => phases.Find(phase => seconds < phase.end_time.SecondsFromNow) is { } phase
        && (phase == CurrentPhase || ContentTypes.ElementAtOrDefault(phase.index) == nameof(EventContentType.shuttles) && phase.goals.Exists(goal => goal.faction_id == faction?.id));

    public bool CanClaimRankRewards => HasEnded && victory_points > 0;

    /// <summary>The phases of the event are of several kinds.</summary>
    public bool IsHybrid => ContentTypes.Distinct().Count() > 1;

    public bool HasSquadrons => squadronRankBrackets is not null;

    public bool HasFactionWinner => phases.Exists(phase => phase.HasFactionWinner);

    public List<PhaseGoal>? CurrentPhaseGoals => CurrentPhase?.goals;

    public Timestamp NextRelevantTimestamp => IsRunning ? NextEnd : nextBegin;

    private bool IsOver => NextEnd.SecondsFromNow <= 0 && !IsCalculatingCurrentPhase;

    public static GameEvent? FindByInstanceId(int instanceId) => Character.Get.Events?.Find(e => e.instance_id == instanceId);

    /// <summary>Puts the record that the character holds now in the place of one that a screen has kept.</summary>
    public static void OnEventsChanged(ref GameEvent? held) => held = held?.GetRefreshedSelf();

    /// <summary>The same for a skirmish; null once the event is about something else.</summary>
    public static void OnEventsChanged(ref SkirmishEventContent? held) => held = held?.Parent?.GetRefreshedSelf().SkirmishContent;

    /// <summary>Tells the player that what a screen is about is over, and leads to the event, where it goes on.</summary>
    /// <param name="leave">Closes the screen once the player has read it.</param>
    public static void ShowPhaseComplete(GameEvent? over, Action? leave = null) =>
        ErrorPanel.DoStandardError(LanguageManager.Get("EventPhaseComplete"), LanguageManager.Get("EventPhaseCompleteMessage"), () =>
        {
            leave?.Invoke();
            over?.ShowWhatFollows();
        });

    /// <summary>Tells why the server has refused something here. Only when the phase has ended meanwhile, that is the reason.</summary>
    /// <param name="leave">Closes the screen then.</param>
    public void ShowRefusal(NetMsg.Response reply, Action? leave = null)
    {
        if (GetRefreshedSelf().IsPhaseOpen)
        {
            ErrorPanel.TryHandleError(reply);
            return;
        }
        leave?.Invoke();
        ShowPhaseComplete(this);
    }

    private async void ShowWhatFollows()
    {
        if (_deleted || (await EventMessages.Refresh(instance_id).SendAsync(lockUI: true)).IsError) return;
        if (FindByInstanceId(instance_id) is { } now) EventsPanel.Open(now);
    }

    public GameEvent GetRefreshedSelf()
    {
        if (FindByInstanceId(instance_id) is { } refreshed) return refreshed;
        Log.Warning("No refreshed data found for event " + name);
        return this;
    }
}
