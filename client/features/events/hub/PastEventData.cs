/// <summary>An event of which only the ranking is left.</summary>
public sealed class PastEventData(RecentlyCompletedEvent past) : EventHUBCardData
{
    /// <summary>
    /// Must match a key in the card's table of kinds, or mixed events lose their name there.
    /// </summary>
    public const string Hybrid = "hybrid";

    /// <summary>
    /// Repeats count once: "gather" twice stays "gather", "gather" with "skirmish" gives Hybrid,
    /// and an empty list gives "".
    /// </summary>
    public static string KindOf(IReadOnlyList<string> contentTypes) => contentTypes.Distinct().Count() > 1 ? Hybrid : contentTypes.FirstOrDefault() ?? "";

    public GameEvent.Status GetEventState() => GameEvent.Status.Complete;

    public string GetTitleTxt() => past.Name;

    public string GetContentType() => KindOf(past.ContentTypes);

    public int GetCurrentPhaseNum() => -1;

    public int GetNumPhases() => past.ContentTypes.Count;

    public ImageRef? GetSplashImg() => past.Image;

    public Action SetUpButtonLink(EventHUB hub) => () => hub.ShowRanking(past.Name, null, past);

    /// <summary>
    /// No moment is needed, since the card sets no timer for an event that is Complete.
    /// </summary>
    public Timestamp GetRelevantTimestamp() => default;

    public bool HasClaimableThresholdRewards() => false;

    public bool IsPendingCompletion() => false;

    public GameEvent.Phase.Status GetCurrentPhaseStatus() => GameEvent.Phase.Status.complete;
}
