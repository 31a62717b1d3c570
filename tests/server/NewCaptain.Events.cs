/*
 * Lets the simulated captain take part in events, one step per call. HelpAsync tries an errand,
 * then an order, then the skirmish. Each returns a line telling what was done, or null if there
 * was nothing to do, and the first that isn't null ends the turn. RunningEvent finds the open
 * event of the kind each of them needs. FightEncounterAsync stands apart: it is given a voyage and
 * settles one contest on it.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <remarks>What an event asks of him: tolls on the road, errands, and orders of people who need things.</remarks>
internal sealed partial class NewCaptain
{
    private const int OrdersADay = 4, RunsADay = 1;

    // With less of the hull, the next opponent might be the last.
    private const double Sound = 0.7;

    /// <summary>
    /// Adds up the core values of all the member's skills. It decides who helps when something is
    /// made.
    /// </summary>
    private static int Ability(JsonObject member) => member["skills"]!.AsObject().Sum(skill => skill.Value!.Int("core"));

    /// <summary>
    /// Gives null if no such event is open at the present time. An event without a content type
    /// matches none of the kinds asked for.
    /// </summary>
    private JsonObject? RunningEvent(string kind) => Character["events"].Objects().FirstOrDefault(running => running["content"].Text("content_type", "") == kind && GameEvents.IsOpen(new(running), Now));

    private async Task<string?> HelpAsync() => await RunErrandAsync() ?? await FillOrderAsync() ?? await PayNoTollAsync();

    /// <summary>Sends somebody on an errand, and welcomes those who are back.</summary>
    private async Task<string?> RunErrandAsync()
    {
        if (RunningEvent("galaxy") is not { } running) return null;
        var (name, content) = (running.Text("name"), new EventRecord(running).Errands!);
        var errands = content.Errands;
        // Claiming comes before the look at the energy, so a finished errand is fetched even when
        // he can't pay for a new one.
        if (errands.FirstOrDefault(errand => errand.IsStarted && errand.End <= Now) is { } done)
            return await DoAsync($"{name}: an errand is done", 20, "galaxy_mission/claim", ("mission_id", $"{done.Id}"), ("goal_index", "0"));
        if (content.Price > EnergyLeft) return null;
        // Those named on an errand can't go, and neither can those whose rest lasts beyond the
        // present moment.
        var away = errands.Select(errand => errand.CrewId).Concat(Character["galaxy_crew_cooldowns"].Objects().Where(rest => Moment.ReadDate(rest.Text("disabled_until")) > Now).Select(rest => rest.Int("crew_id"))).ToHashSet();
        foreach (var errand in errands.Where(errand => !errand.IsStarted))
        {
            // A member qualifies with at least as many of the errand's skills as it needs: with
            // two listed and one needed, either will do. The fastest of them is taken, or null if
            // nobody qualifies, and then the next errand is tried.
            var best = Crew.Where(member => !away.Contains(member.Int("id")) && errand.Skills.Texts().Count(skill => member["skills"]![skill] is not null) >= errand.Needed)
                .MaxBy(member => SpecialistEvents.SpeedOf(_world, errand, new(member), null));
            // What takes longer than until the next evening is nothing for him.
            if (best is null || SpecialistEvents.TimeFor(content, SpecialistEvents.SpeedOf(_world, errand, new(best), null)) > TimeSpan.FromDays(1)) continue;
            return await DoAsync(Meet("gf_events", $"{name}: {best.Text("short_name")} runs an errand"), 30, "galaxy_mission/start", ("mission_id", $"{errand.Id}"), ("crew_id", $"{best.Int("id")}"));
        }
        return null;
    }

    /// <summary>Gives people what they need, as far as he doesn't need it himself, and has it made when that is cheap.</summary>
    private async Task<string?> FillOrderAsync()
    {
        if (RunningEvent("gather") is not { } running) return null;
        var wanted = Wanted();
        foreach (var (pool, order) in running["content"]!["gather_pools"].Objects().SelectMany(pool => pool["adventures"].Objects().Select(order => (pool, order))).ToList())
        {
            // What he needs himself is taken off his stock first. If he holds 4 and needs 3, a
            // demand for 2 is missing; if he holds 5, it is met.
            var missing = order["demands"].Objects().Select(demand => (Item: _world["items"].WithId(demand.Int("archetype_id"))!, Count: demand.Int("count")))
                .Where(demand => (Find(demand.Item)?.Int("quantity") ?? 0) - wanted.GetValueOrDefault(demand.Item.Int("id")) < demand.Count).ToList();
            if (missing.Count == 0 && DoesMore("order", OrdersADay))
                return await DoAsync(Meet("gf_events", $"{order.Text("name")}: delivered"), 20, "gather/complete",
                    ("event_instance_id", $"{running.Int("instance_id")}"), ("phase", $"{running.Int("opened_phase")}"), ("pool", $"{pool.Int("id")}"), ("adventure", $"{order.Int("id")}"));
            // Passes over an order when the day's number is reached or when a missing item has no
            // recipe, needs parts he lacks, or costs more than a tenth of his credits. A price of
            // 500 thus asks for at least 5000 credits.
            if (missing.Count == 0 || _done.GetValueOrDefault("order") >= OrdersADay || missing.Exists(demand => demand.Item["recipe"] is null || Reckon(demand.Item) is var (price, parts) && (parts.Count > 0 || 10 * price > Credits))) continue;
            // Only the first missing item is made in one call. The next call looks at the order
            // anew, and delivers it once nothing is missing.
            var made = missing[0].Item;
            return await DoAsync($"{made.Text("name")} for {order.Text("name")}", 20, "item/craft", ("id", $"{made.Int("id")}"), ("crew_buff_id", $"{Crew.MaxBy(Ability)!.Int("id")}"), ("recipe_valid", Recipes.Describe(_world, made).Text("validity_hash")), ("one_tap", "true"));
        }
        return null;
    }

    /// <summary>Fights the ships that bar the way one after the other, as long as his own holds.</summary>
    private async Task<string?> PayNoTollAsync()
    {
        if (RunningEvent("skirmish") is not { } running) return null;
        var (name, content) = (running.Text("name"), new EventRecord(running).Skirmish!);
        (string, string)[] here = [("instance_id", $"{running.Int("instance_id")}"), ("phase", $"{running.Int("opened_phase")}")];
        // The state decides the one step taken: after a win repairs or loot, when ready or
        // interrupted a battle, and otherwise the entry into a new run.
        switch (content.State)
        {
            case SkirmishState.Won:
                // Of a hull of 1000 he repairs below 700. The state may still be Won afterwards,
                // and then a later call takes the loot.
                return content.Hull < Sound * content.MaxHull
                    ? await DoAsync($"{name}: repairs", 10, "event/skirmish_hull_repair", here)
                    : await DoAsync($"{name}: what the others have left", 15, "event/skirmish_claim_loot", here);
            case SkirmishState.Ready or SkirmishState.Interrupted:
                var result = await FightAsync(await _server.PostAsync("ship_battles/start_for_event", here));
                return Meet("gf_events", $"{name}: {result}");
            default:
                return await EnterSkirmishAsync(running, here) ? $"{name}: the {Ship.Text("name")} is ready" : null;
        }
    }

    private async Task<bool> EnterSkirmishAsync(JsonObject running, (string, string)[] here)
    {
        var content = running["content"]!.AsObject();
        // Without the event's currency for the start he doesn't enter, and HelpAsync has nothing
        // more to try.
        if (new Reserve(content["currency"]!.AsObject()).Balance(Now) < content.Int("start_cost")) return false;
        // Only the normal difficulty is considered. Its limits for rarity include both ends, and
        // the rarest ship comes first, then the one with the highest level.
        var ships = from difficulty in content["difficulty_lockout"]!.AsObject()
                    where difficulty.Key == "normal"
                    from ship in Character["ships"].Objects()
                    where ship.Int("rarity") >= difficulty.Value!.Int("min") && ship.Int("rarity") <= difficulty.Value!.Int("max")
                    orderby ship.Int("rarity") descending, ship.Int("level") descending
                    select (Difficulty: difficulty.Key, Ship: ship);
        // Without a fitting ship the default pair holds nulls, which is why best is checked before
        // anything is read from it.
        var (name, best) = ships.FirstOrDefault();
        if (best is null || !DoesMore("skirmish", RunsADay)) return false;
        // The ship is entered first, then its crew seat by seat, and the difficulty is chosen
        // last. All these requests carry the same event and phase.
        await _server.PostAsync("ship/ship_for_event", [("id", $"{best.Int("id")}"), ("difficulty", name), .. here]);
        // The place in the list serves as the number of the battle station, counted from zero.
        foreach (var (index, (_, member)) in Man(best, int.MaxValue).Index().ToList())
            await _server.PostAsync("battle_stations/add_crew_for_event", [("crew", member), ("index", $"{index}"), ("difficulty", name), .. here]);
        await _server.PostAsync("event/skirmish_difficulty", [("difficulty", name), .. here]);
        Spend(60, "");
        return true;
    }

    /// <summary>Whoever bars the way of an event's voyage has to do with those aboard who are best at it.</summary>
    private async Task<string?> FightEncounterAsync(JsonObject voyage)
    {
        var (id, encounter) = ($"{voyage.Int("id")}", voyage["encounter"]!.AsObject());
        // Only the first unresolved contest matters now. There has to be one, or First throws.
        var skills = encounter["contests_data"].Objects().First(contest => contest.Text("state") == "unresolved")["skills"]!.AsObject().Select(skill => (string)skill.Value!).ToHashSet();
        var crew = (await _server.GetAsync($"voyage/describe_encounter_crew?voyage_status_id={id}")).Objects().First(part => part.ContainsKey("crew_info"))["crew_info"].Objects();
        // Ranks those not disabled by the lowest plus the highest roll in the contest's skills:
        // 100 to 300 in one and 50 to 150 in another make 600. At least one member must be free to
        // go.
        var best = crew.Where(member => !member.Is("disabled")).MaxBy(member => member["skills"].Objects().Where(ability => skills.Contains(ability.Text("skill"))).Sum(ability => ability.Int("min") + ability.Int("max")))!;
        return await DoAsync(Meet("gf_events", "A contest on the voyage"), 25, "voyage/execute_encounter_contest", ("voyage_status_id", id), ("encounter_id", $"{encounter.Int("id")}"), ("crew_id", $"{best.Int("crew_id")}"));
    }
}
