/*
 * RefreshList gathers whoever passes panelCrewFilter into AllCrew, sorts them with the pins in
 * front and gives crewList this panel as its source. The list then asks back through PrefabAt and
 * SetItem for each row. Row numbers run _crewStartIndex ahead of places in AllCrew, as the rows
 * before it hold the deselect button. Pins and orders only take effect with the next RefreshList,
 * while decoration and selection can be renewed on the visible cards alone.
 */
using Game.PinnedCrew;
using Kelm.Scripts.UI.Panels;

/// <remarks>Who is listed, and their rows.</remarks>
public sealed partial class SelectCrewPanel
{
    // Their buttons have been listened to since they were made.
    private readonly HashSet<CrewCard> _knownCards = [];

    /// <summary>Only a screen that finds back to what it showed lets the player leave for somebody's details.</summary>
    private Type? DetailsOrigin => Object.GetInParents<UIPanel>(includeInactive: true) is ISnapshotable panel ? panel.GetType() : null;

    public void SetExtraCrew(IEnumerable<Crew>? crew)
    {
        _extraCrew = crew;
        RefreshList(filter: true, resetScroll: false);
    }

    /// <param name="onlyOnNoSkill">Whether nothing is to happen while a skill is always looked for.</param>
    public void ResortCrew(bool onlyOnNoSkill)
    {
        if (!onlyOnNoSkill || _options.ForcedSkill == Skill.none) RefreshList(filter: true, resetScroll: false);
    }

    public void UpdateCrewFavorites() => RefreshList(filter: false, resetScroll: false);

    /// <summary>Sorts and shows the list.</summary>
    /// <param name="filter">Whether to find anew who belongs to it.</param>
    /// <param name="resetScroll">Whether to go back to the top.</param>
    public void RefreshList(bool filter, bool resetScroll)
    {
        // FilterChanged sets this while it switches the sorter's mode, and refreshes once itself
        // afterwards.
        if (_isPreparing) return;
        if (filter) PopulateCandidates();
        SortCandidates();
        // Sorting moves the selected one, so the index follows. If they are no longer listed it
        // stays, and ReselectLastIndex can take whoever is there now.
        if (SelectedCrew is { } chosen && AllCrew.IndexOf(chosen) is >= 0 and var place) _lastSelectedIndex = place;
        if (resetScroll) crewList.SetSourceAndCenterOn(this, 0);
        else crewList.SetSource(this);
        countText?.Value = FormatUtil.FormatAmount(AllCrew.Count);
        emptyGroup?.SetActive(AllCrew.Count == 0);
    }

    /// <summary>Has the screen decorate the cards again.</summary>
    public void UpdateCardDecoration()
    {
        if (!isEntered) return;
        foreach (var card in VisibleCards()) Decorate(card);
    }

    string? VirtualList.IPrefabSource.PrefabAt(int index) => index < _crewStartIndex ? deselectBtnPrefab : null;

    void VirtualList.IListSource.SetItem(SceneObject view, int index)
    {
        if (view.Get<CrewCard>() is { } card) SetCard(card, AllCrew[index - _crewStartIndex]);
        else if (view.Get<Button>() is { } deselect)
        {
            // Removing first keeps one listener, however often the row is set.
            deselect.OnClick.Remove(Deselect);
            deselect.OnClick.Add(Deselect);
        }
    }

    private void ShowCandidates() => RefreshList(filter: true, resetScroll: false);

    private void PopulateCandidates()
    {
        AllCrew.Clear();
        foreach (var crew in _crewSource?.Invoke() ?? Character.Get.crew)
            if (panelCrewFilter.Filter(crew)) AllCrew.Add(crew);
        if (_extraCrew is not null) AllCrew.AddRange(_extraCrew.Where(panelCrewFilter.Filter));
    }

    private void SortCandidates()
    {
        // The pinned ones leave the list before it is sorted, so the chosen order can't move them.
        // With A, B, C, D listed and C pinned before A, the result is C, A, then B and D in the
        // chosen order.
        var pinned = HasPinProvider ? AllCrew.FindAll(PinProvider.IsPinned) : [];
        if (pinned.Count > 0) AllCrew.RemoveAll(PinProvider.IsPinned);
        pinned.StableSort((a, b) => PinProvider.GetPinOrder(a).CompareTo(PinProvider.GetPinOrder(b)));
        AllCrew.StableSort(panelSorter!.Compare);
        AllCrew.InsertRange(0, pinned);
    }

    private void SetCard(CrewCard card, Crew crew)
    {
        // Listens once per card. The handler reads card.crew at the click, so it holds after the
        // card is given somebody else.
        if (_knownCards.Add(card)) card.button?.OnClick.Add(() => SelectCrew(card.crew, playerDriven: true));
        card.showActiveStatus = _options.HasActiveStatus;
        card.crew = crew;
        card.InitializePinDisplay(PinProvider);
        card.detailsButton?.Setup(DetailsOrigin, crew, ShowRestored);
        ShowSelection(card);
        Decorate(card);
    }

    private void Decorate(CrewCard card)
    {
        _options.Decorator?.Invoke(card);
        if (_options.SkillDisplays.Count > 0) card.ShowOnly(_options.SkillDisplays);
    }

    private void ShowRestored(Crew crew)
    {
        // The index must come from the renewed list. Somebody no longer in it gives -1, which
        // scrolls to the first crew row.
        RefreshList(filter: true, resetScroll: false);
        _lastSelectedIndex = AllCrew.IndexOf(crew);
        ScrollToSelected();
    }

    private IEnumerable<CrewCard> VisibleCards()
    {
        for (var i = crewList.StartIndex; i < crewList.EndIndex; i++)
            if (crewList.GetCell(i)?.Get<CrewCard>() is { } card) yield return card;
    }
}
