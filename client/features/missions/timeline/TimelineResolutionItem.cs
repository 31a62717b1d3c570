/// <summary>Lets the player decide a dispute for a faction, once all of its mission has been played.</summary>
public sealed class TimelineResolutionItem : Component
{
    private const int NearlyComplete = 99;

    private readonly Button btn = null!;
    private readonly Text factionTitle = null!;

    public Signal OnClick => btn.OnClick;

    /// <summary>Gives the button the colour of the faction, since no answer is the one to expect.</summary>
    public Color Color
    {
        set => btn.Colors = btn.Colors with { Normal = Color.Lerp(value, Color.Black, 0.5f), Selected = Color.Lerp(value, Color.Black, 0.5f), Lit = Color.Lerp(value, Color.Black, 0.35f), Pressed = value };
    }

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
