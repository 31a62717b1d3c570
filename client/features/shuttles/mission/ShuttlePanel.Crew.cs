/// <remarks>Who goes, and what they take along.</remarks>
public sealed partial class ShuttlePanel
{
    /// <summary>An event can let members of a squadron send somebody from another crew.</summary>
    private bool AllowCrewBorrowing => shuttle is { state: Shuttle.State.Revealed, gameEventData.allow_borrow: true }
        && Account.Instance is { InSquadron: true, IsSquadLeader: false };

    private void OnCrewSlotChanged(ShuttleCrewSlot changed, Crew? crew)
    {
        // Seats are also emptied and filled while the panel is set up or closed. SetShuttle works
        // out the chance itself afterwards.
        if (initializing) return;
        if (crew is not null) FlyToSeat(changed, crew);
        // Nobody sits in two seats.
        if (crew is not null) crewSlots.Find(slot => slot != changed && slot.crew == crew)?.SetCrew(null);
        UpdateStartButton();
        // SetCrew has cleared the item of this seat, and the order in the picker depends on it, so
        // it is put back.
        changed.currentConsumable = itemSlotControl.GetSelectedItem();
        // The effect belongs to the item: it plays only if the chance rose by a full point and the
        // item raises the skill of the one who has just sat down.
        if (RecalculateSuccessChance() >= 1 && IsHelped(changed)) PlayChanceBonusEffect();
    }

    private void OnItemChanged(Item? item)
    {
        // Effects of the item before would otherwise leave their colour on the texts.
        StopEffects();
        foreach (var slot in crewSlots) slot.currentConsumable = item;
        ShowBoost(item);
        UpdateCompletionTime();
        ShowRewards();
        // This comes before the return for no item, because taking an item away changes the chance
        // as well.
        var rise = RecalculateSuccessChance();
        if (item is null) return;
        if (rise >= 1 && (item.cr_modifier < 0 || Seats.Any(IsHelped))) PlayChanceBonusEffect();
        if (item.time_modifier != 0) PlayTimeEffect(item.time_modifier);
    }

    private bool IsHelped(ShuttleCrewSlot slot) =>
        itemSlotControl.GetSelectedItem() is { } item && slot.SkillValue(item) > slot.SkillValue(null);

    /// <summary>They go with their event, and the list in which somebody else is being chosen closes with them.</summary>
    private void LetBorrowedGo()
    {
        // Once the shuttle has been sent, borrowed members stay aboard even though borrowing is no
        // longer allowed.
        if (shuttle.state != Shuttle.State.Revealed) return;
        foreach (var slot in crewSlots) slot.extraCrew = null;
        if (crewPicker.isEntered) crewPicker.SetExtraCrew(null);
        var seats = crewSlots.FindAll(static slot => slot.crew is { IsOwned: false });
        // The pattern leaves when no seat holds a borrowed member, and otherwise takes the name of
        // the first one before the seats are emptied, as the message still needs it.
        if (seats is not [{ crew.ShortName: var name }, ..]) return;
        foreach (var seat in seats) seat.SetCrew(null);
        UIMgr.Instance.WhenAnswered(() => ConfirmationPopupPanel.Tell("EventPhaseComplete", "ShuttleLentGone", name));
    }

    private async Task FetchBorrowableCrewAsync()
    {
        // The player can close the panel or turn to another shuttle during the request. The reply
        // is then dropped before it is even checked for errors.
        var asked = shuttle;
        var reply = await CrewMessages.BorrowableCrew().SendAsync(lockUI: false);
        if (!isEntered || shuttle != asked || ErrorPanel.TryHandleError(reply)) return;
        var response = new BorrowableCrewResponse();
        reply.DeserializeInto(response);
        var borrowable = Character.Get.FillInCrewBorrows(response.borrowableCrew);
        foreach (var slot in crewSlots) slot.extraCrew = borrowable;
        if (crewPicker.isEntered) crewPicker.SetExtraCrew(borrowable);
    }
}
