/*
 * Plays the optional features of the game for a test captain against the local server: waiting
 * rewards, fleet, contests, duels, bosses, voyages and upgrades. A step reads the state held in
 * _player and Character, returns null when it has nothing to do, and otherwise sends its requests
 * and returns a text that tells the deed. CollectAsync and CompeteAsync try their steps in a fixed
 * order and stop at the first that returns a text, so an earlier step has precedence. DoesMore
 * keeps the counts in _done that limit how often a deed is repeated. IsOpen and Meet note first
 * times in _opened and _met, from which WaitFor gets its answer.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using LocalServer;
using Rules = LocalServer;

namespace Tests.Server;

/// <remarks>What opens to him on the way: what is there each day, contests with others, and what money is for.</remarks>
internal sealed partial class NewCaptain
{
    /// <summary>
    /// Limits that the gauntlet, the duel and the boss hunt hand to DoesMore. For the hunt the look
    /// itself is counted, so claiming a reward or finding no boss to attack uses up one of the two
    /// as well.
    /// </summary>
    private const int ContestsADay = 3, DuelsADay = 3, AttacksADay = 2;

    // Not every evening has time for everything.
    private const int EveningsBetweenContests = 3;

    // What he has done this evening, and how often.
    private readonly Dictionary<string, int> _done = [];
    /// <summary>
    /// The first moment at which IsOpen found a feature open, and the first at which he got
    /// something out of it. Both are written with TryAdd, so later calls never move them. A key in
    /// _met has one in _opened too, which lets WaitFor index _opened without a check.
    /// </summary>
    private readonly Dictionary<string, DateTimeOffset> _opened = [], _met = [];
    private int _evenings;

    /// <summary>
    /// SailAsync refreshes the event's voyage only when more than this has passed since _looked.
    /// That field starts at the default date, so the first look is not held back.
    /// </summary>
    private static readonly TimeSpan _glance = TimeSpan.FromMinutes(5);
    private DateTimeOffset _looked;

    /// <summary>How long it took from the opening of a feature until he got something out of it; null for one that he has never tried.</summary>
    public TimeSpan? WaitFor(string feature) => _met.TryGetValue(feature, out var met) ? met - _opened[feature] : null;

    /// <summary>
    /// Asking has a side effect: the first positive answer stores Now as the opening time. The time
    /// noted is therefore that of the first question after the level was reached, not that of the
    /// level itself.
    /// </summary>
    private bool IsOpen(string feature)
    {
        var isOpen = Level >= _world["config"]["features_unlock_config"]!["feature_unlocks"]![feature]!.Int("character_unlock_level");
        if (isOpen) _opened.TryAdd(feature, Now);
        return isOpen;
    }

    /// <summary>He gets something out of a feature.</summary>
    private string Meet(string feature, string deed)
    {
        // A deed in a feature that is not open yet is still returned as text but not noted, as
        // WaitFor would find no opening time to subtract.
        if (IsOpen(feature)) _met.TryAdd(feature, Now);
        return deed;
    }

    private long MeritsLeft => _player.Account.Long("premium_earnable");
    private long Prisms => _player.Account.Long("premium_purchasable");
    private long Honour => _player.Account.Long("honor");
    /// <summary>
    /// The id is the one that the constant Coin holds; the default 0 stands for a purse without an
    /// entry for it.
    /// </summary>
    private int Coins => _player["zarod_root"]["items"].WithId(5121).Int("quantity", 0);
    /// <summary>
    /// A fleet id of 0 counts as having no fleet.
    /// </summary>
    private bool IsInFleet => _player.Account["fleet"].Int("id", 0) != 0;

    /// <summary>
    /// Sends the form first and spends the time only afterwards, so a request that throws costs him
    /// none. The reply is dropped here; steps that need it call the server themselves.
    /// </summary>
    private async Task<string> DoAsync(string what, double seconds, string path, params (string, string)[] form)
    {
        await _server.PostAsync(path, form);
        return Spend(seconds, what);
    }

    /// <summary>
    /// Counts at the moment of asking, not when the deed succeeds. With a limit of 3 it answers
    /// true three times, leaving counts of 1, 2 and 3, and then false without counting. Callers
    /// therefore put it after their other conditions, so that a deed ruled out by those does not
    /// use up a go.
    /// </summary>
    private bool DoesMore(string what, int most)
    {
        if (_done.GetValueOrDefault(what) >= most) return false;
        _done[what] = _done.GetValueOrDefault(what) + 1;
        return true;
    }

    /// <summary>Takes what waits for him.</summary>
    private async Task<string?> CollectAsync()
    {
        // The last entry of reward_days is not claimed here: with 7 entries the indexes 0 to 5
        // pass and 6 does not.
        if (Character["daily_rewards_state"] is { } gifts && Moment.Read(gifts["seconds_until_next_reward"]!) <= Now && gifts.Int("today_reward_day_index") < gifts["reward_days"]!.AsArray().Count - 1)
            return await DoAsync("Today's gift", 15, "daily_rewards/claim_today");
        // A missing date counts as due now. The invariant culture keeps the parsing independent of
        // the machine's settings.
        if (Character["daily_free_pull"]?["next_claim_datetime"] is not { } next || DateTimeOffset.Parse((string)next!, CultureInfo.InvariantCulture) <= Now)
            return await DoAsync("Today's walk-on", 20, "commerce/daily_free_pull_claim");
        // Free energy is bound to hours of the day and is judged by IsFree, which is why the next
        // step leaves its task out.
        if (Character["boost_windows"].Objects().Any(IsFree)) return await DoAsync("Free energy", 5, "daily_activity/complete", ("id", $"{FreeEnergy.Task}"));
        if (Character["daily_activities"].Objects().FirstOrDefault(task => task.Int("id") != FreeEnergy.Task && task.Text("category") is not ("daily_rewards" or "event_rank") && task["rewards"]!.AsArray().Count > 0
            && task.Int("progress") >= task.Int("goal") && Level >= task.Int("min_level")) is { } task)
            return await DoAsync($"{task.Text("description")}: done", 5, "daily_activity/complete", ("id", $"{task.Int("id")}"));
        // A tier can be claimed when its points lie above those redeemed and not above those
        // reached. With 100 redeemed and 250 reached, a tier at 200 counts, while those at 100 and
        // 300 do not.
        if (Character["seasons"].Objects().FirstOrDefault(season => season["tiers"].Objects().Any(tier => tier.Int("points") <= season.Int("points") && tier.Int("points") > season.Int("redeemed_points"))) is { } season)
            return await DoAsync(Meet("gf_seasons", "A step of the season"), 10, "season/claim_tier_rewards", ("id", $"{season.Int("id")}"));
        // A letter without an expiry date stays valid; one without rewards is left unopened.
        if (_player.Hidden["mail"].Objects().FirstOrDefault(letter => letter["rewards"] is not null && (letter["expires"] is not { } end || Moment.Read(end) > Now)) is { } letter)
            return await DoAsync($"A letter: {letter.Text("subject")}", 10, "mailbox/accept", ("id", $"{letter.Int("id")}"));
        if (Character["fleet_activities"].Objects().FirstOrDefault(goal => goal.Int("claims_available_count") > 0) is { } goal)
            return await DoAsync(Meet("gf_fleets", $"{goal.Text("name")}: the fleet has reached it"), 5, "fleet/claimactivity", ("id", $"{goal.Int("id")}"));
        if (_player["objective_event_root"]["statuses"].Objects().SelectMany(status => status["objectives"].Objects()).FirstOrDefault(IsReached) is { } objective)
            return await DoAsync(Meet("gf_objective_events", "An objective"), 5, "objective/claim_reward_for_objective", ("objective_id", $"{objective.Int("id")}"));
        if (_player["objective_event_root"]["statuses"].Objects().FirstOrDefault(status => status.Is("opened") && !status.Is("completion_rewards_claimed") && status["objectives"].Objects().All(objective => objective.Text("status") == "Complete")) is { } reached)
            return await DoAsync(Meet("gf_objective_events", $"{reached.Text("name")}: all objectives"), 20, "objective_event/claim_completion_rewards", ("id", $"{reached.Int("id")}"));
        // A missing rarity counts as 0, and among equals the first option wins.
        if (Character["behold_reward_rolls"].Objects().FirstOrDefault() is { } roll)
            return await DoAsync("The best of several rewards", 20, "behold_reward/choose_option", ("id", $"{roll["id"]}"), ("option_id", $"{roll["options"].Objects().MaxBy(option => option.Int("rarity", 0))!["option_id"]}"));
        if (Character["spendings_tracker"]!.AsObject() is var tracker && tracker.Int("current_progress") >= tracker.Int("total_progress"))
        {
            // The offer has to be claimed before a choice can be made from it. Legend keeps the
            // time of the first one only, because of the ??= below.
            await _server.GetAsync("commerce/claim_legendary_behold");
            Legend ??= Now;
            return await DoAsync("A legend comes aboard", 60, "commerce/choose", ("choice", "0"));
        }
        // A goal of 0 is ruled out by the pattern, since a progress of 0 would otherwise satisfy
        // it.
        if (Character["cryo_collections"].Objects().FirstOrDefault(collection => collection["milestone"]!.Int("goal") is > 0 and var goal && collection.Int("progress") >= goal) is { } full)
            return await DoAsync($"{full.Text("name")}: a goal of the collection", 20, "cryo_collections/claim_milestone", ("type_id", $"{full.Int("type_id")}"));
        if (Character["stimpack"] is JsonObject supplies && Moment.Read(supplies["ends_in"]!) <= Now)
            return await DoAsync("The supplies are used up", 5, "stim_pack/acknowledge_expiration");
        // Events come last, so null from here means that none of the steps above found anything
        // either.
        return await CollectEventsAsync();

        bool IsFree(JsonObject hours)
        {
            // The window holds two offsets in seconds from midnight UTC, both ends included: 43200
            // and 50400 mean 12:00 to 14:00. A claim at 09:00 leaves that window free, while one
            // at 12:00 or later uses it up for the day.
            var (midnight, window) = (new DateTimeOffset(Now.UtcDateTime.Date, TimeSpan.Zero), hours["window"].Ints().ToList());
            return midnight.AddSeconds(window[0]) <= Now && Now <= midnight.AddSeconds(window[1])
                && !(Character["seconds_from_last_boost_claim"] is JsonObject claimed && Moment.Read(claimed) >= midnight.AddSeconds(window[0]));
        }

        // The value milestone_claimed is the index of the last milestone taken, so the one after
        // it is looked up: 1 leads to index 2, and -1 would lead to the first. Past the end
        // ElementAtOrDefault gives null, and the objective counts as not reached.
        bool IsReached(JsonObject objective) => _world["objectives"].WithId(objective.Int("archetype_id"))!["milestones"]!.AsArray().ElementAtOrDefault(objective.Int("milestone_claimed") + 1) is { } milestone
            && objective.Int("current_value") >= milestone.Int("target");
    }

    /// <summary>
    /// Settles at most one event with each call and returns, so several are worked off by calling
    /// again.
    /// </summary>
    private async Task<string?> CollectEventsAsync()
    {
        foreach (var running in Character["events"].Objects().ToList())
        {
            var (id, name) = ($"{running.Int("instance_id")}", running.Text("name"));
            // Only when all phases are complete is the event closed, and then the preparation has
            // to precede the claim of the rank rewards. This check comes before the threshold
            // rewards, so a finished event does not reach that step.
            if (running["phases"].Objects().All(phase => phase.Text("status") == "complete"))
            {
                await _server.PostAsync("event/prepare_for_resolution", ("instance_id", id));
                return await DoAsync($"{name}: over", 30, "event/claim_rank_rewards", ("instance_id", id));
            }
            if (running["unclaimed_threshold_rewards"]!.AsArray().Count > 0) return await DoAsync(Meet("gf_events", $"{name}: a step"), 10, "event/claim_threshold_rewards", ("instance_id", id));
        }
        return null;
    }

    /// <summary>Stands against others, where his tickets let him.</summary>
    private async Task<string?> CompeteAsync() => await JoinFleetAsync() ?? await LeaveTimeAsync() ?? await ExploreAsync() ?? await SailAsync() ?? await HelpAsync()
        ?? (_evenings % EveningsBetweenContests == 0 ? await PlayGauntletAsync() ?? await DuelAsync() ?? await HuntAsync() : null) ?? await RaiseBridgeAsync() ?? await GiveAsync();

    private async Task<string?> JoinFleetAsync()
    {
        if (!IsOpen("gf_fleets")) return null;
        // Within a fleet the only thing left is a squadron, tried once by count, whether or not
        // one takes him.
        if (IsInFleet) return _player.Account["squad"].Int("id", 0) == 0 && DoesMore("squadron", 1) ? await JoinSquadronAsync() : null;
        await _server.GetAsync("fleet/auto_join");
        return Spend(60, $"Welcome to the {_player.Account["fleet"].Text("slabel", "fleet")}");
    }

    /// <summary>Goes to the first squadron of the fleet that has a place, and lends it somebody.</summary>
    private async Task<string?> JoinSquadronAsync()
    {
        // The reply is a list of parts, of which the one with the key "squads" is wanted; First
        // throws if there is none.
        var squads = (await _server.GetAsync($"fleet/getsquads?gid={_player.Account["fleet"].Int("id", 0)}&s=0&m=20")).Objects().First(part => part.ContainsKey("squads"))["squads"]!;
        foreach (var squad in squads.Objects().Where(squad => squad.Text("enrollment", "") == "OPEN"))
        {
            // The raw request hands back the status, so a refusal leads on to the next squadron.
            // Only after joining does he lend his ablest crew member.
            if (!(await _server.PostRawAsync("fleet/join", ("id", $"{squad.Int("id")}"))).IsSuccessStatusCode) continue;
            await _server.PostAsync("crew/share", ("id", $"{Crew.MaxBy(Ability)!.Int("id")}"));
            return Spend(60, $"Welcome to the {_player.Account["squad"].Text("slabel", "squadron")}");
        }
        return null;
    }

    /// <summary>The expedition of an event.</summary>
    private async Task<string?> ExploreAsync()
    {
        // Both the content type and the opening hours have to fit, as the list may also hold
        // events that are not open now.
        var running = Character["events"].Objects().FirstOrDefault(running => running["content"].Text("content_type", "") == "expedition" && GameEvents.IsOpen(new(running), Now));
        if (running is null) return null;
        var content = running["content"]!.AsObject();
        // Without an attempt, or with one whose time has run out, a ticket buys a new one. That is
        // a step of its own; the quests are played from the next call on.
        if (!(content["attempt_ends_in"] is JsonObject end && Moment.Read(end) > Now))
        {
            if (Character["event_tickets"].Int("current", 0) == 0) return null;
            return await DoAsync($"{running.Text("name")}: an attempt", 20, "event/start_expedition", ("instance_id", $"{running.Int("instance_id")}"), ("phase", $"{running.Int("opened_phase")}"));
        }
        foreach (var quest in Character["accepted_missions"].WithId(content.Int("mission_id"))!["quests"].Objects().ToList())
        {
            // Each quest is played at most twice. The count is only read beforehand and raised
            // after a conflict was really played, so a quest that PlayConflictAsync turns down
            // with null keeps its goes.
            if (_done.GetValueOrDefault($"{quest.Int("id")}") < 2 && await PlayConflictAsync(quest, Confidence) is { } played && DoesMore($"{quest.Int("id")}", 2)) return played;
        }
        return null;
    }

    /// <summary>
    /// Moves the gauntlet on by one step according to its stage: claim when it is over, enter when
    /// it is open, fight when it is running.
    /// </summary>
    private async Task<string?> PlayGauntletAsync()
    {
        if (!IsOpen("gf_gauntlet")) return null;
        // Once the countdown for the crew has run out, the status is fetched first, so that the
        // record made on the next line is built from the state after that.
        if (Moment.Read(Character["gauntlets"]![0]!["seconds_to_next_crew_refresh"]!) <= Now) await _server.GetAsync("gauntlet/status?gauntlet_id=-1");
        var gauntlet = new GauntletRecord(Character["gauntlets"]![0]!.AsObject());
        var (id, rules) = ($"{gauntlet.Number}", gauntlet.Rules);
        switch (gauntlet.State)
        {
            case GauntletStage.Won or GauntletStage.Over:
                await _server.GetAsync("gauntlet/claim_rank_rewards");
                return Spend(20, "The gauntlet is over");
            case GauntletStage.Open:
                // The strongest by the rules of this gauntlet, not by general ability. The form
                // numbers them from 1: crew1_id, crew2_id and so on.
                var team = Crew.OrderByDescending(member => Strength(Contestants.Make(rules, new(member)))).Take(GauntletRun.TeamSize).ToList();
                return await DoAsync("Into the gauntlet", 60, "gauntlet/enter_crew_contest_gauntlet", [.. team.Select((member, i) => ($"crew{i + 1}_id", $"{member.Int("id")}"))]);
            case GauntletStage.Running:
                var (best, rival) = (rules.Team.Where(member => !member.IsOut).MaxBy(Strength), gauntlet.Rivals.MinBy(rival => Strength(rival.Contestant)));
                // He sends his strongest member still in against the weakest rival, and fights
                // when at least as strong. MaxBy and MinBy give null on an empty list, hence the
                // first two checks. DoesMore stands last, so a contest he declines is not counted.
                if (best is null || rival is null || Strength(best) < Strength(rival.Contestant) || !DoesMore("contest", ContestsADay)) return null;
                return await DoAsync(Meet("gf_gauntlet", "A contest"), 20, "gauntlet/execute_crew_contest", ("gauntlet_id", id), ("crew_id", $"{best.CrewId}"), ("opponent_id", $"{rival.CaptainId}"),
                    ("op_crew_id", $"{rival.Contestant.CrewId}"), ("boost", "false"));
            default:
                return null;
        }

        double Strength(ContestantRecord member) => Contestants.Strength(rules, member);
    }

    /// <summary>
    /// Mans a ship, asks for opponents, fights the weakest and returns a text for victory and
    /// defeat alike. Only a victory goes through Meet, so WaitFor measures the time until the first
    /// duel won.
    /// </summary>
    private async Task<string?> DuelAsync()
    {
        if (!IsOpen("gf_pvp_ship_battle") || Character["pvp_tickets"]!.AsObject().Int("current") == 0 || !Character["pvp_timer"].Is("pvp_allowed")) return null;
        // He knows his old ship best, and stays in the league for those.
        var league = new DivisionRecord(Character["pvp_divisions"]![0]!.AsObject());
        // Rarity outweighs level as long as levels stay below 100: rarity 4 at level 1 gives 401
        // and beats rarity 3 at level 50 with 350.
        var ship = Character["ships"].Objects().Where(ship => league.Admits(new(ship))).MaxBy(ship => 100 * ship.Int("rarity") + ship.Int("level"))!;
        if (!DoesMore("duel", DuelsADay)) return null;
        var id = $"{league.Id}";
        // The ship is set up before the opponents are requested and the battle begins.
        await _server.PostAsync("pvp/ship_setup", [("division", id), ("ship", $"{ship.Int("id")}"), .. Man(ship, league.MaxCrewRarity)]);
        var offer = (await _server.GetAsync($"pvp/opponents?division={id}")).Objects().First(part => part.ContainsKey("pvp_opponents"))["pvp_opponents"].Objects().ToList();
        var weakest = offer.MinBy(opponent => opponent.Long("hull") + opponent.Long("shields"))!;
        var result = await FightAsync(await _server.PostAsync("ship_battles", ("id", $"{weakest.Int("id")}"), ("division", id)));
        return result == "player_won" ? Meet("gf_pvp_ship_battle", "A duel: won") : "A duel: lost";
    }

    /// <summary>The best for each station of a ship.</summary>
    private IEnumerable<(string, string)> Man(JsonObject ship, int maxRarity)
    {
        // Keeps anyone from standing at two stations. Stations are filled in their order, so
        // whoever is best for both the first and the second goes to the first.
        var taken = new HashSet<int>();
        foreach (var (place, station) in ship["battle_stations"].Objects().Index())
        {
            var best = Crew.Where(member => member.Int("max_rarity") <= maxRarity && !taken.Contains(member.Int("id"))).MaxBy(member => SkillOf(member, station.Text("skill")));
            // When nobody admissible is left, the remaining stations get no slot in the form.
            if (best is null) yield break;
            taken.Add(best.Int("id"));
            yield return ($"slots[{place}]", $"{best.Int("id")}");
        }
    }

    private async Task<string?> HuntAsync()
    {
        if (!IsOpen("gf_fleet_boss_battles") || !IsInFleet || !DoesMore("boss", AttacksADay)) return null;
        var root = (await _server.GetAsync("fleet_boss_battles/refresh")).Objects().First(part => part.ContainsKey(FleetBosses.Root))[FleetBosses.Root]!;
        // A reward that is due goes before a new attack, and claiming it ends the step.
        if (root["statuses"].Objects().FirstOrDefault(boss => boss["fbb_reward_entitlement"] is { } due && !due.Is("claimed")) is { } beaten)
            return await DoAsync("A boss is beaten", 20, "fleet_boss_battles/claim_reward", ("desc_id", $"{beaten.Int("desc_id")}"));
        // A boss can be attacked when its time is still running, it is unlocked and it has hull
        // points left.
        foreach (var boss in root["statuses"].Objects().Where(boss => boss.ContainsKey("ends_in") && boss.Long("ends_in") > 0 && boss.Is("unlocked") && boss.Long("hp") > 0))
        {
            var difficulty = _world["bosses"]["difficulties"].WithId(boss.Int("difficulty_id"))!;
            // The ship must lie within the rarity limits of the difficulty, and the rarest of
            // those is taken. If none fits, the next boss gets its chance.
            var ship = Character["ships"].Objects().Where(ship => ship.Int("rarity") >= difficulty.Int("min_ship_rarity") && ship.Int("rarity") <= difficulty.Int("max_ship_rarity")).MaxBy(ship => ship.Int("rarity"));
            if (ship is null) continue;
            await _server.PostAsync("fleet_boss_battles/setup_ship", [("difficulty_id", $"{difficulty.Int("id")}"), ("ship", $"{ship.Int("id")}"), .. Man(ship, difficulty.Int("max_crew_rarity"))]);
            // The result of the fight is not looked at, as any attack counts as getting something
            // out of the feature.
            await FightAsync(await _server.PostAsync("ship_battles/start_for_fleet_boss_battle", ("status_id", $"{boss.Int("id")}")));
            return Meet("gf_fleet_boss_battles", $"{boss.Text("symbol")}: an attack");
        }
        return null;
    }

    /// <summary>Brings the fleet's starbase what it needs.</summary>
    private async Task<string?> GiveAsync()
    {
        if (!IsInFleet) return null;
        if (Character["starbase"].Objects().Select(found => new StarbaseRecord(found)).FirstOrDefault() is not { } station) return null;
        // How many gifts he may still make; at 0 or below, each cost is passed over and the step
        // ends with null.
        var left = station.MostGifts - station.Gifts;
        foreach (var room in Character["starbase_rooms"].Objects().Select(room => new StarbaseRoomRecord(room)).Where(room => !room.IsBuilding))
        {
            foreach (var cost in room.Costs.Where(cost => cost.Missing > 0))
            {
                var own = Character["items"].Objects().FirstOrDefault(item => item.Text("symbol") == cost.Item);
                if (own is null || left <= 0) continue;
                // The smallest of three limits decides: with 50 gifts left, 30 items owned and 80
                // missing, he gives 30.
                var count = Math.Min(left, Math.Min(own.Int("quantity"), cost.Missing));
                return await DoAsync($"{room.Name}: a gift", 15, "starbase/contribute_to_room", ("room", $"{room.Type}"), ("item", $"{own.Int("archetype_id")}"), ("quantity", $"{count}"));
            }
        }
        return null;
    }

    /// <summary>Has the whole ship get better with what the bosses have left.</summary>
    private async Task<string?> RaiseBridgeAsync()
    {
        if (!IsOpen("gf_captains_bridge")) return null;
        foreach (var bridge in _player["captains_bridge_root"]["captain_bridges"]!.AsObject().Select(bridge => bridge.Value!.AsObject()))
        {
            // The levels are indexed from 0, so the entry at the current level holds the price of
            // the next step. A buff qualifies when it is below its maximum and he owns enough of
            // every item in that price.
            var buff = bridge["buffs"].Objects().FirstOrDefault(buff => buff.Int("level") < buff.Int("max_level")
                && buff["levels"]![buff.Int("level")]!["cost"].Objects().All(cost => Character["items"].Objects().Any(item => item.Int("archetype_id") == cost.Int("archetype_id") && item.Int("quantity") >= cost.Int("count"))));
            if (buff is null) continue;
            return await DoAsync(Meet("gf_captains_bridge", $"{buff.Text("symbol")}: a step"), 15, "captains_bridge/upgrade_buff", ("buff_id", $"{buff.Int("id")}"), ("symbol", bridge.Text("group_symbol")));
        }
        return null;
    }

    /// <summary>The voyage of an event, which is home at once when he calls it.</summary>
    private async Task<string?> SailAsync()
    {
        var running = Character["events"].Objects().FirstOrDefault(running => running["content"].Text("content_type", "") == "voyage" && GameEvents.IsOpen(new(running), Now));
        // The voyage is looked for apart from the event, so one under way is still brought home
        // after its event has closed.
        var voyage = Character["voyage"].Objects().FirstOrDefault(voyage => !new VoyageRecord(voyage).IsCommon);
        if (voyage is not null)
        {
            // What happens aboard is told to who looks.
            if (Now - _looked > _glance)
            {
                _looked = Now;
                await _server.PostAsync("voyage/refresh", ("voyage_status_id", $"{voyage.Int("id")}"), ("new_only", "true"));
            }
            // A lost voyage and an open encounter are dealt with before the recall, whatever the
            // hour.
            if (voyage.Text("state") == "failed") return await DoAsync("The event's voyage is lost", 20, "voyage/complete_as_failed", ("voyage_status_id", $"{voyage.Int("id")}"));
            if (voyage["encounter"].Text("state", "") == "unresolved") return await FightEncounterAsync(voyage);
            // He lets the voyage run until no more than NightShift minutes remain before bedtime,
            // then recalls and claims it in that order.
            if (_bedtime - Now > TimeSpan.FromMinutes(NightShift)) return null;
            await _server.PostAsync("voyage/recall_instant", ("voyage_status_id", $"{voyage.Int("id")}"), ("last_index", "0"), ("last_hp", "0"));
            return await DoAsync("The event's voyage is home", 30, "voyage/claim", ("voyage_status_id", $"{voyage.Int("id")}"));
        }
        // The ship he is using is left out, and a ship without a status counts as idle.
        var ship = Character["ships"].Objects().FirstOrDefault(ship => ship != Ship && ship.Text("passive_status", "idle") == "idle");
        if (running is null || ship is null || !DoesMore("event voyage", 1)) return null;
        var offer = Character["voyage_descriptions"].Objects().First(offer => offer.Text("symbol") == running["content"]!.Text("voyage_symbol"));
        return CrewFor(offer) is not { } crew ? null : await DoAsync($"{running.Text("name")}: a voyage begins", 60, "voyage/start", ("voyage_symbol", offer.Text("symbol")), ("ship_id", $"{ship.Int("id")}"),
            ("crew_ids_string", Ids(crew)), ("instance_id", $"{running.Int("instance_id")}"), ("phase", $"{running.Int("opened_phase")}"));
    }

    /// <summary>Into the continuum, with those who can get no better.</summary>
    private async Task<string?> LeaveTimeAsync()
    {
        // The go is counted on entering, so an attempt that ends for lack of energy below is not
        // repeated under the same count.
        if (!IsOpen("gf_continuum") || !DoesMore("continuum", 1)) return null;
        await _server.PostAsync("mission/enter_continuum");
        await _server.GetAsync("continuum/containers");
        var (containers, cap) = (Character["continuum_containers"]!, Character["continuum_containers"]!["container_configs"]![0]!.AsObject());
        // What has flowed in by itself since the start, cut to a whole number: 2.5 hours at 10 an
        // hour give 25.
        var gathered = (int)((Now - Moment.ReadDate((string)containers["auto_fill_starts"]![0]!)).TotalHours * cap.Int("fill_rate_quantity"));
        // With a cap of 100, 25 gathered and 20 added by hand, 55 are missing. The value turns
        // negative once the time alone would have overfilled the container, hence Math.Max in the
        // check of the energy.
        var missing = cap.Int("fill_cap") - gathered - (int)containers["manual_fill_counts"]![0]!;
        var mission = Missions.First(mission => mission.Text("type") == "Continuum");
        // Takes the first locked quest, or the first of the mission when none is locked.
        var next = mission["quests"].Objects().FirstOrDefault(quest => quest.Is("locked")) ?? mission["quests"]![0]!.AsObject();
        // Energy has to cover both the filling and the quest, so that he does not fill the
        // container and then lack the energy to play.
        if (Math.Max(0, missing) + next["mastery_levels"]![0]!["energy_cost"]!.GetValue<int>() > EnergyLeft) return null;
        if (missing > 0) await _server.PostAsync("continuum/add_quellons", ("amount", $"{missing}"), ("index", "0"));
        await _server.PostAsync("continuum/redeem_container", ("index", "0"));
        // Only members that IsImmortal accepts may go, and the feature counts as met only if a
        // conflict was played.
        return await PlayConflictAsync(next, Courage, 0, member => Immortals.IsImmortal(new(member))) is { } played ? Meet("gf_continuum", played) : null;
    }
}
