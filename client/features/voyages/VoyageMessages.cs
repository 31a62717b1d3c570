using Voyages;

/// <summary>What the player does on voyages. Each is named by the id of its record; <see cref="VoyageService"/> has those that need more than the request.</summary>
public static class VoyageMessages
{
    /// <summary>The reply names the new voyage: <see cref="VoyageCreatedIdEphemeralResponse"/>.</summary>
    /// <param name="crew">In the order of the offer's seats.</param>
    public static NetMsg.Builder Start(string voyageSymbol, int shipId, IEnumerable<Crew> crew, string? shipName)
    {
        var request = ConsoleStart(voyageSymbol, shipId, crew.Select(member => member.id));
        if (!string.IsNullOrEmpty(shipName)) request.Param("ship_name", shipName);
        if (VoyageService.Instance.GetVoyageDescription(voyageSymbol) is not { IsVoyageEvent: true } offer) return request;
        var running = GameEvent.VoyageEventContent.FindEvent(offer);
        return request.Param("instance_id", running?.instance_id ?? -1).Param("phase", running?.CurrentPhase?.index ?? -1);
    }

    /// <summary>Brings the voyage's records up to date, one request at a time.</summary>
    public static Task<NetMsg.Response> RefreshState(int voyageStatusId, bool requestNextInteractionTime = false)
    {
        var request = Of("voyage/refresh", voyageStatusId).Param("new_only", true);
        return Dispatch(voyageStatusId, requestNextInteractionTime ? request.Param("calculate_next", true) : request, RefreshType.RefreshState);
    }

    /// <summary>The reply tells the story, or what is new of it: <see cref="ServerState.Voyage.NarrativeLog"/>.</summary>
    public static Task<NetMsg.Response> Refresh(int voyageStatusId, bool newOnly) =>
        Dispatch(voyageStatusId, Of("voyage/refresh", voyageStatusId).Param("new_only", newOnly), newOnly ? RefreshType.NewOnly : RefreshType.Full);

    public static NetMsg.Builder Summary(int voyageId) => NetMsg.Get("voyage/summary").Param("voyage_status_id", voyageId);

    public static NetMsg.Builder Revive(int voyageId) => Of("voyage/revive", voyageId);

    public static NetMsg.Builder ReviveWithConsumable(int voyageId, int archetypeId) => With(Revive(voyageId), archetypeId);

    public static Task<NetMsg.Response> FastForwardToEncounter(int voyageId, int archetypeId) =>
        Dispatch(voyageId, With(Of("voyage/fast_forward_to_encounter", voyageId), archetypeId), RefreshType.FastForward);

    public static NetMsg.Builder UseSkipEncounterBoost(int voyageId, int archetypeId) => With(Of("voyage/use_skip_encounter_boost", voyageId), archetypeId);

    /// <param name="lastIndex">The last line of the story that the player has seen.</param>
    /// <param name="lastHP">The antimatter that was shown then.</param>
    public static NetMsg.Builder Recall(int voyageId, int lastIndex, int lastHP) => AsSeen("voyage/recall", voyageId, lastIndex, lastHP);

    /// <inheritdoc cref="Recall"/>
    public static NetMsg.Builder RecallInstant(int voyageId, int lastIndex, int lastHP) => AsSeen("voyage/recall_instant", voyageId, lastIndex, lastHP);

    /// <summary>Brings a ship home at once that is on its way back.</summary>
    public static NetMsg.Builder Speedup(int voyageId) => Of("voyage/speedup", voyageId);

    public static NetMsg.Builder Abandon(int voyageId) => Of("voyage/abandon", voyageId);

    public static NetMsg.Builder AbandonNoPenalty(int voyageId) => Of("voyage/abandon_no_penalty", voyageId);

    public static NetMsg.Builder Complete(int voyageId) => Of("voyage/complete", voyageId);

