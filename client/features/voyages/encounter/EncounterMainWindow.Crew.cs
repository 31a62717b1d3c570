/*
 * Handles the choice of a crew member and a boost for the contest. FillCrewList keeps one card for
 * each entry of Panel.CrewsInfo, in the same order, so an index means the same person in both. A
 * press on a card goes through Choose to PopulatePlayerDisplay or DeselectPlayerDisplay, and a
 * change of boost runs PopulatePlayerDisplay again for the same person. EngageContest and Revive
 * pass the choice on to the panel.
 */
using Game;
using Game.Archetype;
using ServerState.Voyage;

namespace Voyages;

/// <remarks>Those aboard, and the one who is chosen.</remarks>
public sealed partial class EncounterMainWindow
{
    private readonly SceneObject crewRoot = null!;
    private readonly List<Toggle> skillToggles = [];
    private readonly TextEntry searchEntry = null!;
    private readonly Text nobodyTxt = null!;
    private readonly Row traitRoot = null!;
    private readonly ContestItemSlotControl boostSlot = null!;
    private readonly SelectItemPanel itemPicker = null!;
    private readonly Button engageButton = null!;
    private readonly BuyButton reviveButton = null!;

    // Beside the sign of a critical, wherever that stands.
    private static readonly Vector2 _traitsAbove = new(80, 262), _traitsBesideChance = new(172, 222);

    private readonly List<VoyageEventCrewPrefab> _cards = [];

    public int? SelectedCrewIndex { get; private set; }

    /// <summary>
    /// Looked up anew each time, so it follows the panel's present data. The index must still lie
    /// within CrewsInfo.
    /// </summary>
    public EncounterCrewInfo? SelectedCrew => SelectedCrewIndex is { } index ? Panel.CrewsInfo[index] : null;

    public Item? Boost => boostSlot.GetSelectedItem();
    public bool IsChoosingBoost => itemPicker.isEntered;

    /// <summary>Shows somebody beside the opponent, with what would count in the contest.</summary>
    public void PopulatePlayerDisplay(int index)
    {
        // A look ahead at another contest ends here, so that cards and map show the present one
        // again.
        ClearHighlight();
        SelectedCrewIndex = index;
        var info = Panel.CrewsInfo[index];
        var crew = Character.Get.FindCrew(info.crew_id);
        foreach (var (i, card) in _cards.Index()) card.IsSelected = i == index;
        unselectedGroup.SetActive(false);
        selectedGroup.SetActive(true);
        boostSlot.Object.SetActive(!info.disabled);
        boostSlot.SetSelectedCrew(info);
        boostSlot.ShowGain(GainOf(info, Boost));
        engageButton.Object.SetActive(!info.disabled);
        reviveButton.Object.SetActive(info.disabled);
        Panel.Player.Show(crew?.full_body, crew?.name, Panel.CalculateCritForCrew(info, Boost), Boost?.HasCritBonus == true ? Theme.Color("good") : UIConfig.UIColor.OrangeFlash);
        // Show leaves the colour alone when the picture is the same, so it is set here each time.
        // Somebody who has been revived thus turns from gray to white.
        Panel.Player.Tint(info.disabled ? UIConfig.UIColor.Gray : Color.White, 0);
        Panel.Player.SetAskable(true);
        ShowTraits(crew);
        ShowDuels(info);
        // What follows is the price of a revival, which matters just for somebody who is disabled.
        if (!info.disabled) return;
        if (Panel.RevivalToken is { } token) reviveButton.SetManual(LanguageManager.Get("EncounterRevive"), "1", token.icon);
        else reviveButton.SetKey("EncounterRevive", Encounter.revive_cost);
    }

    public void RefreshSelectedPlayerView()
    {
        if (SelectedCrewIndex is { } index) PopulatePlayerDisplay(index);
    }

    /// <summary>Chooses a boost that was chosen before.</summary>
    public void Restore(Item? boost, bool isChoosing)
    {
        // The crew member has to be chosen before this call: without one the refresh does nothing.
        boostSlot.SetSelectedItem(boost);
        RefreshSelectedPlayerView();
        if (isChoosing) boostSlot.OnClicked();
    }

    /// <summary>Puts whoever was chosen back into the row.</summary>
    public void DeselectPlayerDisplay()
    {
        // Deselect comes first, since it empties the boost slot that ShowDuels reads.
        Deselect();
        FillCrewList();
        ShowDuels(null);
    }

    /// <summary>Takes back the last choice; false when there is none.</summary>
    public bool TryStepBack()
    {
        // One step for each call: an open picker closes first, and the next call puts the crew
        // member back.
        if (itemPicker.isEntered) itemPicker.OnCloseClick();
        else if (IsPlayerSelected) DeselectPlayerDisplay();
        else return false;
        return true;
    }

