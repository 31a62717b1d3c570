/*
 * Links the team's cards with the challenge buttons. WireCrewCards attaches the handlers: a press
 * or a drag selects somebody, and a drop on a button's slot calls SelectCrewForChallenge. A press
 * on a button goes through AskToSend and SendTo, which let the selected card fly to that slot.
 * SetSelectedCrew is where a choice becomes visible, in the cards, the slots, the chances on the
 * board and the team texts. ResetAllCrewCards brings the cards home and clears the choice for the
 * next stage.
 */
using Conflict;

/// <remarks>The team. A card is dragged onto a challenge, or flies there when one is pressed after the other.</remarks>
public sealed partial class ConflictPanel
{
    private const double FlightTime = 0.5;
    private const double WearDelay = 0.5;

    internal readonly List<CrewCard> crewCards = null!;
    internal readonly List<ConflictButton> conflictButtons = null!;
    private readonly SceneObject dragLayer = null!;
    private readonly Text askTxt = null!;
    private readonly Text tiredTxt = null!;
    private Crew? selectedCrew;
    /// <summary>
    /// Set after a roll, so that ShowWear knows whose card has to show fresh wear.
    /// </summary>
    private Crew? lastCrewUsed;
    private bool isDragging;

    public bool IsCrewSelected => selectedCrew is not null;

    private void WireCrewCards()
    {
        foreach (var card in crewCards)
        {
            var source = card.Get<DragSource>()!;
            source.dragLayer = dragLayer;
            card.button!.OnClick.Add(() =>
            {
                // A press that belongs to a drag is ignored. Pressing the selected card again
                // keeps it selected.
                if (!isDragging) SetSelectedCrew(card.crew);
            });
            source.OnDragStarted.Add(() =>
            {
                SetSelectedCrew(card.crew);
                isDragging = true;
                // The other cards are locked so that only one can be on its way; the dragged one
                // keeps its own setting.
                SetDraggingEnabled(false, card);
            });
            source.OnDragFinished.Add(() =>
            {
                isDragging = false;
                // Once a drop has started a send, the cards have to stay locked until the reply,
                // so they are released only when nothing is being sent.
                if (!_isSending) SetDraggingEnabled(true, null);
            });
            source.OnDropped.Add(target =>
            {
                isDragging = false;
                // A drop that hits no challenge slot, or comes from a card without crew, sends
                // nobody.
                if (card.crew is not { } crew || conflictButtons.Find(button => button.crewCardSlot == target) is not { } button) return;
                SelectCrewForChallenge(crew, button.challenge);
                // A tutorial that asked for a press on the challenge has got what it wanted.
                if (button.Get<TutorialID>() is { } pointed) TutorialManager.instance.ForceFire(pointed);
            });
        }
        foreach (var button in conflictButtons) button.button.OnClick.Add(() => AskToSend(button));
    }

    /// <summary>A press beside a card's texts sends somebody, too: who would surely fail, while others wouldn't, goes only after a question.</summary>
    private async void AskToSend(ConflictButton button)
    {
        if (isDragging || _isSending || !button.button.Interactable || selectedCrew is not { } crew) return;
        // Asks only if the chance is exactly zero and some team member has a chance on some
        // visible challenge. Somebody with 0 here while another has 0.4 elsewhere brings the
        // question; if all are at 0 there is nothing better to propose. A locked challenge gives
        // null, which isn't equal to 0, so it raises no question.
        if (ChanceOf(crew, button) == 0 && conflictButtons.Any(other => other.Object.ActiveSelf && conflict.crew.Any(member => ChanceOf(member, other) > 0)))
        {
            // The question stays open only while this run and this selection last, so a late
            // answer can't send somebody else.
            var run = conflict;
            if (!await ConfirmationPopupPanel.Build().TTitle("DifficultyHopeless").TMessage("ConflictHopelessMsg", crew.ShortName)
                .ConfirmText(LanguageManager.Get("ConflictHopelessGo")).CancelText(LanguageManager.Get("ConflictHopelessBack"))
                .Doubt().While(() => isEntered && conflict == run && selectedCrew == crew).ShowAsync()) return;
        }
        SendTo(button);
    }

    /// <summary>Null for whom a lock keeps out.</summary>
    private float? ChanceOf(Crew? crew, ConflictButton button) => crew is null || button.challenge.GetLockDescription(crew) is not null ? null
        : button.challenge.CalculateSuccessChance(crew, conflict.mastery_level).Success;

    private void SendTo(ConflictButton button)
    {
        // Checks again what AskToSend has checked, since the question may have taken a while, and
        // finds the card of whoever is selected now.
        if (isDragging || _isSending || !button.button.Interactable || crewCards.Find(card => card.crew is not null && card.crew == selectedCrew) is not { } card) return;
        // Only moves the card; the message goes out from the drop handler. The buttons are
        // disabled meanwhile, so a second press can't start another flight.
        card.Get<DragSource>()!.AutoDrag(button.crewCardSlot, FlightTime);
        SetInteractable(false);
    }

