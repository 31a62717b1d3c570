/*
 * Plays an event's voyage over the server's own requests, up to and through the encounter that
 * blocks it. InitializeAsync starts a server and sends the ship out, MeetAsync moves the manual
 * clock until the encounter is there, and FightAsync sends one crew member into the next open
 * contest. Results are read back through properties that copy the player's state anew at each use,
 * while Train and a few edits change that state directly to force a victory or a defeat.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>The voyage of an event, on which somebody bars the way.</summary>
public sealed class EncounterTests : IAsyncLifetime
{
    private readonly ManualTime _time = new(new(2031, 3, 3, 13, 0, 0, TimeSpan.Zero));
    /// <summary>
    /// Filled by InitializeAsync, which xUnit awaits before each test.
    /// </summary>
    private TestServer _server = null!;

    public async ValueTask InitializeAsync()
    {
        _server = await TestServer.StartAsync(new() { Time = _time, Random = new(1), NewPlayersAreVeterans = true });
        await StartAsync();
    }

    public async ValueTask DisposeAsync() => await _server.DisposeAsync();

    private JsonObject Character
    {
        // The copy is taken inside Edit, so callers hold a snapshot: changing it does not reach
        // the server, and a value read before a request stays as it was.
        get
        {
            JsonNode? found = null;
            _server.Game.Edit(player => found = player.Character.DeepClone());
            return found!.AsObject();
        }
    }

    /// <summary>
    /// Null when no such voyage is under way, which the last test relies on; Encounter and Do need
    /// one to be there.
    /// </summary>
    private JsonObject? Voyage => Character["voyage"].Objects().FirstOrDefault(voyage => voyage.Text("voyage_type") == "encounter");
    private JsonObject Encounter => Voyage!["encounter"]!.AsObject();
    private JsonObject Event => Character["events"].Objects().First(running => running.Text("symbol") == "the_lamplighters_race");
    /// <summary>
    /// The contests are met in order, so the first unresolved one is the next to fight. It throws
    /// once all are decided.
    /// </summary>
    private JsonObject Contest => Encounter["contests_data"].Objects().First(contest => contest.Text("state") == "unresolved");

    private async Task StartAsync()
    {
        // Whoever gets a seat is taken from this list, since nobody can hold two. The ids are sent
        // in the order of the seats.
        var (left, crew) = (Character["crew"].Objects().Where(member => member.Text("active_status") == "Idle").ToList(), new List<int>());
        foreach (var seat in Character["voyage_descriptions"]![1]!["crew_slots"].Objects())
        {
            var best = left.Where(member => member["skills"]!.AsObject().ContainsKey(seat.Text("skill"))).MaxBy(member => member["skills"]![seat.Text("skill")]!.Int("range_max"))!;
            left.Remove(best);
            crew.Add(best.Int("id"));
        }
        await _server.PostAsync("voyage/start", ("voyage_symbol", "lamplighters_race"), ("ship_id", "6"), ("crew_ids_string", string.Join(',', crew)), ("instance_id", "9167"), ("phase", "0"));
    }

    private Task<JsonNode> Do(string action, params (string, string)[] more) => _server.PostAsync($"voyage/{action}", [("voyage_status_id", $"{Voyage!.Int("id")}"), .. more]);

    /// <summary>
    /// Only status 400 counts as a refusal, so a server error does not pass for one.
    /// </summary>
    private async Task<bool> IsRefused(string action, params (string, string)[] more) =>
        (int)(await _server.PostRawAsync($"voyage/{action}", [("voyage_status_id", $"{Voyage!.Int("id")}"), .. more])).StatusCode == 400;

    private async Task MeetAsync()
    {
        // Time alone is not enough: the tests ask for a refresh after moving the clock, and only
        // then look at the voyage.
        _time.Advance(TimeSpan.FromMinutes(2));
        await Do("refresh", ("new_only", "true"));
    }

    private async Task<List<JsonObject>> CrewAsync() =>
        [.. (await _server.GetAsync($"voyage/describe_encounter_crew?voyage_status_id={Voyage!.Int("id")}")).Objects().Single()["crew_info"].Objects()];

    /// <summary>Sends the first who can go.</summary>
    private async Task<JsonObject> FightAsync(params (string, string)[] more)
    {
        var skill = Contest["skills"]!.Text("primary_skill");
        // Whoever lacks the skill counts as 0, so the choice still works when few are left. Among
        // equals MaxBy takes the first.
        var member = (await CrewAsync()).Where(member => !member.Is("disabled")).MaxBy(member => member["skills"].Objects().FirstOrDefault(ability => ability.Text("skill") == skill).Int("max", 0))!;
        var reply = await Do("execute_encounter_contest", [("encounter_id", $"{Encounter.Int("id")}"), ("crew_id", $"{member.Int("crew_id")}"), .. more]);
        var results = reply.Objects().Single(part => part.Text("action") == "ephemeral");
        // Callers learn from this who fought, as the member was before the contest. The copy is
        // needed because a JsonNode can have only one parent.
        results["crew"] = member.DeepClone();
        return results;
    }

    /// <summary>Makes those aboard as strong, or as weak, as it takes.</summary>
    private void Train(int range) => _server.Game.Edit(player =>
    {
        // Lowest and highest are set alike, so that an ability has no spread of its own. It covers
        // the player's whole crew list.
        foreach (var ability in player.Character["crew"].Objects().SelectMany(member => member["skills"]!.AsObject()))
            (ability.Value!["range_min"], ability.Value["range_max"]) = (range, range);
    });

    [Fact]
    public async Task EveryVictoryRaisesWhatTheNextOneIsWorth()
    {
        await MeetAsync();
        Assert.Equal((5, "unresolved"), (Encounter["contests_data"].Objects().Count(), Encounter.Text("state")));
        // Three hours pass and the log still stands at 3: the voyage waits as long as the
        // encounter is undecided.
        _time.Advance(TimeSpan.FromHours(3));
        await Do("refresh", ("new_only", "true"));
        Assert.Equal(3, Voyage!.Int("log_index"));

        Train(2000);
        var points = new List<int>();
        for (var contest = 0; contest < 5; contest++)
        {
            // Both are read before the fight, because afterwards Contest already means the next
            // one.
            var (contests, promised) = (Encounter["contests_data"].Objects().ToList(), Contest);
            // The highest roll the enemy may show. A leader has twice the boss value; others have
            // their best skill plus one increment for each contest already decided. With 100 and
            // an increment of 20, the third contest allows 100 + 2 * 20 = 140. A second skill of
            // "none" is not found and counts as 0.
            var highest = promised.Int("boss_max_prof") is > 0 and var boss ? 2 * boss
                : promised["skills"]!.AsObject().Max(skill => Encounter["skills"]![(string)skill.Value!].Int("max_prof", 0)) + contests.FindIndex(other => other.Text("state") == "unresolved") * Encounter.Int("increment_prof");
            var (before, two) = (Event.Int("victory_points"), Contest["skills"].Text("secondary_skill", "") != "none");
            var results = await FightAsync();
            Assert.True(results["contest"].Is("win"));
            // Train has set the lowest ability to 2000, so none of the first three rolls can be
            // below it.
            Assert.All(results["contest"]!["player_rolls"].Ints().Take(3), roll => Assert.True(roll >= 2000));
            // Three rolls belong to each skill, so a second skill doubles them to six.
            Assert.Equal(two ? 6 : 3, results["contest"]!["opponent_rolls"].Ints().Count());
            Assert.All(results["contest"]!["opponent_rolls"].Ints(), roll => Assert.InRange(roll, 1, highest));
            // Taken from the event's own total, then compared with the reward in the reply, so
            // that what is shown is also what is paid.
            points.Add(Event.Int("victory_points") - before);
            Assert.Equal(points[^1], results["rewards"]!["loot"]![0]!.Int("quantity"));
        }
        // The first four fit 30 points times 1, 1.25, 1.5 and 1.75, where 37.5 becomes 38 and 52.5
        // becomes 52, as rounding to the even number does.
        Assert.Equal([30, 38, 45, 52, 160], points);
        Assert.Equal("succeed", Encounter.Text("state"));
        // One minute brings the log from 3 to 6, so the voyage goes on at three lines a minute.
        _time.Advance(TimeSpan.FromSeconds(60));
        await Do("refresh", ("new_only", "true"));
        Assert.Equal(6, Voyage!.Int("log_index"));
    }

    [Fact]
    public async Task WhoeverOnlyEqualsTheEnemyHasLost()
    {
        await MeetAsync();
        Train(0);
        // The enemy's skills exist only once the encounter has been met. With both sides at 0 the
        // totals are equal, and equal must not be a victory.
        _server.Game.Edit(player =>
        {
            foreach (var range in player.Character["voyage"].Objects().First(voyage => voyage.Text("voyage_type") == "encounter")["encounter"]!["skills"]!.AsObject())
                (range.Value!["min_prof"], range.Value["max_prof"]) = (0, 0);
        });
        Assert.False((await FightAsync())["contest"].Is("win"));
    }

    [Fact]
    public async Task WhatTheWinnerHoldsBackGrowsUntilItIsNeeded()
    {
        await MeetAsync();
        Train(2000);
        var results = await FightAsync();
        var fought = results["crew"].Int("crew_id", 0);
        var gained = results["contest"]!["unused_skills_bonus"]!.AsObject();
        Assert.NotEmpty(gained);
        Assert.DoesNotContain("security_skill", gained.Select(skill => skill.Key));
        var held = (await CrewAsync()).First(member => member.Int("crew_id") == fought)["unused_skills"]!.AsObject();
        // After a single fight the reserve must be just what that fight brought, compared by
        // skill, order and highest value.
        Assert.Equal(gained.Select(skill => (skill.Key, skill.Value!.Int("max"))), held.Select(skill => (skill.Key, skill.Value!.Int("max"))));
    }

    [Fact]
    public async Task ADefeatCostsMuchUnlessSomebodyHelpsAtOnce()
    {
        await MeetAsync();
        Train(2000);
        await FightAsync();
        // The first victory has raised the multiplier; only now is the crew made weak, so that the
        // defeat has something to take away.
        Train(1);
        var (antimatter, tokens) = (Voyage!.Int("hp"), Tokens());
        var lost = await FightAsync();
        var fallen = ("crew_id", $"{lost["crew"].Int("crew_id", 0)}");
        Assert.True(lost["contest"]!["crew_updates"]![0].Is("disabled"));
        // A defeat costs 90 antimatter and puts the multiplier back to 1.
        Assert.Equal((antimatter - 90, 1.0, "failed"), (Voyage!.Int("hp"), Encounter.Number("encounter_vp_multiplier"), Encounter["contests_data"]![1]!.Text("state")));
        Assert.True(await IsRefused("execute_encounter_contest", ("encounter_id", $"{Encounter.Int("id")}"), fallen));

        // Used at once, the token undoes the defeat: the multiplier is 1.25 again, the contest is
        // open again and one token is gone.
        var saved = (await Do("recover_encounter_crew_with_vp_multiplier", fallen, ("consumable_archetype", "3042"))).Objects().Single(part => part.Text("action") == "ephemeral");
        Assert.Equal((1.25, "unresolved", tokens - 1), (saved.Number("encounter_vp_multiplier"), Encounter["contests_data"]![1]!.Text("state"), Tokens()));
        Assert.True(await IsRefused("recover_encounter_crew", fallen));

        // Later it brings only the crew member back.
        await FightAsync();
        // With all abilities at 1 the same member is picked for the reopened contest and falls
        // again. This further fight then lets the moment for the dearer rescue pass.
        await FightAsync();
        Assert.True(await IsRefused("recover_encounter_crew_with_vp_multiplier", fallen));
        await Do("recover_encounter_crew", fallen);
        Assert.Equal(1, Encounter.Number("encounter_vp_multiplier"));

        int Tokens() => Character["items"].Objects().First(item => item.Text("symbol") == "crew_revival_token").Int("quantity");
    }

    [Fact]
    public async Task ItemsHelpInAContestAndOnTheWay()
    {
        Assert.True(await IsRefused("use_skip_encounter_boost", ("consumable_archetype", "3231")));
        // Takes the place of MeetAsync: the encounter is reached without moving the clock.
        await Do("fast_forward_to_encounter", ("consumable_archetype", "3044"));
        Assert.Equal("unresolved", Encounter.Text("state"));
        // Not every item will do in a contest: this one is refused, the next one accepted.
        Assert.True(await IsRefused("execute_encounter_contest", ("encounter_id", $"{Encounter.Int("id")}"), ("crew_id", $"{(await CrewAsync())[0].Int("crew_id")}"), ("consumable_archetype", "3001")));
        await FightAsync(("consumable_archetype", "3231"));
        Assert.Equal(2, Character["items"].Objects().First(item => item.Text("symbol") == "steady_hand").Int("quantity"));
        Train(2000);
        while (Encounter.Text("state") == "unresolved") await FightAsync();

        // What only hides the ship brings nobody nearer.
        Assert.True(await IsRefused("fast_forward_to_encounter", ("consumable_archetype", "3232")));
        await Do("use_skip_encounter_boost", ("consumable_archetype", "3232"));
        _time.Advance(TimeSpan.FromMinutes(45));
        await Do("refresh", ("new_only", "true"));
        // Nobody stops the ship in these 45 minutes, so all 45 * 3 = 135 lines are added to the 3
        // from before.
        Assert.Equal(3 + 45 * 3, Voyage!.Int("log_index"));
    }

    /// <summary>Whoever sets out again meets nobody sooner than on the same voyage.</summary>
    [Fact]
    public async Task TheShipIsHomeAtOnceAndAtTheLatestWithTheEvent()
    {
        await MeetAsync();
        Assert.True(await IsRefused("start"));
        await Do("recall_instant", ("last_index", "3"), ("last_hp", "2000"));
        await Do("claim");
        await StartAsync();
        await MeetAsync();
        // The same two minutes that led to the encounter on the first voyage must not do so on the
        // second.
        Assert.Null(Voyage!["encounter"]);

        // This time nobody recalls the ship. The voyage has to vanish because the event is over,
        // and the ship has to be idle again.
        _time.Advance(TimeSpan.FromDays(3));
        _server.Game.Edit(_ => { });
        await _server.PostAsync("event/refresh_all");
        Assert.Null(Voyage);
        Assert.All(Character["ships"].Objects().Where(ship => ship.Int("id") == 6), ship => Assert.Equal("idle", ship.Text("passive_status")));
    }
}