    private void Deselect()
    {
        // Cleared before the boost slot, whose change would otherwise run PopulatePlayerDisplay
        // for the old choice.
        SelectedCrewIndex = null;
        boostSlot.SetSelectedCrew(null);
        boostSlot.Clear();
        selectedGroup.SetActive(false);
        unselectedGroup.SetActive(true);
        Panel.Player.Hide();
    }

    private void FillCrewList()
    {
        var crew = Panel.CrewsInfo;
        // Cards are reused, and spare ones leave from the end, so the index that each remaining
        // card was given stays right. With five cards and three aboard, cards 4 and 3 go.
        while (_cards.Count > crew.Count)
        {
            _cards[^1].Object.Destroy();
            _cards.RemoveAt(_cards.Count - 1);
        }
        while (_cards.Count < crew.Count)
        {
            // The index is taken before the card is added, and each pass has its own copy for the
            // handler below.
            var (card, index) = (Templates.Create<VoyageEventCrewPrefab>("EncounterCrew", crewRoot), _cards.Count);
            card.OnClicked.Add(() => Choose(index));
            _cards.Add(card);
        }
        foreach (var (i, card) in _cards.Index())
        {
            card.SetData(crew[i], Panel.CalculateCritForCrew(crew[i], null));
            card.Highlight(ContestSkills, Color.White);
            card.IsSelected = false;
        }
        ShowTraits(null);
        // The filters run last, because they ask the cards for the data they have just been given.
        RefreshCrewList();
    }

    /// <summary>A second press on the one who is chosen puts them back.</summary>
    private void Choose(int index)
    {
        if (SelectedCrewIndex == index) DeselectPlayerDisplay();
        else PopulatePlayerDisplay(index);
    }

    /// <summary>Shows whom the filters find.</summary>
    private void RefreshCrewList()
    {
        var wanted = SkillToggles.Match(skillToggles).Where(static pair => pair.Key.IsOn).Select(static pair => pair.Value).ToList();
        var text = searchEntry.Value.SanitizeSearchInput();
        // A card must pass both the skills and the search. One without a crew member passes the
        // search, since null is not false.
        foreach (var card in _cards) card.Object.SetActive(card.HasAll(wanted) && card.Crew?.MatchesByNameOrTrait(text) != false);
        // TrueForAll holds for an empty list, so the count is checked too: no cards at all is not
        // a failed search.
        nobodyTxt.Object.SetActive(_cards.Count > 0 && _cards.TrueForAll(static card => !card.Object.ActiveSelf));
    }

    /// <summary>Those that somebody shares with the encounter are lit, since each makes a critical likelier.</summary>
    private void ShowTraits(ICrew? crew)
    {
        traitRoot.Object.ClearChildren();
        traitsGroup.Rect.AnchoredPosition = crew is null ? _traitsAbove : _traitsBesideChance;
        // A trait that the encounter names twice gets one chip. Without a crew member all chips
        // are muted.
        foreach (var trait in Encounter.traits.Distinct())
        {
            var chip = Templates.Create("EncounterTrait", traitRoot.Object).GetInChildren<Text>()!;
            chip.Value = ConfigFromServer.Instance.NameForTrait(trait);
            chip.Color = crew?.HasTrait(trait, includeHidden: true) == true ? Color.Parse("#FFD9A0") : Theme.Color("muted");
        }
    }

    private string? GainOf(EncounterCrewInfo crew, Item? boost)
    {
        if (boost is null) return null;
        if (boost.HasCritBonus) return FormatUtil.Percent($"+{boost.CritBonus}");
        // Finds the first skill that the contest asks for, the boost raises and the crew member
        // has; the primary one wins if both fit. If none fits, the default value of Skill is
        // looked up below, which gives null unless the boost lists it.
        var skill = ContestSkills.FirstOrDefault(skill => boost.voyageBonuses?.ContainsKey(skill) == true && crew.skills.Exists(known => known.skill == skill));
        return boost.voyageBonuses?.GetValueOrDefault(skill) is { } gain ? $"+{FormatUtil.Range(gain.range_min, gain.range_max)}" : null;
    }

    private void Search(string text) => RefreshCrewList();

    private void EngageContest()
    {
        if (SelectedCrew is not { disabled: false } crew) return;
        // Read before the picker closes, so that closing it cannot change what is sent.
        var boost = Boost?.ArchetypeId;
        if (itemPicker.isEntered) itemPicker.OnCloseClick();
        Panel.EngageContest(crew.crew_id, boost).Forget();
    }

    private void Revive()
    {
        // Reviving from here does not save the multiplier, unlike the offer right after a loss.
        if (SelectedCrew is { } crew) Panel.Revive(crew, savesMultiplier: false);
    }
}
