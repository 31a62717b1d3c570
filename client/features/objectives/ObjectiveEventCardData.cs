/*
 * Supplies the hub with cards for the events made of objectives. ObjectiveEventCards picks the
 * statuses worth showing and wraps each in an ObjectiveEventData, which copies nothing and reads
 * the status anew at each question. While the feature is locked there are no cards and nothing to
 * claim. A press on a card leads to the closing panel if the event has concluded, and otherwise to
 * the event's own panel.
 */
using Game;
using Game.ObjectiveEvent;

/// <summary>The events made of objectives, for the hub.</summary>
public sealed class ObjectiveEventCards : EventHUBSource
{
    public override ISignal Changed => Records<ObjectiveEventStatus>.Changed;

    public override bool HasRewardsToClaim => !FeatureUnlocks.IsObjectiveEventsFeatureLocked() && ObjectiveEventRoot.Get.Statuses.Any(static status => EventHUBCard.CanClaim(new ObjectiveEventData(status)));

    /// <summary>
    /// A concluded event keeps its card only while something can be fetched: the completion
    /// rewards, which need the level, or the participation rewards, for which no level is asked
    /// here.
    /// </summary>
    public override Task<IReadOnlyList<EventHUBCardData>> FindAsync() => Task.FromResult<IReadOnlyList<EventHUBCardData>>(FeatureUnlocks.IsObjectiveEventsFeatureLocked() ? []
        : [.. ObjectiveEventRoot.Get.Statuses.Where(static status => !status.Concluded || status is { IsSufficientLevel: true, CanClaimEventRewards: true } || status.QualifiesForParticipation)
            .Select(static status => new ObjectiveEventData(status))]);
}

/// <summary>An event made of objectives: its milestones count as its phases.</summary>
public sealed class ObjectiveEventData(ObjectiveEventStatus status) : EventHUBCardData
{
    // While its last rewards are being claimed, a second press starts nothing.
    private static bool _isClosing;

    public GameEvent.Status GetEventState() => status switch
    {
        { IsUpcoming: true } => GameEvent.Status.Unstarted,
        { IsInProgress: true } => GameEvent.Status.Ready,
        _ => GameEvent.Status.Complete,
    };

    public string GetTitleTxt() => status.Name;

    public string GetContentType() => "objective_event";

    /// <summary>
    /// To the hub the event is a single phase with number 0; how many milestones are done is told
    /// by GetNote instead.
    /// </summary>
    public int GetCurrentPhaseNum() => 0;

    public int GetNumPhases() => 1;

    public ImageRef? GetSplashImg() => status.Image;

    public Timestamp GetRelevantTimestamp() => status.NextRelevantTimestamp;

    public bool HasClaimableThresholdRewards() => status.IsSufficientLevel && (status.CanClaimMilestoneRewards || status.CanClaimEventRewards);

    public bool IsPendingCompletion() => status.Concluded && (status.CanClaimEventRewards || status.QualifiesForParticipation);

    public GameEvent.Phase.Status GetCurrentPhaseStatus() => GameEvent.Phase.Status.pending;

    /// <summary>
    /// The level comes first: a player below the gate reads which level is needed, even before the
    /// start. Otherwise progress shows only while the event runs, and null stands for no note.
    /// </summary>
    public string? GetNote() => status.IsSufficientLevel
        ? status.IsInProgress ? LanguageManager.Get("ObjectiveMilestoneLabelNumber", status.NumCompletedMilestones, status.NumTotalMilestones) : null
        : LanguageManager.Get("ObjectiveLevelGateShort", status.LevelGate);

    /// <summary>
    /// The status is looked at when the button is pressed, not when the card is made, so an event
    /// that has ended in between opens its closing panel. Before the start or below the level, the
    /// event opens as a preview.
    /// </summary>
    public Action SetUpButtonLink(EventHUB hub) => () =>
    {
        if (status.Concluded)
        {
            if (!_isClosing) CloseEvent().Forget();
            return;
        }
        ObjectiveEventPanel.OpenAsync(status, null, isPreview: status.IsUpcoming || !status.IsSufficientLevel).Forget();
    };

    /// <summary>
    /// The flag is static because FindAsync makes new card objects each time, so it outlives a card
    /// and has to be cleared apart from them.
    /// </summary>
    [ForgetsPlayer]
    internal static void Reset() => _isClosing = false;

    private async Task CloseEvent()
    {
        // Set before the first await, so that a second press already finds it; the finally block
        // frees the button even if the panel fails.
        _isClosing = true;
        try { await ObjectiveEventCompletePanel.OpenAsync(status); }
        finally { _isClosing = false; }
    }
}