    /// <summary>Ends a voyage that has run out of antimatter.</summary>
    public static NetMsg.Builder CompleteAsFailed(int voyageId) => Of("voyage/complete_as_failed", voyageId);

    /// <summary>The whole story of a voyage that is over.</summary>
    public static NetMsg.Builder RegenerateNarrative(int voyageId) => Of("voyage/regenerate_narrative", voyageId);

    public static NetMsg.Builder Claim(int voyageId) => Of("voyage/claim", voyageId);

    /// <summary>The player knows now that the voyage goes on without him.</summary>
    public static NetMsg.Builder UpdateFirstLeave(int voyageId) => Of("voyage/update_first_leave", voyageId);

    public static NetMsg.Builder ResolveDilemma(int voyageId, int dilemmaId, int resolutionIndex) =>
        Of("voyage/resolve_dilemma", voyageId).Param("dilemma_id", dilemmaId).Param("resolution_index", resolutionIndex);

    public static NetMsg.Builder ExecuteEncounterContest(int voyageId, int encounterId, int crewId, int? consumableArchetypeId)
    {
        var request = Of("voyage/execute_encounter_contest", voyageId).Param("encounter_id", encounterId).Param("crew_id", crewId);
        return consumableArchetypeId is { } archetypeId ? With(request, archetypeId) : request;
    }

    /// <summary>Brings somebody back who has lost a contest.</summary>
    public static NetMsg.Builder RecoverEncounterCrew(int voyageStatusId, int crewId, bool saveVictoryPoints) =>
        Of(saveVictoryPoints ? "voyage/recover_encounter_crew_with_vp_multiplier" : "voyage/recover_encounter_crew", voyageStatusId).Param("crew_id", crewId);

    public static NetMsg.Builder RecoverEncounterCrewWithConsumable(int voyageStatusId, int crewId, long archetypeId, bool saveVictoryPoints) =>
        With(RecoverEncounterCrew(voyageStatusId, crewId, saveVictoryPoints), archetypeId);

    public static NetMsg.Builder EncounterCrewInfo(int voyageStatusId) => NetMsg.Get("voyage/describe_encounter_crew").Param("voyage_status_id", voyageStatusId);

    // The rest is for the developer console.

    public static NetMsg.Builder Describe(string voyageSymbol) => NetMsg.Get("voyage/describe").Param("voyage_symbol", voyageSymbol);

    public static NetMsg.Builder ConsoleStart(string voyageSymbol, int shipId, IEnumerable<int> crewIds) =>
        NetMsg.Post("voyage/start").Param("voyage_symbol", voyageSymbol).Param("ship_id", shipId).Param("crew_ids_string", string.Join(',', crewIds));

    public static NetMsg.Builder FastForward(int voyageId, int amountSeconds) => Of("voyage/fast_forward", voyageId).Param("amount_seconds", amountSeconds);

    public static NetMsg.Builder QueueDilemma(int voyageId, string symbol) => Of("voyage/queue_dilemma", voyageId).Param("symbol", symbol);

    public static NetMsg.Builder ChangeHP(int voyageId, int amount) => Of("voyage/change_hp", voyageId).Param("amount", amount);

    public static NetMsg.Builder DescribeActiveVoyages() => NetMsg.Get("voyage/describe_active_voyages");

    private static NetMsg.Builder Of(string path, int voyageId) => NetMsg.Post(path).Param("voyage_status_id", voyageId);

    private static NetMsg.Builder With(NetMsg.Builder request, long archetypeId) => request.Param("consumable_archetype", archetypeId);

    private static NetMsg.Builder AsSeen(string path, int voyageId, int lastIndex, int lastHP) => Of(path, voyageId).Param("last_index", lastIndex).Param("last_hp", lastHP);

    private static Task<NetMsg.Response> Dispatch(int voyageId, NetMsg.Builder request, RefreshType type) =>
        VoyageRefreshDispatcher.Instance.ProcessRequest(new(voyageId, request, type));
}
