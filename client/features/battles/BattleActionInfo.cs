/*
 * Fills a panel with one ship action, or shows the panel as empty. Set and Clear each switch both
 * groups, so either call gives the right picture whatever the panel showed before. Set writes the
 * action's icon and texts, then leaves the crew member's equipment to ShowEquipmentBonus, but only
 * where there is a label for it.
 */
using ShipBattle;

/// <summary>What a crew member does aboard a ship in battle: when, for how long, and what it adds by its equipment.</summary>
public sealed class BattleActionInfo : Component
{
    private SceneObject actionGroup = null!;
    private SceneObject emptyGroup = null!;
    private WebSprite? actionIcon;
    private Text nameTxt = null!;
    private Text statTxt = null!;
    private Text cooldownTxt = null!;
    private Text? advancedTxt;
    private readonly List<SceneObject> limitedUseObjects = [];

    public void Set(UnitAction action, Color color, Skill skill)
    {
        actionGroup.SetActive(true);
        emptyGroup.SetActive(false);
        actionIcon?.ImageRef = action.icon;
        nameTxt.Value = action.name;
        statTxt.SetTextLocalized($"BattleAction{action.bonusType}", action.bonusAmount);
        statTxt.Color = color;
        cooldownTxt.SetTextLocalized("BattleActionTimes", action.duration, action.initialCooldown, action.cooldown);
        // Shows as many objects as the action's limit: with three of them, a limit of 2 turns on
        // the first two and a limit of 0 none.
        for (var i = 0; i < limitedUseObjects.Count; i++) limitedUseObjects[i].SetActive(i < action.limit);
        if (advancedTxt is not null) ShowEquipmentBonus(action, skill, advancedTxt);
    }

    public void Clear()
    {
        actionGroup.SetActive(false);
        emptyGroup.SetActive(true);
    }

    private static void ShowEquipmentBonus(UnitAction action, Skill skill, Text label)
    {
        label.Object.SetActive(action.isCrew);
        if (!action.isCrew) return;
        var crew = Character.Get.FindCrew(action.crewId);
        // A crew member who isn't found gives null here, and null > 0 is false, so the negation
        // counts that as lacking the skill too.
        if (skill != Skill.none && !(crew?.GetSkillValue(skill, includeTiredModifier: true) > 0))
        {
            label.SetTextLocalized("sbRequiresCrew", SkillUtil.ToLocalizedName(skill, false));
            return;
        }
        var bonus = crew?.shipBonus ?? new();
        var values = new (string Key, int Value)[]
        {
            ("sbAccuracy", bonus.accuracy), ("sbCritBonus", bonus.critBonus), ("sbCritChance", bonus.critChance), ("sbEvasion", bonus.evasion),
        }.Where(stat => stat.Value > 0).Select(stat => $"{LanguageManager.Get(stat.Key)} +{FormatUtil.FormatAmount(stat.Value)}").ToArray();
        if (values.Length == 0) label.Key = "sbEquipItems";
        else label.SetTextLocalized("sbEquipmentBonus", string.Join(", ", values));
    }
}
