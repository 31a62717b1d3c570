/// <summary>A skill of a crew member in full: with its equipment, what that adds, and how far the skill can still go.</summary>
public sealed class CrewSkillRow : Component
{
    private Box colorBar = null!;
    private ProgressBar valueBar = null!;
    private Text gainTxt = null!;
    private SkillDisplay display = null!;

    public SkillDisplay Display => display;

    public void Set(Skill skill, SkillValue value, SkillValue? bare, Color valueColor)
    {
        display.Set(skill, value);
        display.ValueColor = valueColor;
        var color = SkillSpriteSet.FindSkillColor(skill);
        (colorBar.Color, valueBar.FillColor, valueBar.FillTo) = (color, color, color);
        var gain = bare is null ? 0 : value.core - bare.core;
        gainTxt.Value = gain > 0 ? $"+{FormatUtil.FormatAmount(gain)}" : "";
    }

    /// <summary>Fills the bar by the highest value that the skill can reach.</summary>
    public void ShowPotential(int highest) => valueBar.Value = highest > 0 ? Math.Clamp((float)display.Value / highest, 0, 1) : 1;
}
