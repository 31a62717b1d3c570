/// <summary>
/// What a poster of the event hub shows. Each kind of event has a class of its own; a new one also says in
/// <see cref="EventHUBSource"/> where its events come from.
/// </summary>
public interface EventHUBCardData
{
    /// <summary>Unstarted while it is to come, Complete when it is over; any other runs.</summary>
    GameEvent.Status GetEventState();

    string GetTitleTxt();

    /// <summary>The name of a kind, such as "shuttles".</summary>
    string GetContentType();

    /// <summary>Counted from 0; -1 when there is none.</summary>
    int GetCurrentPhaseNum();

    int GetNumPhases();

    ImageRef? GetSplashImg();

    /// <summary>What the button does.</summary>
    Action SetUpButtonLink(EventHUB hub);

    /// <summary>The moment that the card counts down to; undefined when there is none.</summary>
    Timestamp GetRelevantTimestamp();

    bool HasClaimableThresholdRewards();

    /// <summary>It is over, and the player has yet to close it.</summary>
    bool IsPendingCompletion();

    GameEvent.Phase.Status GetCurrentPhaseStatus();

    /// <summary>What stands above the time in place of the usual words, such as how far the player is.</summary>
    string? GetNote() => null;

    /// <summary>Whether it hangs before all others, whenever it ends.</summary>
    bool ComesFirst() => false;

    /// <summary>The time that the card counts down is over.</summary>
    void OnTimeOver() { }
}
