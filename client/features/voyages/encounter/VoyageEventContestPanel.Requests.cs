/*
 * Sends the player's decisions to the server and works the answers into the panel's data.
 * EngageContest starts a contest and passes its results to the win screen and the rolls window;
 * Revive asks for a token or a payment and leaves the rest to SendRevival. Both compare the voyage
 * before and after waiting, because OnExit clears it and the panel may since have been opened for
 * another. Apply and ApplyStates change the crew and the contests in place.
 */
using Game.Archetype;
using ServerState.Voyage;
using Voyages;

/// <remarks>What the server decides: a contest, and who comes back.</remarks>
public sealed partial class VoyageEventContestPanel
{
    public Item? RevivalToken => Character.Get.GetFirstItemOfType(ItemType.VoyageConsumable, VoyageConsumableArchetype.CrewRevivalTokenSymbol);

    public async Task EngageContest(int crewId, int? boost)
    {
        var voyage = Voyage;
        frame.HideTopHUDBar();
        mainWindow.MakeWay();
        playerDisplay.SetAskable(false);
        var reply = await VoyageMessages.ExecuteEncounterContest(voyage.id, Encounter.id, crewId, boost).SendAsync(lockUI: true);
        // The panel was left or shows another voyage by now, so the answer, even an error, is
        // dropped.
        if (_voyage != voyage) return;
        if (ErrorPanel.TryHandleError(reply))
        {
            // Brings back the bar and the main window, which were put away before the request.
            ShowMainWindow();
            return;
        }
        var results = new EncounterContestResults();
        reply.DeserializeInto("contest", results);
        Apply(results.crew_updates);
        // Filled in whoever has won, since the win screen isn't shown until the rolls are over.
        winScreen.ApplyUnusedSkillsBonuses(results.unused_skills_bonus);
        winScreen.ApplyRewards(reply.ConvertTo<Rewards.EphemeralResponse>().rewards);
        frame.TransitionToBattleColors();
        // CurrentContest is still the one just fought, as FindContest doesn't run again before
        // ShowMainWindow. The caller must not engage without one.
        rollsWindow.BeginContestScenario(results, hasTwoSkills: CurrentContest!.CurrentContestHasTwoSkills, noAntimatterLeft: voyage.hp < 1);
    }

    /// <summary>Brings somebody back who has lost, for a token or for a price.</summary>
    /// <param name="savesMultiplier">Right after the defeat, what the next victory is worth can be saved with them.</param>
    public void Revive(EncounterCrewInfo crew, bool savesMultiplier)
    {
        // Taken now, because the popup's callback may run after the panel has been left and its
        // voyage cleared.
        var voyageId = Voyage.id;
        if (RevivalToken is { } token)
            ConfirmationPopupPanel.Build().TTitle("EncounterCrewReviveTitle").TMessage("VoyageCrewReviveWithItemMessage").TDeed("EncounterCrewRevive").While(() => isEntered)
                .OnConfirm(() => SendRevival(crew, VoyageMessages.RecoverEncounterCrewWithConsumable(voyageId, crew.crew_id, token.ArchetypeId, savesMultiplier), savesMultiplier).Forget()).Show();
        else
            PurchasePopupPanel.Build().TMessage("EncounterPurchaseReviveMessage", Character.Get.FindCrew(crew.crew_id)?.name).Cost(Encounter.revive_cost)
                .OnCompletion(() => SendRevival(crew, VoyageMessages.RecoverEncounterCrew(voyageId, crew.crew_id, savesMultiplier), savesMultiplier).Forget()).Show();
    }

    private async Task SendRevival(EncounterCrewInfo crew, NetMsg.Builder request, bool savesMultiplier)
    {
        var voyage = _voyage;
        var reply = await request.SendAsync(lockUI: true);
        // An error is shown even if the panel has moved on; a success is then not applied here.
        if (ErrorPanel.TryHandleError(reply) || voyage is null || _voyage != voyage) return;
        Apply(Ephemeral.DeserializeResponse<EncounterCrewUpdates>(reply).crew_updates);
        UISoundMgr.PlayClip(Sounds.Get("reward"));
        if (savesMultiplier)
        {
            // Has to come before ShowMainWindow, which looks for the next contest and reads the
            // multiplier from these states. The same reply is read a second time, as another type.
            ApplyStates(Ephemeral.DeserializeResponse<EncounterUpdates>(reply));
            ShowMainWindow();
        }
        else mainWindow.RefreshSelectedPlayerView();
    }

    private void Apply(List<EncounterCrewUpdate> updates)
    {
        // Updates for people who aren't in CrewsInfo are passed over.
        foreach (var update in updates)
            if (CrewsInfo.Find(info => info.crew_id == update.crew_id) is { } info) (info.disabled, info.unused_skills) = (update.disabled, update.unused_skills);
    }

    private void ApplyStates(EncounterUpdates updates)
    {
        // An empty list means that nothing is taken over, not even the multiplier.
        if (updates.encounterContestsStates.Count == 0) return;
        Encounter.encounterVPMultiplier = updates.victoryPointsMultiplier;
        foreach (var update in updates.encounterContestsStates) Encounter.contests.Find(contest => contest.desc_id == update.desc_id)?.state = update.state;
    }
}
