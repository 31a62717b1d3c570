using Game.PinnedCrew;

/// <remarks>The roster: who is there, in which order, and how many there can be.</remarks>
public sealed partial class CrewDetailsPanel
{
    private SceneObject plate = null!;
    private SceneObject detailsOnly = null!;

    /// <summary>Those first who stay, who are dear, and with whom something can be done.</summary>
    public static int CompareCrew(Crew a, Crew b)
    {
        static (int, int, int, int, int, int) Rank(Crew crew) => (crew.Available ? 1 : 0, crew.isFavorite ? 1 : 0, DeedsFor(crew), crew.level, crew.maxRarity, crew.rarity);

        // Few have any, so that hardly anybody's copies are looked for while a long list is sorted.
        static int DeedsFor(Crew crew) => CrewNotificationManager.instance.CrewNotificationCount(crew) is > 0 and var count && !crew.IsSpare ? count : 0;
        return Rank(b).CompareTo(Rank(a));
    }

    private void ShowPicker()
    {
        // Whoever has left meanwhile is no longer in this list.
        var initial = _initialCrew ?? (Character.Get.FindCrew(_lastSelectedCrewId) is { inBuyBackState: false } last ? last : null);
        crewPicker.Build()
            .SetDefaultCrewSorter(CompareCrew)
            .OnSelected(Select)
            .CurrentCrew(initial)
            .ShowOverflow(true)
            .SetFeaturePinProvider(new StandardPinProvider(Feature.CrewDetails))
            .SortByAvailabilityFirst(false)
            .AutoSelectInitialCrew(true)
            .Show();
        _initialCrew = null;
        crewPicker.ScrollToSelected();
        if (_openedAsDetails) crewPicker.Entered = false;
    }

    private void SelectOverflowCrew()
    {
        var character = Character.Get;
        if (character.crew.Count <= character.crewLimit) return;
        var leaving = character.crew.FindAll(crew => crew.InOverFlow).Order(Comparer<OwnedCrew>.Create(CompareCrew)).LastOrDefault();
        if (leaving is not null) _lastSelectedCrewId = leaving.id;
    }

    private void ShowRoster()
    {
        var character = Character.Get;
        var count = character.CrewCountWithOverFlow;
        crewCountTxt.Value = $"{FormatUtil.FormatAmount(count)} / {FormatUtil.FormatAmount(character.crewLimit)}";
        crewCountTxt.Color = Theme.Color(count > character.crewLimit ? "bad" : "text");
        crewMaxBtn.Object.SetActive(character.nextCrewLimitIncreaseCost is not null);
        recallBadge.SetCount(character.crew.Count(crew => crew.inBuyBackState));
        ShowBuyBack();
        // Somebody may leave while shown: frozen, fused, or out of time.
        if (_selectedCrew is not { } shown || character.FindCrew(shown.id) == shown) return;
        if (buyBackToggle.IsOn && !character.HasCrewInBuyBack) crewPicker.SelectCrew(null, playerDriven: false);
        else crewPicker.ReselectLastIndex();
    }

    /// <summary>The figure makes room for what is open at its side.</summary>
    private void ShowSide()
    {
        var isOpen = equipmentPanels.IsOpen;
        // The workshop has a window of its own.
        window.SetActive(!equipmentPanels.IsMaking);
        rosterGroup.SetActive(!isOpen && !_openedAsDetails);
        if (_selectedCrew is not null) ShowNextStep(_selectedCrew).Forget();
        ShowFitting(equipmentPanels.IsContinuumOpen);
        var aside = isOpen && !equipmentPanels.IsContinuumOpen ? RoomForSidePanel : 0;
        foreach (var part in (SceneObject[])[card.Stage, plate]) part.Rect.TweenAnchoredX(aside, 0.2).Ease(Ease.OutCubic);
    }

    /// <summary>Those who have learned everything are fitted in a room of their own.</summary>
    private void ShowFitting(bool isFitting)
    {
        fittingImg.Object.SetActive(isFitting);
        fittingImg.ImageRef = isFitting ? new("rooms/fitting") : null;
        roomImg.Object.SetActive(!isFitting);
        card.Sheet.SetActive(!isFitting);
        normalGroup.Object.SetActive(_selectedCrew is not null && !isFitting);
        for (var i = 0; i < card.EquipmentSlots.Count; i++) card.EquipmentSlots[i].ToggleSelectedOutline(isFitting && i == equipmentPanels.ContinuumSlot);
    }

    /// <summary>For another screen: one crew member, its numbers and its equipment.</summary>
    private void LimitFunctionality(bool isLimited)
    {
        _openedAsDetails = isLimited;
        equipmentPanels.DisableBackButton = isLimited;
        detailsOnly.SetActive(!isLimited);
    }
}
