/// <summary>The level of a crew member, and how far it is to the next one.</summary>
public sealed class ExperienceBar : Component
{
    private Text? levelTxt;
    private Text? amountTxt;
    private ProgressBar bar = null!;

    public void Show(Crew crew)
    {
        levelTxt?.SetTextLocalized("CaptainLevel", crew.level);
        amountTxt?.Value = $"{FormatUtil.FormatAmount(crew.xp - crew.xpForCurrentLevel)} / {FormatUtil.FormatAmount(crew.xpForNextLevel - crew.xpForCurrentLevel)}";
        bar.Value = crew.NormalizedXp;
    }
}
