/*
 * Prepares a captain whose game is full of unfinished things, so that screens have something to
 * show. LeaveInTheMidstAsync first edits the stored game, giving it bosses and events, then signs
 * in and plays steps shared with the rest of the class, and finally edits the game again. The
 * order matters: the steps rely on the events added at the start, and what the last edit adds
 * would be open to being claimed if it came before them.
 */
using System.Text.Json.Nodes;
using LocalServer;
using Rules = LocalServer;

namespace Tests.Server;

/// <remarks>An evening that he leaves in the midst of all that other evenings bring one after the other, so that each screen has something to show.</remarks>
internal sealed partial class NewCaptain
{
    /// <summary>
    /// Team is how many go into the conflict that is left open; Coin is the item whose quantity the
    /// property Coins reads.
    /// </summary>
    private const int Team = 3, Coin = 5121;

    public async Task LeaveInTheMidstAsync()
    {
        // SignInAsync is given this hour, and SailAsync measures against it whether to recall a
        // voyage.
        _bedtime = Now.AddHours(1);
        _server.Game.Edit(player =>
        {
            // Some screens are shown with what only a developer may bring about.
            player.Account["entitlements"]!["claimed"]!.AsArray().Add(new JsonObject { ["symbol"] = "game_admin_permission", ["state"] = "claimed", ["history"] = new JsonArray() });
            // The fleet may just have beaten a boss. He has had his share, and after some rest somebody wakes another.
            foreach (var boss in player.Hidden["fleet_bosses"]!.AsObject().Select(boss => boss.Value).OfType<JsonObject>().Where(boss => boss.ContainsKey("rests")))
            {
                // Ends the rest and drops the old result, so that HuntAsync can find a boss to
                // attack rather than a reward to claim.
                boss["rests"] = 0;
                boss.Remove("result");
            }
            var events = player.Character["events"]!.AsArray();
            // The list is copied first, because removing from the array while enumerating it would
            // throw.
            foreach (var other in events.Objects().Where(running => !GameEvents.IsOpen(new(running), Now)).ToList()) events.Remove(other);
            var captains = new Rules.Captains(_world, player, Now);
            // Two are over: one is settled on the way.
            foreach (var over in _world["events"].Objects().Where(archetype => archetype["phases"].Objects().All(phase => phase.Text("kind") == "shuttles")).Take(2).ToList())
            {
                // An instance already present is removed first, so that the same event does not
                // appear twice.
                events.Remove(events.WithId(over.Int("id")));
                Add(over, beganHoursAgo: 200);
            }
            // Goes by the kind of the first phase and sees to it that each kind has an open event,
            // as far as an archetype not yet listed is left. The later lookups for "skirmish" and
            // "galaxy" use their results without a check for null.
            foreach (var kind in _world["events"].Objects().GroupBy(archetype => archetype["phases"]![0]!.Text("kind")))
            {
                if (events.Objects().Any(running => running["content"].Text("content_type", "") == kind.Key && GameEvents.IsOpen(new(running), Now))) continue;
                if (kind.FirstOrDefault(archetype => events.WithId(archetype.Int("id")) is null) is { } next) Add(next, beganHoursAgo: 1);
            }

            // Each event gets a fresh instance id and 100 points with nothing claimed; only the
            // hours since its beginning differ.
            void Add(JsonObject archetype, int beganHoursAgo) => events.Add(GameEvents.InProgress(_world, captains,
                new() { ["symbol"] = archetype.Text("symbol"), ["instance_id"] = player.NextId(), ["began_hours_ago"] = beganHoursAgo, ["status"] = "Opened", ["points"] = 100, ["claimed"] = 0 }, Now).Json);
        });
        await SignInAsync(_bedtime);
        await _server.GetAsync("admin/give_behold_reward?symbol=thalen_mourne,1;copper_coil,3&quantity=1");
        // Ends when PlayGauntletAsync declines, at the latest when the limit of contests is used
        // up.
        while (await PlayGauntletAsync() is not null) { }
        // Goes on until a common voyage is under way or MeetVoyageAsync has nothing more to do.
        while (!Character["voyage"].Objects().Any(voyage => new VoyageRecord(voyage).IsCommon && voyage.Text("state") == "started") && await MeetVoyageAsync() is not null) { }
        await SailAsync();
        var skirmish = RunningEvent("skirmish")!;
        await EnterSkirmishAsync(skirmish, [("instance_id", $"{skirmish.Int("instance_id")}"), ("phase", "0")]);
        await HuntAsync();
        await RunErrandAsync();
        // Moves the started errands on by 1440 minutes, a whole day, so that the second call of
        // RunErrandAsync meets them in a later state than the first.
        foreach (var errand in new EventRecord(RunningEvent("galaxy")!).Errands!.Errands.Where(errand => errand.IsStarted))
            await _server.PostAsync("galaxy_mission/fast_forward_mission", ("mission_id", $"{errand.Id}"), ("minutes", "1440"));
        await RunErrandAsync();
        var team = Ids(Idle.OrderByDescending(Ability).Take(Team));
        foreach (var quest in Missions.Where(mission => mission.Text("type") == "Standard").SelectMany(mission => mission["quests"].Objects()).Where(quest => quest.Text("quest_type") == "ConflictQuest").ToList())
        {
            await TravelAsync(_world["quests"].WithId(quest.Int("id"))!);
            // Tries one quest after another until the server accepts a start, and leaves that
            // conflict without an outcome.
            if ((await _server.GetRawAsync($"quest/start_conflict?id={quest.Int("id")}&crew={team}&mastery_level=0&continuum=false")).IsSuccessStatusCode) break;
        }
        _server.Game.Edit(player =>
        {
            // What he has on other days: a keystone and coins, objectives, those of an event that is over, and what a beaten boss has left.
            var purse = player["zarod_root"]["items"]!.AsArray();
            // The old entry goes first, so that the purse holds the coin only once, with exactly
            // 500.
            purse.Remove(purse.WithId(Coin));
            purse.Add(new JsonObject { ["id"] = Coin, ["quantity"] = 500 });
            purse.Add(new JsonObject { ["id"] = _world["archetypes"].Objects().First(item => item.ContainsKey("filter")).Int("id"), ["quantity"] = 1 });
            var events = player["objective_event_root"]["statuses"]!.AsArray();
            // The copy is made before either is changed. It gets its own id and ends now, while
            // the first one is set to run from yesterday for five more days.
            var (over, running) = (events[0]!.DeepClone(), events[0]!);
            (over["id"], over["end_at"], over["participation_rewards_claimed"]) = (player.NextId(), Moment.CountDown(Now), false);
            (running["start_at"], running["end_at"], running["opened"]) = (Moment.CountDown(Now.AddDays(-1)), Moment.CountDown(Now.AddDays(5)), true);
            events.Add(over);
            var bosses = player.Hidden["fleet_bosses"]!.AsObject().Select(battle => battle.Value).OfType<JsonObject>().ToList();
            // Needs at least one battle in the list, and gives the first an unclaimed result.
            bosses[0]["result"] = new JsonObject { ["id"] = player.NextId(), ["claimed"] = false, ["damage_done"] = 250000, ["destruction_percent"] = 100 };
            foreach (var battle in bosses) battle["has_access"] = true;
        });
    }
}