    private void UpdateCrewCards()
    {
        for (var i = 0; i < crewCards.Count; i++)
        {
            crewCards[i].Object.SetActive(i < conflict.crew.Count);
            // Cards beyond the team are hidden and get null: with five cards and a team of three,
            // the last two lose whoever they showed before.
            crewCards[i].crew = conflict.crew.ElementAtOrDefault(i);
            crewCards[i].Get<ExpeditionCrewCardDecorator>()?.Init(FindExpedition(), crewCards[i]);
        }
    }

    /// <summary>Marks who has a trait that helps. Only the mission without end says so on the cards.</summary>
    private void HighlightTraits(IReadOnlyCollection<Challenge> offered)
    {
        if (Style != PanelStyle.Continuum) return;
        // Collects the traits of all offered challenges, so a card is marked if a trait helps on
        // any of them. Bonuses without a trait drop out.
        var helpful = offered.SelectMany(challenge => challenge.trait_bonuses).Select(bonus => bonus.trait).OfType<string>().ToHashSet();
        foreach (var card in crewCards.Where(card => card.crew is not null)) card.HighlightTraits([.. card.crew!.traits.Where(helpful.Contains)]);
    }

    private void UpdateTiredCrew()
    {
        // During an expedition the marks are left as they are. Otherwise only the member named by
        // the run is tired, and a completed run clears the mark for all.
        if (!conflict.IsComplete && mission is { IsExpedition: true }) return;
        foreach (var member in conflict.crew.OfType<OwnedCrew>()) member.Tired = !conflict.IsComplete && member.id == conflict.tired_crew_id;
    }

    private void ResetAllCrewCards(bool initialize)
    {
        foreach (var card in crewCards)
        {
            var source = card.Get<DragSource>()!;
            // It lies where it was dropped.
            source.currentTarget?.content = null;
            source.SendHome();
            // Undoes the locks set while sending; a card without crew stays locked.
            source.canDrag = card.crew is not null;
            card.button!.Interactable = card.crew is not null;
        }
        if (mission is { IsExpedition: true }) ShowWear(initialize);
        // Null also clears the chances on the board and refreshes the texts for the team.
        SetSelectedCrew(null);
    }

    /// <summary>What the last challenge took out of somebody is seen to happen.</summary>
    private void ShowWear(bool initialize)
    {
        foreach (var card in crewCards.Where(card => card.crew is not null))
        {
            // Only the member just used gets the delayed change; on initialization all cards are
            // simply refreshed.
            if (!initialize && card.crew == lastCrewUsed) card.Get<ExpeditionCrewCardDecorator>()?.UpdateDebuffs(WearDelay);
            else card.Refresh();
        }
    }

    private void SetSelectedCrew(Crew? crew)
    {
        selectedCrew = crew;
        var best = 0f;
        foreach (var card in crewCards) card.selected = crew is not null && card.crew == crew;
        foreach (var button in conflictButtons.Where(button => button.Object.ActiveSelf))
        {
            button.UpdateCardSlot(crew);
            var chance = ChanceOf(crew, button);
            // Shows the chance as a whole percentage, 0.45 as 45. With nobody selected or a lock
            // in the way it is null, which clears the label and counts as 0 for the best chance.
            nodeField.FindNodeById(button.challenge.id)?.ShowLabel(chance?.ToString("P0", Text.Language));
            best = Math.Max(best, chance ?? 0);
        }
        ShowTeamTexts(best > 0);
    }

    /// <summary>Asks for somebody as long as nobody is chosen who has a chance, and says who had better rest.</summary>
    private void ShowTeamTexts(bool hasChance)
    {
        askTxt.Object.SetActive(!hasChance && !conflict.IsComplete);
        var tired = conflict.crew.FirstOrDefault(member => member is { Tired: true });
        tiredTxt.Object.SetActive(tired is not null);
        // On an expedition nobody recovers by letting somebody else go first.
        if (mission is { IsExpedition: true }) tiredTxt.SetTextLocalized("ConflictTiredExpedition");
        else tiredTxt.SetTextLocalized("ConflictTired", tired?.ShortName);
    }

    private void SetDraggingEnabled(bool enabled, CrewCard? ignore)
    {
        // With null as the exception all cards are switched.
        foreach (var card in crewCards.Where(card => card != ignore)) card.Get<DragSource>()!.canDrag = enabled;
    }

    private void SetInteractable(bool value)
    {
        foreach (var card in crewCards) card.button!.Interactable = value;
        foreach (var button in conflictButtons) button.button.Interactable = value;
    }
}
