/// <summary>Adds to the tile of an item what it does for crew, and its story.</summary>
[Attached]
public sealed class ItemEffects : Component
{
    private readonly List<SkillDisplay> bonusDisplays = [];
    private readonly Text flavor = null!;
    private readonly SceneObject? critical;
    private readonly Text? criticalTxt;

    public void Show(Item item)
    {
        flavor.Value = item.flavor;
        critical?.SetActive(item.HasCritBonus);
        criticalTxt?.Value = FormatUtil.Percent($"+{item.CritBonus}");
        bonusDisplays.FillFixedComponents(item.bonuses?.ToArray(), static (display, bonus) => display.Set(bonus.Key, bonus.Value.core));
    }
}
