/// <summary>Adds to the tile of an item what it does for crew, and its story.</summary>
[Attached]
public sealed class ItemEffects : Component
{
    private readonly List<SkillDisplay> bonusDisplays = [];
    private readonly List<SkillDisplay> contestDisplays = [];
    private readonly Text flavor = null!;
    private readonly SceneObject? critical;
    private readonly Text? criticalTxt;

    /// <param name="contestSkills">What a contest is about, where the item helps in one: it then gives other skills, and other values, than on a shuttle.</param>
    public void Show(Item item, IReadOnlyList<Skill>? contestSkills = null)
    {
        flavor.Value = item.flavor;
        critical?.SetActive(item.HasCritBonus);
        criticalTxt?.Value = FormatUtil.Percent($"+{item.CritBonus}");
        bonusDisplays.FillFixedComponents(contestSkills is null ? item.bonuses?.ToArray() : null, static (display, bonus) => display.Set(bonus.Key, bonus.Value.core));
        contestDisplays.FillFixedComponents(contestSkills?.Where(skill => item.voyageBonuses?.ContainsKey(skill) == true).ToArray(), (display, skill) => display.Set(skill, item.voyageBonuses![skill]));
    }
}
