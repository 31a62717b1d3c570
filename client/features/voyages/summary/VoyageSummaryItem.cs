namespace Voyages;

/// <summary>A number of a voyage and what it counts: checks of a skill, or cups of tea.</summary>
public sealed class VoyageSummaryItem : Component
{
    private readonly Text numberTxt = null!;
    private readonly Text statTxt = null!;
    private readonly Image? skillImg;

    public void Set(string text, int amount)
    {
        numberTxt.Value = FormatUtil.FormatAmount(amount);
        statTxt.Value = text;
    }

    public void SetSkillCheck(Skill skill, int count, int passed)
    {
        numberTxt.Value = FormatUtil.FormatAmount(passed);
        statTxt.SetTextLocalized("VoyageChecksOf", count);
        (skillImg!.Sprite, skillImg.Color) = (SkillSpriteSet.FindSkillIcon(skill), SkillSpriteSet.FindSkillColor(skill));
    }
}
