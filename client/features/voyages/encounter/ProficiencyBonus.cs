namespace Voyages;

/// <summary>A skill that was held back, and by how much it has grown.</summary>
public sealed class ProficiencyBonus : Component
{
    private readonly Image icon = null!;
    private readonly Text text = null!;

    public void Setup(Skill skill, int min, int max)
    {
        (icon.Sprite, icon.Color) = (SkillSpriteSet.FindSkillIcon(skill), SkillSpriteSet.FindSkillColor(skill));
        text.Value = $"+{FormatUtil.Range(min, max)}";
    }
}
