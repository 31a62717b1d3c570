/*
 * Fills an explanation of one action in a single pass through Set, which leaves the crew's
 * equipment to ShowEquipment. The single references are optional except for the ability line, so a
 * layout may lack the others. MarksEquipment is read only while Set runs, so it has to be assigned
 * before that call to have an effect.
 */
using ShipBattle;

/// <summary>All that there is to know about an action. Each part is hidden when the action has nothing for it.</summary>
public sealed class ShipActionPreviewPrefab : Component
{
    private readonly ShipBattleActionDisplay? actionIcon;
    private readonly Text? _nameText;
    private readonly Text? _descriptionText;
    private readonly Text? _cooldownText;
    private readonly Text? _advancedText;
    private readonly SceneObject? advancedObj;
    private readonly BattleStat? _statDisplay;
    private readonly List<Box> _tintableObjects = [];
    private readonly SceneObject? _limitedContainer;
    private readonly List<SceneObject> _limitedUseObjects = [];
    private readonly ShipBattleAbilityItem _abilityItemPrefab = null!;
    private readonly SceneObject? _phasesObject;
    private readonly List<Text> _phases = [];

    public UnitAction? CurrentAction { get; private set; }
    public Skill Skill { get; private set; }

    /// <summary>Whether equipment that helps is told apart from none.</summary>
    public bool MarksEquipment { get; set; }

    /// <param name="action">What to explain.</param>
    /// <param name="color">The colour of the stat that it raises.</param>
    /// <param name="skill">The skill that the place of the action asks for: without it, equipment does not count.</param>
    /// <param name="isInBattle">Whether to leave the equipment out.</param>
    public void Set(UnitAction action, Color color, Skill skill, bool isInBattle = false)
    {
        (CurrentAction, Skill) = (action, skill);
        _abilityItemPrefab.SetAbility(action, BattleStat.ImageRefForType(action.bonusType));
        // Equipment bonuses come from the crew, so an action without crew has none to show.
        var hasEquipment = action.isCrew && !isInBattle;
        (advancedObj ?? _advancedText?.Object)?.SetActive(hasEquipment);
        if (hasEquipment && _advancedText is not null) ShowEquipment(action, skill, _advancedText);

        _phasesObject?.SetActive(action.PhaseCount > 0);
        // Goes through the places and not the phases, so phases beyond the last place are not
        // shown. The check against PhaseCount also guards the index: with two phases and three
        // places, the first two are labelled 1 and 2 and the third is hidden.
        for (var i = 0; i < _phases.Count; i++)
        {
            _phases[i].Object.SetActive(i < action.PhaseCount);
            if (i < action.PhaseCount) _phases[i].Value = action.GetStringActionChargePhases(action.chargePhases[i], i + 1);
        }
        _limitedContainer?.SetActive(action.HasLimit);
        for (var i = 0; i < _limitedUseObjects.Count; i++) _limitedUseObjects[i].SetActive(i < action.limit);

        foreach (var item in _tintableObjects)
        {
            // A box with an edge is tinted only there and keeps its fill.
            if (item.Edge > 0) item.EdgeColor = color;
            else item.Color = color;
        }
        actionIcon?.Set(action, showCombinedStat: false, null);
        _nameText?.Value = action.name;
        _descriptionText?.Value = action.BuildDescription();
        _descriptionText?.Color = color;
        // It rests only after its effect has ended.
        _cooldownText?.Value = $"{LanguageManager.Get("sbActionCooldown", action.initialCooldown, action.duration + action.cooldown)} {LanguageManager.Get("sbActionDuration", action.duration)}";
        _statDisplay?.Set(action.bonusType, action.bonusAmount, showCombined: false, null);
        _statDisplay?.Colors = (color, Color.White);
    }

    private void ShowEquipment(UnitAction action, Skill skill, Text label)
    {
        var text = LanguageManager.Get("sbEquipmentBonus");
        var crew = Character.Get.FindCrew(action.crewId);
        // A place that asks for no skill accepts anyone. If the crew isn't found, the comparison
        // with null is false, so a place that asks for a skill counts as inactive.
        var isActive = skill == Skill.none || crew?.GetSkillValue(skill, includeTiredModifier: true) > 0;
        if (!isActive) text = $"{LanguageManager.Get("sbNotActive", text)} {LanguageManager.Get("sbRequiresCrew", SkillUtil.ToLocalizedName(skill, true))}";
        // A crew that isn't found, or has no bonus, gets a fresh one, so the calls below need no
        // null check.
        var bonus = crew?.shipBonus ?? new();
        var values = "";
        Add("sbAccuracy", bonus.accuracy);
        Add("sbCritBonus", bonus.critBonus);
        Add("sbCritChance", bonus.critChance);
        Add("sbEvasion", bonus.evasion);
        // Each entry ends in two spaces that part it from the next, hence the trim. Where no bonus
        // was above zero, the text for sbEquipItems takes the second line.
        label.Value = $"{text}\n{(values.Length > 0 ? values.TrimEnd() : LanguageManager.Get("sbEquipItems"))}";
        // Inactive comes first: equipment that does not count stays grey even where MarksEquipment
        // would turn it orange.
        label.Color = !isActive ? UIConfig.UIColor.DisabledGrey
            : MarksEquipment && crew is { HasShipBonus: true } ? UIConfig.UIColor.Orange
            : UIConfig.UIColor.LightGray;

        // Appends to the values of the enclosing method, so the order of the calls is the order on
        // screen. Bonuses of zero or less leave no entry.
        void Add(string key, int value)
        {
            if (value > 0) values += $"<b>{LanguageManager.Get("WithColon", LanguageManager.Get(key))}</b> +{value}  ";
        }
    }
}
