/*
 * Narrows a crew list by a search or by one skill, and gives the order for what is left. A changed
 * toggle reaches TakeSkill, which stores the skill, rebuilds the orders and raises OnChange, so
 * that the list can ask again. Open has to run before CurrentComparison is read without a search,
 * because it fills _sortingOptions.
 */
using Game;
using Kelm.Scripts.UI.Utility.SelectCrewPanelFilter;

/// <summary>
/// The search, a skill to look for and the order, for lists of crew that are no picker:
/// <code>filterBar.Build().DefaultCrewComparison(Crew.CompareByRarity).Show();</code>
/// </summary>
public sealed partial class CrewListFilter : AbstractCrewListFilter
{
    private readonly List<Toggle> _allToggles = [];
    private readonly DropDown? _dropdown;
    private TogglesCrewFilter? _toggles;
    private Comparison<ICrew>[] _sortingOptions = [];
    private Comparison<ICrew>? _defaultComparison;
    private Skill _toggledSkill;
    private Skill _lastToggledSkill;
    /// <summary>
    /// Each set of orders remembers its own choice: index 3 is alphabetical without a skill, but
    /// lies beyond the three skill orders.
    /// </summary>
    private int _selectedSkillSortMethod;
    private int _selectedAllSortMethod;

    /// <summary>The order in which to list the crew. A search shows the screen's own.</summary>
    public Comparison<ICrew> CurrentComparison => SearchFieldActive ? DefaultSort : _sortingOptions[_dropdown?.Value ?? 0];

    public Builder Build() => new(this);

    public override void Open()
    {
        // Carries over the skill that was on when the bar was last used, or none if none was on.
        _lastToggledSkill = _toggledSkill;
        _toggledSkill = Skill.none;
        _toggles?.Release();
        var skills = SkillToggles.Match(_allToggles);
        _toggles = new(skills, capacity: 1);
        _toggles.OnUpdated.Add(() =>
        {
            SkillToggles.Highlight(skills, _toggles.GetActiveFilterSkills());
            TakeSkill();
        });
        CreateSortingDropDown();
        base.Open();
    }

    public override void Clear()
    {
        _selectedAllSortMethod = 0;
        // While a skill is on, the drop-down shows the skill orders, and their choice is kept.
        if (_toggledSkill == Skill.none) _dropdown?.SetQuietly(0);
        base.Clear();
    }

    /// <summary>
    /// A search overrides the skill: somebody without the toggled skill still shows if the name or
    /// a trait matches.
    /// </summary>
    public override bool ShouldFilter(ICrew crew) =>
        SearchFieldActive ? base.ShouldFilter(crew) : _toggledSkill != Skill.none && !crew.HasSkill(_toggledSkill);

    /// <summary>Looks for a skill, or for none.</summary>
    public void SetToggle(Skill skill) => _toggles?.SetSkill(skill);

    private void TakeSkill()
    {
        var skill = _toggles!.GetActiveFilterSkills().FirstOrDefault();
        if (skill != Skill.none) _lastToggledSkill = skill;
        // An update that leaves the skill as it was must not rebuild the orders or refresh the
        // list.
        if (skill == _toggledSkill) return;
        _toggledSkill = skill;
        CreateSortingDropDown();
        InvokeOnChange();
    }

    private void CreateSortingDropDown()
    {
        (string Key, Comparison<ICrew> Order)[] orders = _toggledSkill == Skill.none
            ?
            [
                ("CrewListSortDefault", DefaultSort), ("CrewDetailsSortLevel", SortCrewByLevel), ("CrewDetailsSortRarity", SortCrewByRarity),
                ("CrewDetailsSortAlphabetical", SortAlphabetical), ("Immortalized", SortCrewByImmortalized),
            ]
            :
            [
                ("CrewDetailsSortSkillBase", SortCrewByBase), ("CrewDetailsSortSkillProficiency", SortCrewByProficiency),
                ("CrewDetailsSortSkillCombined", SortCrewByCombined),
            ];
        // Filled even without a drop-down, since CurrentComparison then takes the first. The
        // places match those of the keys below.
        _sortingOptions = [.. orders.Select(order => order.Order)];
        if (_dropdown is null) return;
        // The handler is off while keys and value change, so that ChooseOrder can't store an index
        // under the wrong set.
        _dropdown.OnChanged.Clear();
        _dropdown.Keys = [.. orders.Select(order => order.Key)];
        _dropdown.SetQuietly(_toggledSkill == Skill.none ? _selectedAllSortMethod : _selectedSkillSortMethod);
        _dropdown.OnChanged.Add(ChooseOrder);
    }

    private void ChooseOrder(int index)
    {
        if (_toggledSkill == Skill.none) _selectedAllSortMethod = index;
        else _selectedSkillSortMethod = index;
        InvokeOnChange();
    }
}
