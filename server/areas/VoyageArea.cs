/*
 * Takes the requests about voyages and passes them to the code that plays them. Nearly every
 * handler calls Find, which wraps the stored voyage in a VoyageRun, and then gives that run to
 * Departure, Dilemmas, Encounters or Homecoming. Time moves on through Play, which runs each
 * minute for all voyages and again when the client refreshes. Handlers that use items on event
 * voyages go through ForEvent first, and several developer requests go through ForDevelopers.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Voyages: a ship and its people are away for hours, and tell what happens.</summary>
internal static class VoyageArea
{
    public static void Map(Routes routes)
    {
        routes.Every(TimeSpan.FromMinutes(1), "voyages", (call, _) => PlayAll(call));
        routes.Post("voyage/start", Start, "voyage_symbol", "ship_id", "crew_ids_string", "ship_name", "instance_id", "phase");
        routes.Post("voyage/refresh", Refresh, "voyage_status_id", "new_only", "calculate_next");
        // Starting after 0 tells the story from its beginning, whatever the player has been told
        // before.
        routes.Post("voyage/regenerate_narrative", call => Tell(call, Find(call), after: 0), "voyage_status_id");
        routes.Get("voyage/summary", call => call.Ephemeral("voyage_summary", Find(call).Story.Summary()), "voyage_status_id");
        routes.Post("voyage/resolve_dilemma", call => Dilemmas.Resolve(Find(call), call.Int("dilemma_id"), call.Int("resolution_index")), "voyage_status_id", "dilemma_id", "resolution_index");
        routes.Post("voyage/revive", Revive, "voyage_status_id", "consumable_archetype");
        // What has happened after the last line that the player saw has happened all the same.
        routes.Post("voyage/recall", call => Homecoming.Recall(Find(call)), "voyage_status_id", "last_index", "last_hp");
        // The position and antimatter that the client sends along aren't read here either; the run
        // itself decides.
        routes.Post("voyage/recall_instant", call => Homecoming.ReturnAtOnce(Find(call)), "voyage_status_id", "last_index", "last_hp");
        routes.Post("voyage/speedup", call => Homecoming.SpeedUp(Find(call)), "voyage_status_id");
        routes.Post("voyage/complete", call => Homecoming.Complete(Find(call)), "voyage_status_id");
        routes.Post("voyage/claim", call => Homecoming.Claim(Find(call)), "voyage_status_id");
        routes.Post("voyage/abandon", call => Homecoming.Abandon(Find(call)), "voyage_status_id");
        routes.Post("voyage/abandon_no_penalty", call => Homecoming.ReturnAtOnce(Find(call)), "voyage_status_id");
        routes.Post("voyage/complete_as_failed", call => Homecoming.CompleteAsFailed(Find(call)), "voyage_status_id");
        routes.Post("voyage/update_first_leave", call => Departure.Leave(Find(call)), "voyage_status_id");

        routes.Get("voyage/describe_encounter_crew", call => call.Ephemeral("crew_info", new JsonArray([.. Encounters.Crew(Find(call)).Select(member => member.Json)])), "voyage_status_id");
        routes.Post("voyage/execute_encounter_contest", call => Encounters.Fight(Find(call), call.Int("encounter_id"), call.Int("crew_id"), Consumable(call)), "voyage_status_id", "encounter_id", "crew_id", "consumable_archetype");
        // Both recoveries are the same but for the flag, which Recover passes on to Encounters.
        routes.Post("voyage/recover_encounter_crew", call => Recover(call, savesMultiplier: false), "voyage_status_id", "crew_id", "consumable_archetype");
        routes.Post("voyage/recover_encounter_crew_with_vp_multiplier", call => Recover(call, savesMultiplier: true), "voyage_status_id", "crew_id", "consumable_archetype");
        routes.Post("voyage/fast_forward_to_encounter", FastForwardToEncounter, "voyage_status_id", "consumable_archetype");
        routes.Post("voyage/use_skip_encounter_boost", HideFromEncounters, "voyage_status_id", "consumable_archetype");

        // For the developer console.
        routes.Get("voyage/describe", Describe, "voyage_symbol");
        routes.Get("voyage/describe_active_voyages", DescribeActive);
        routes.Post("voyage/fast_forward", call => ForDevelopers(call).FastForward(TimeSpan.FromSeconds(call.Int("amount_seconds"))), "voyage_status_id", "amount_seconds");
        routes.Post("voyage/queue_dilemma", Queue, "voyage_status_id", "symbol");
        routes.Post("voyage/change_hp", call => ForDevelopers(call).ChangeAntimatter(call.Int("amount")), "voyage_status_id", "amount");
    }

    private static void PlayAll(Call call)
    {
        // Works on a copy of the list, so the loop holds even if playing a voyage changes the
        // collection.
        foreach (var voyage in call.Voyages.ToList())
            new VoyageRun(call, voyage).Play();
    }

    private static void Start(Call call)
    {
        // Empty entries are dropped, so "5,8," gives 5 and 8, and an empty text gives an empty
        // crew. IsIdle rules are left to Quarters.IdleMember, which is asked for each id.
        var crew = call.Text("crew_ids_string").Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(id => int.TryParse(id, out var number) ? Quarters.IdleMember(call, number) : throw new GameError(400, "There is nobody like that")).ToList();
        var name = call.Has("ship_name") ? call.Text("ship_name") : "";
        var voyage = Departure.Begin(call, Offer(call), call.Int("ship_id"), crew, name);
        call.Ephemeral("voyage_id", voyage.Id);
    }

    /// <summary>
    /// Play comes first, so that state, price and story are up to date when they are sent. The mark
    /// of what has been told is moved last, because Tell still needs the old one to find the new
    /// lines.
    /// </summary>
    private static void Refresh(Call call)
    {
        var run = Find(call);
        run.Play();
        // The price of coming home at once is worked out anew at each refresh, and only for a
        // voyage that has been recalled.
        if (run.State == VoyageState.Recalled)
            run.Record.HomePrice = Homecoming.PriceOf(run);
        run.Record.Repeat();
        Tell(call, run, call.Flag("new_only") ? run.Told : 0);
        run.HaveTold();
    }

    private static void Tell(Call call, VoyageRun run, int after) => call.Ephemeral("voyage_narrative", new JsonArray([.. run.Story.After(after).Select(line => line.Json)]));

    private static void Revive(Call call)
    {
        var run = Find(call);
        // The state is checked before payment, so nothing is spent on a ship that hasn't failed.
        run.RefuseUnless(VoyageState.Failed, "This ship needs no help");
        // Without an item the price in the record is paid. An item that is named must be a
        // voyage_revival, and any other is refused, with no falling back on the wallet.
        if (!call.Has("consumable_archetype"))
            Wallet.Pay(call, run.Record.RevivePrice);
        else if (ItemKind.Find(call.World, call.Int("consumable_archetype")) is { Symbol: "voyage_revival" } item)
            Inventory.Take(call, item.Id, 1);
        else
            throw new GameError(400, "That doesn't help here");
        run.Revive();
    }

    private static void Recover(Call call, bool savesMultiplier) => Encounters.Recover(Find(call), call.Int("crew_id"), Consumable(call), savesMultiplier);

    private static void FastForwardToEncounter(Call call)
    {
        // The voyage is checked before Use takes the item, so an unsuitable voyage costs nothing.
        var run = ForEvent(call);
        if (!Use(call).BringsEncounter)
            throw new GameError(400, "That doesn't help here");
        run.SkipToEncounter();
    }

    /// <summary>Nobody bars their way for as many encounters as the item has charges.</summary>
    private static void HideFromEncounters(Call call)
    {
        var run = ForEvent(call);
        // Only one such item works at a time, and this is asked before the next is used up.
        if (run.IsHiddenNow)
            throw new GameError(400, "One of them works already");
        var item = Use(call);
        if (item.AvoidedEncounters <= 0)
            throw new GameError(400, "That doesn't help here");
        // Charges become time: an item with 3 of them hides the ship for three times
        // SecondsBetween.
        run.Hide(TimeSpan.FromSeconds(item.AvoidedEncounters * Encounters.SecondsBetween), item);
    }

    /// <summary>
    /// Lets through only voyages that are Started, belong to an event and aren't paused. Both
    /// handlers for encounter items rely on it.
    /// </summary>
    private static VoyageRun ForEvent(Call call)
    {
        var run = Find(call);
        run.RefuseUnless(VoyageState.Started, "This ship isn't under way");
        return run.IsOfEvent && !run.IsPaused ? run : throw new GameError(400, "That doesn't help here");
    }

    /// <summary>
    /// Takes one of the item and returns its kind, from which the caller reads the effect.
    /// </summary>
    private static ItemKind Use(Call call)
    {
        var item = ItemKind.Find(call.World, call.Int("consumable_archetype")) ?? throw new GameError(400, "That doesn't help here");
        Inventory.Take(call, item.Id, 1);
        return item;
    }

    /// <summary>
    /// Null means that no item was named, which keeps it apart from any number that was sent.
    /// </summary>
    private static int? Consumable(Call call) => call.Has("consumable_archetype") ? call.Int("consumable_archetype") : null;

    private static void Queue(Call call)
    {
        var run = ForDevelopers(call);
        // Voyages of events meet encounters and the others dilemmas, so the same symbol parameter
        // is looked up in different places.
        if (run.IsOfEvent)
            Encounters.Queue(run, call.Text("symbol"));
        else
            Dilemmas.Queue(run, call.Text("symbol"));
    }

    /// <summary>
    /// Only offers that this player has now can be started or described.
    /// </summary>
    private static VoyageOfferRecord Offer(Call call) =>
        call.VoyageOffers.FirstOrDefault(offer => offer.Symbol == call.Text("voyage_symbol")) ?? throw new GameError(400, "Nobody sails there now");

    /// <summary>
    /// Searches the caller's voyages only, and never returns null, so handlers can use the result
    /// directly.
    /// </summary>
    private static VoyageRun Find(Call call) =>
        call.Voyages.FirstOrDefault(voyage => voyage.Id == call.Int("voyage_status_id")) is { } voyage ? new(call, voyage) : throw new GameError(400, "There is no such voyage");

    private static VoyageRun ForDevelopers(Call call)
    {
        // The rights are checked before the search, so others are refused whether or not the
        // voyage exists.
        Rights.CheckDeveloper(call.Player);
        return Find(call);
    }

    private static void Describe(Call call)
    {
        var offer = Offer(call).Json;
        // Names every field of the offer, so the whole of it is repeated and not just a part.
        call.Repeat(offer, offer.Select(field => field.Key).ToList());
    }

    private static void DescribeActive(Call call) => call.Ephemeral("voyages", new JsonArray([.. call.Voyages.Select(voyage => voyage.Summary())]));
}
