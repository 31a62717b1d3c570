/// <summary>The level of a crew member, and how far it is to the next one.</summary>
public sealed class ExperienceBar : Component
{
    private Text? levelTxt;
    private Text? amountTxt;
    private ProgressBar bar = null!;

    public void Show(Crew crew)
    {
        levelTxt?.Value = LanguageManager.Get("CaptainLevel", crew.level);
        amountTxt?.Value = $"{crew.xp - crew.xpForCurrentLevel:N0} / {crew.xpForNextLevel - crew.xpForCurrentLevel:N0}";
        bar.Value = crew.NormalizedXp;
    }
}
