/// <summary>Lets the player decide a dispute for a faction, once all of its mission has been played.</summary>
public sealed class TimelineResolutionItem : Component
{
    private const int NearlyComplete = 99;

    private readonly Button btn = null!;
    private readonly Text factionTitle = null!;

    public Signal OnClick => btn.OnClick;

    /// <param name="factionName">The faction.</param>
    /// <param name="completionAmt">How much of the mission has been played, in percent.</param>
    /// <param name="showResolution">Whether there is still something to decide.</param>
    public void Set(string? factionName, int completionAmt, bool showResolution)
    {
        var isReady = showResolution && completionAmt > NearlyComplete;
        Object.SetActive(isReady);
        if (isReady) factionTitle.SetTextLocalized("DisputeFactionVictorySelect", factionName);
    }
}
