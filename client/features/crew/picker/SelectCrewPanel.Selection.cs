/// <remarks>Who is chosen.</remarks>
public sealed partial class SelectCrewPanel
{
    private int _lastSelectedIndex = -1;
    private CrewCard? _selectedCrewCard;

    public Crew? SelectedCrew
    {
        get;
        private set
        {
            field = value;
            UpdatePinButton();
        }
    }

    /// <summary>The row of whoever was chosen last.</summary>
    public CrewCard? SelectedCard => _selectedCrewCard.Live();

    /// <summary>Selects somebody, or nobody, and tells the screen. While the player pins, it pins.</summary>
    /// <param name="playerDriven">Whether the player did it, so that whoever was chosen says something.</param>
    public void SelectCrew(Crew? crew, bool playerDriven)
    {
        if (IsPinning)
        {
            ToggleCrewPin(crew);
            return;
        }
        _lastSelectedIndex = crew is null ? -1 : AllCrew.IndexOf(crew);
        if (crew is not null && crew == SelectedCrew && !_options.IsClickable) return;
        SelectedCrew = crew;
        ShowSelection();
        _options.Selected?.Invoke(crew);
        if (playerDriven && SelectedCrew is not null) crew?.PlayVOClip("hero");
    }

    public void ScrollToSelected() => crewList.CenterOn(Math.Max(0, _lastSelectedIndex) + _crewStartIndex);

    public void SelectFirstCandidate() => SelectCandidate(0, playerDriven: false);

    public void SelectNextCandidate() => SelectCandidate(_lastSelectedIndex + 1 < AllCrew.Count ? _lastSelectedIndex + 1 : 0, playerDriven: true);

    public void SelectPrevCandidate() =>
        SelectCandidate(_lastSelectedIndex > 0 && _lastSelectedIndex <= AllCrew.Count ? _lastSelectedIndex - 1 : AllCrew.Count - 1, playerDriven: true);

    /// <summary>For a list in which somebody else has taken the place of the one who was selected, or that was the last one of a search.</summary>
    public void ReselectLastIndex()
    {
        if (AllCrew.Count == 0) ShowEverybody();
        SelectCandidate(Math.Clamp(_lastSelectedIndex, 0, Math.Max(AllCrew.Count - 1, 0)), playerDriven: false);
    }

    /// <summary>Forgets who is selected. The cards stay as they are.</summary>
    public void ClearSelectedCrew() => SelectedCrew = null;

    /// <summary>Forgets who is selected, and shows it.</summary>
    public void ClearSelection()
    {
        SelectedCrew = null;
        if (_selectedCrewCard.Live() is { } card) ShowSelection(card);
    }

    /// <summary>Shows on the selected card that its crew member can get no better now.</summary>
    public void ActivateImmortalBg() => _selectedCrewCard.Live()?.UpdateMutableCrewUI();

    private void SelectCandidate(int index, bool playerDriven)
    {
        if (AllCrew.Count > 0) SelectCrew(AllCrew[index], playerDriven);
    }

    private void Deselect() => SelectCrew(null, playerDriven: true);

    private void ShowSelection()
    {
        foreach (var card in VisibleCards()) ShowSelection(card);
    }

    private void ShowSelection(CrewCard card)
    {
        card.selected = card.crew is not null && card.crew == SelectedCrew;
        if (card.selected) _selectedCrewCard = card;
        card.button?.Interactable = !card.selected || IsPinning || _options.IsClickable;
    }
}
