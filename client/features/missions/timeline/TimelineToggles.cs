/// <summary>Chooses the level at which a timeline is shown, and tells the stars that each has brought.</summary>
public sealed class TimelineToggles : Component
{
    private readonly Toggle diffLowBtn = null!;
    private readonly Toggle diffMedBtn = null!;
    private readonly Toggle diffHighBtn = null!;
    private readonly Text diffLowCountTxt = null!;
    private readonly Text diffMedCountTxt = null!;
    private readonly Text diffHighCountTxt = null!;

    /// <summary>Says what happens when the player switches to each level.</summary>
    public void Listen(Action low, Action medium, Action high)
    {
        On(diffLowBtn, low);
        On(diffMedBtn, medium);
        On(diffHighBtn, high);

        static void On(Toggle toggle, Action action) => toggle.OnChanged.Add(isOn =>
        {
            if (isOn) action();
        });
    }

    /// <summary>Marks a level as the one that is shown.</summary>
    public void SetMasteryTab(Quest.MasteryLevel level) => (level switch
    {
        Quest.MasteryLevel.Epic => diffHighBtn,
        Quest.MasteryLevel.Elite => diffMedBtn,
        _ => diffLowBtn,
    }).SetQuietly(true);

    public void SetMasteryNumber(string low, string medium, string high) =>
        (diffLowCountTxt.Value, diffMedCountTxt.Value, diffHighCountTxt.Value) = (low, medium, high);
}
