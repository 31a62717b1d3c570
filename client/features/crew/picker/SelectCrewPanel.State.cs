using Game.Archetype;

/// <remarks>What is kept while the screen does something else, and those who are in storage.</remarks>
public sealed partial class SelectCrewPanel
{
    // By symbol, as they are when they come out.
    private readonly Dictionary<string, Crew> _frozenCrews = [];

    /// <summary>What the player was looking for.</summary>
    public sealed record SelectCrewPanelState(string searchString, IReadOnlyList<Skill> filterSkills);

    public SelectCrewPanelState SaveState() => new(searchBar?.Text ?? "", _activeSkills);

    /// <summary>For a picker that has been opened again.</summary>
    public void RestoreState(SelectCrewPanelState state)
    {
        if (state.searchString.Length > 0) searchBar?.Open();
        SetSearchString(state.searchString);
        foreach (var skill in state.filterSkills)
            if (ToggleToSkill.FirstOrDefault(pair => pair.Value == skill).Key is { } toggle) toggle.IsOn = true;
    }

    /// <summary>Fetches what those in storage can do, by which they are sorted.</summary>
    public async Task LoadFrozenCrews()
    {
        foreach (var stored in Character.Get.storedImmortals) stored.FetchArchetype();
        await ArchetypeCache.Get.WaitForCompleteAsync();
        _frozenCrews.Clear();
        foreach (var stored in Character.Get.storedImmortals)
            if (stored.Archetype is { } archetype) _frozenCrews[archetype.symbol] = ImmortalService.CreateFakeFrozenCrew(archetype);
    }

    private Crew GetFrozenCrewIfExists(Crew crew) => _frozenCrews.Count == 0 ? crew : _frozenCrews.GetValueOrDefault(crew.symbol, crew);

    private async Task LoadFrozenCrewsAndReopen()
    {
        var generation = panelGeneration;
        await LoadFrozenCrews();
        if (IsDestroyed || !isEntered || generation != panelGeneration) return;
        // The player may have begun to look for somebody.
        var (state, chosen) = (SaveState(), SelectedCrew);
        (_lastSkillIndex, _lastNonSkillIndex) = (panelSorter!.CurrentSkillIndex, panelSorter.CurrentNonSkillIndex);
        Open(chosen ?? _options.Current);
        if (!_options.KeepsOrder) ClearSortIndexes();
        RestoreState(state);
    }
}
