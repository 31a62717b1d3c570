/// <summary>A cadet challenge on a card: its picture and title, and on demand what it asks of the crew.</summary>
public sealed class ChallengeObject : Component
{
    private readonly WebSprite img = null!;
    private readonly Text title = null!;
    private readonly Text infoTxt = null!;
    private readonly Text? dayTxt;
    private readonly CanvasGroup? infoGrp;
    private readonly CanvasGroup? currChallengeGrp;

    public void Set(ImageRef? image, string? titleText, string? info)
    {
        img.ImageRef = image;
        (title.Value, infoTxt.Value) = (titleText ?? "", info ?? "");
        infoGrp?.SetVisible(false);
    }

    /// <param name="dayKey">The key of the day's name.</param>
    /// <param name="isToday">Whether that day is today.</param>
    public void SetDay(string dayKey, bool isToday)
    {
        dayTxt?.SetTextLocalized(dayKey);
        currChallengeGrp?.SetVisible(isToday);
    }

    private void ToggleInfoGroup() => infoGrp?.SetVisible(infoGrp.Alpha == 0);
}
