/// <summary>The events that the player has.</summary>
public sealed class CurrentEvents : EventHUBSource
{
    public override ISignal Changed => Character.Get.EventsChanged;

    /// <summary>
    /// An event whose current phase is still being calculated does not count, even if it has
    /// unclaimed rewards.
    /// </summary>
    public override bool HasRewardsToClaim => Character.Get.Events.Exists(static known => known is { IsCalculatingCurrentPhase: false, AllUnclaimedRewards.Count: > 0 });

    /// <summary>
    /// Needs no request: it wraps the events the client already holds, and the task is complete at
    /// once. A player who may not take part gets an empty list.
    /// </summary>
    public override Task<IReadOnlyList<EventHUBCardData>> FindAsync() => Task.FromResult<IReadOnlyList<EventHUBCardData>>(
        Account.Instance.CanParticipateInEvents() ? Character.Get.Events.ConvertAll(shown => new CurrentEventData(shown)) : []);
}

/// <summary>An event that runs, is to come, or has just ended.</summary>
public sealed class CurrentEventData(GameEvent shown) : EventHUBCardData
{
    // The server sends new records of the same event.
    private GameEvent Event => GameEvent.FindByInstanceId(shown.instance_id) ?? shown;

    /// <summary>
    /// The order matters: a running event is Ready whatever else holds, one that has started and
    /// ended is Complete, and all the rest count as Unstarted.
    /// </summary>
    public GameEvent.Status GetEventState() => Event switch
    {
        { IsRunning: true } => GameEvent.Status.Ready,
        { HasStarted: true, HasEnded: true } => GameEvent.Status.Complete,
        _ => GameEvent.Status.Unstarted,
    };

    public string GetTitleTxt() => Event.name ?? "";

    public string GetContentType() => PastEventData.KindOf(Event.ContentTypes);

    /// <summary>
    /// The card adds 1 to this, so -1 without a current phase becomes 0 there.
    /// </summary>
    public int GetCurrentPhaseNum() => Event.CurrentPhase?.index ?? -1;

    public int GetNumPhases() => Event.ContentTypes.Count;

    /// <summary>
    /// Without a current phase the picture of the first phase stands in; an event with no phases
    /// has none.
    /// </summary>
    public ImageRef? GetSplashImg() => (Event.CurrentPhase ?? Event.phases.FirstOrDefault())?.splash_image;

    public Timestamp GetRelevantTimestamp() => GetEventState() == GameEvent.Status.Unstarted ? Event.nextBegin : Event.CurrentPhase?.end_time ?? default;

    public bool HasClaimableThresholdRewards() => Event.AllUnclaimedRewards.Count > 0;

    /// <summary>
    /// An event that ended with 0 points has nothing to close. SetUpButtonLink draws the same line
    /// and shows its ranking instead.
    /// </summary>
    public bool IsPendingCompletion() => Event is { victory_points: > 0 } && GetEventState() == GameEvent.Status.Complete;

    /// <summary>
    /// A pending calculation outweighs the status of the phase itself, and without a current phase
    /// the answer is complete.
    /// </summary>
    public GameEvent.Phase.Status GetCurrentPhaseStatus() =>
        Event.PendingCalculation ? GameEvent.Phase.Status.calculating : Event.CurrentPhase?.status ?? GameEvent.Phase.Status.complete;

    public Action SetUpButtonLink(EventHUB hub) => () =>
    {
        // Read when the button is pressed, not when the card is set, so that a poster that has
        // hung for a while acts on the present record and state.
        var (chosen, state) = (Event, GetEventState());
        if (state == GameEvent.Status.Complete && chosen.victory_points <= 0)
        {
            // The ranking is a page of the hub, so this way must return before the hub is closed;
            // the other three lead to screens of their own.
            hub.ShowRanking(GetTitleTxt(), chosen, null);
            return;
        }
        hub.Close();
        if (state == GameEvent.Status.Unstarted) EventsIntroPanel.Open(chosen);
        // Others may wait on the board.
        else if (state == GameEvent.Status.Complete) EventResolutionPanel.Open(chosen, null);
        else chosen.OpenUI();
    };
}
