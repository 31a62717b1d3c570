using Kelm.Scripts.UI.Utility.SelectCrewPanelFilter;

/// <remarks>What the player looks for.</remarks>
public sealed partial class SelectCrewPanel
{
    private readonly List<Toggle> skillToggles = [];
    private SearchBar? searchBar;
    // Where there is little room, what to look for opens beside the list.
    private SceneObject? finderGroup;
    private SelectCrewPanelFilter panelCrewFilter = new();
    private TogglesCrewFilter? togglesFilter;
    private TextSearchFilter? textSearchFilter;
    private IReadOnlyList<Skill> _activeSkills = [];
    private int _skillMask;
    private bool _isPreparing;

    public bool searchFieldActive => searchBar?.searchFieldActive == true;

    public bool IsFinderOpen => finderGroup is { ActiveSelf: true };

    public TogglesCrewFilter? TogglesFilter => togglesFilter;

    public IReadOnlyDictionary<Toggle, Skill> ToggleToSkill { get; private set; } = new Dictionary<Toggle, Skill>();

    /// <summary>The skills that are looked for, the latest at the end.</summary>
    public IReadOnlyList<Skill> ActiveFilterSkills => _activeSkills;

    public int ActiveFilterSkillsCount => _activeSkills.Count;

    /// <summary>Lists only those who can be bought back, or only the others.</summary>
    public void ShowBuyBackStateCrew(bool value) => panelCrewFilter.BuyBackStateCrewFilter.SetInverse(value);

    /// <summary>Looks for one skill alone, or for none.</summary>
    public void SetToggle(Skill skill) => togglesFilter?.SetSkill(skill);

    /// <summary>As if the player had typed the text.</summary>
    public void SetSearchString(string text) => searchBar?.Search(text);

    public void ToggleFinder()
    {
        // Nothing beside an empty list would say why it is empty.
        if (IsFinderOpen && AllCrew.Count == 0) ShowEverybody();
        finderGroup?.SetActive(!IsFinderOpen);
    }

    /// <summary>For a player who has looked for more than there is.</summary>
    public void ShowEverybody()
    {
        if (searchFieldActive) searchBar!.Close();
        SetToggle(Skill.none);
        // One of the orders lists only some.
        if (AllCrew.Count == 0) dropdown?.Value = 0;
    }

    /// <summary>Forgets the search. The skills stay.</summary>
    public void ClearAllFilters() => searchBar?.Close();

    public void ResetSkillMask() => _skillMask = 0;

    private void TakeFilters()
    {
        // Opened again, the picker keeps the filter. What it has added itself is replaced.
        panelCrewFilter.OnUpdated.Remove(FilterChanged);
        if (togglesFilter is not null) panelCrewFilter.Remove(togglesFilter);
        if (textSearchFilter is not null) panelCrewFilter.Remove(textSearchFilter);
        togglesFilter?.Release();

        panelCrewFilter = _options.Filter;
        if (skillToggles.Count > 0)
        {
            ToggleToSkill = SkillToggles.Match(skillToggles);
            togglesFilter = new(ToggleToSkill, _options.ToggleCapacity, _options.ForcedSkill, _options.KeepsSkills ? _skillMask : 0);
            togglesFilter.OnUpdated.Add(ShowActiveSkills);
            ShowActiveSkills();
            panelCrewFilter.Add(togglesFilter);
        }
        if (searchBar is not null)
        {
            searchBar.Reset();
            panelCrewFilter.Add(textSearchFilter ??= new(searchBar));
        }
        panelCrewFilter.OnUpdated.Add(FilterChanged);
    }

    private void ShowActiveSkills()
    {
        _activeSkills = togglesFilter!.GetActiveFilterSkills();
        SkillToggles.Highlight(ToggleToSkill, _activeSkills);
        if (_options.KeepsSkills) _skillMask = SkillUtil.SkillsCollectionToMask(_activeSkills);
    }

    private void FilterChanged()
    {
        if (_isPreparing) return;
        _isPreparing = true;
        panelSorter!.SetMode(_activeSkills.Count > 0);
        _isPreparing = false;
        RefreshList(filter: true, resetScroll: true);
        FiltersChanged.Raise();
    }
}
