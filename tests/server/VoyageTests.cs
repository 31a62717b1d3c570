/*
 * Plays voyages through requests to a test server, on a clock that moves only when a test advances
 * it. StartAsync prepares the captain and sends the ship off, the test advances the time,
 * RefreshAsync fetches the log lines, and Voyage reads the state that the game has stored.
 * DecideAsync answers a dilemma, which holds up the voyage until then. FailAsync runs a voyage
 * until it is no longer started, and UnloadAsync brings one home and clears it away, so that
 * another can start. Id, Do and IsRefused take the first voyage in the character's list, so one
 * has to exist before they are called.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using LocalServer;

namespace Tests.Server;

/// <summary>A ship that is away for hours. It goes on, whether anybody looks or not, and waits only for what the captain has to decide.</summary>
public sealed class VoyageTests : IAsyncLifetime
{
    private readonly ManualTime _time = new(new(2031, 3, 3, 13, 0, 0, TimeSpan.Zero));
    private TestServer _server = null!;

    /// <summary>
    /// The server shares this clock, and the fixed seed makes its draws repeatable. Exact numbers
    /// below, such as the seven finds in fifty lines, rest on that.
    /// </summary>
    public async ValueTask InitializeAsync() => _server = await TestServer.StartAsync(new() { Time = _time, Random = new(1) });

    public async ValueTask DisposeAsync() => await _server.DisposeAsync();

    private JsonObject Character => Read(player => player.Character).AsObject();
    /// <summary>
    /// Reads the player anew at each use, so it shows the state after the latest request. It throws
    /// when no voyage is left, which is why tests look at the list itself after a claim.
    /// </summary>
    private JsonObject Voyage => Character["voyage"]![0]!.AsObject();
    private string Id => $"{Voyage.Int("id")}";

    /// <summary>
    /// Clones the node inside Edit, so the caller holds a snapshot: a value read before a request
    /// stays as it was, and changing it doesn't reach the player.
    /// </summary>
    private JsonNode Read(Func<PlayerState, JsonNode> what)
    {
        JsonNode? found = null;
        _server.Game.Edit(player => found = what(player).DeepClone());
        return found!;
    }

    /// <summary>Sends the captain's only ship away, with one for each place.</summary>
    private async Task StartAsync(int crewLevel = 10)
    {
        _server.Game.Edit(player =>
        {
            player.Character["level"] = 8;
            player.Account["premium_purchasable"] = 500;
            foreach (var member in player.Character["crew"].Objects())
            {
                // The level has to be set first, because the skills are worked out from the member
                // as it is then.
                member["level"] = crewLevel;
                member["skills"] = CrewSkills.For(new(), new(member));
            }
        });
        var left = Character["crew"].Objects().ToList();
        var crew = new List<int>();
        foreach (var seat in Character["voyage_descriptions"]![0]!["crew_slots"].Objects())
        {
            // Seats are filled in their order, each with the best core value among those left who
            // have its skill. Whoever is chosen leaves the list, so nobody sits twice. The ids are
            // sent in the order of the seats.
            var best = left.Where(member => member["skills"]!.AsObject().ContainsKey(seat.Text("skill"))).MaxBy(member => member["skills"]![seat.Text("skill")]!.Int("core"))!;
            left.Remove(best);
            crew.Add(best.Int("id"));
        }
        await _server.PostAsync("voyage/start", ("voyage_symbol", "the_long_way_round"), ("ship_id", $"{Character["ships"]![0]!.Int("id")}"), ("crew_ids_string", string.Join(',', crew)));
    }

    private async Task<List<JsonObject>> RefreshAsync(bool newOnly = true) => Lines(await Do("refresh", ("new_only", newOnly ? "true" : "false")));

    private Task<JsonNode> Do(string action, params (string, string)[] more) => _server.PostAsync($"voyage/{action}", [("voyage_status_id", Id), .. more]);

    /// <summary>
    /// Posts without expecting a good answer and counts status 400 alone as a refusal. Another
    /// error gives false, so it can't pass for one.
    /// </summary>
    private async Task<bool> IsRefused(string action, params (string, string)[] more) =>
        (int)(await _server.PostRawAsync($"voyage/{action}", [("voyage_status_id", Id), .. more])).StatusCode == 400;

    /// <summary>
    /// Single makes the test fail if a reply has no ephemeral part, or more than one.
    /// </summary>
    private static List<JsonObject> Lines(JsonNode reply) => [.. reply.Objects().Single(part => part.Text("action") == "ephemeral")["voyage_narrative"].Objects()];

    /// <summary>Lets it go on until it has run out of antimatter.</summary>
    private async Task<double> FailAsync()
    {
        // Goes in steps of three hours. The refresh comes before the look at the stored state, and
        // an open dilemma has to be answered, or the ship would wait and the loop would never end.
        while (Voyage.Text("state") == "started")
        {
            _time.Advance(TimeSpan.FromHours(3));
            await RefreshAsync();
            if (Voyage["dilemma"].Text("state", "") == "unresolved") await DecideAsync();
        }
        // An entry of the log stands for 20 seconds, so an index of 540 gives 540 * 20 / 3600.0 =
        // 3 hours.
        return Voyage.Int("log_index") * 20 / 3600.0;
    }

    private Task<JsonNode> DecideAsync()
    {
        var dilemma = Voyage["dilemma"]!.AsObject();
        // Takes the first answer that isn't locked. If all were locked, FindIndex would send -1.
        return Do("resolve_dilemma", ("dilemma_id", $"{dilemma.Int("id")}"), ("resolution_index", $"{dilemma["resolutions"].Objects().ToList().FindIndex(answer => !answer.Is("locked"))}"));
    }

    [Fact]
    public async Task ABetterCrewGetsFurther()
    {
        await StartAsync(crewLevel: 8);
        var hours = await FailAsync();
        Assert.InRange(hours, 1.5, 4);
        // A ship that drifts isn't under way: no clock counts on.
        Assert.True(Voyage.Int("voyage_duration") >= hours * 3600);
        Assert.False(Voyage.Is("first_leave"));
        await Do("update_first_leave");
        // The failed voyage has to be cleared away before the captain's only ship can start again.
        await Do("complete_as_failed");
        await StartAsync(crewLevel: 100);
        // Who has been asked about leaving isn't asked on every voyage.
        Assert.True(Voyage.Is("first_leave"));
        Assert.True(await FailAsync() > 1.5 * hours);
    }

    [Fact]
    public async Task TheStoryIsToldLineByLineAndWaitsForTheCaptain()
    {
        await StartAsync();
        var told = new List<JsonObject>();
        // Fifty steps of 20 seconds are 1000 seconds, well short of the first dilemma at 3600.
        for (var seconds = 0; seconds < 50 * 20; seconds += 20)
        {
            _time.Advance(TimeSpan.FromSeconds(20));
            var lines = await RefreshAsync();
            // A step tells one thing, except that a hazard is followed by its change of hp. The
            // first line therefore decides which types are expected.
            Assert.Equal(lines[0].Text("encounter_type") == "hazard" ? ["hazard", "hp_change"] : new[] { lines[0].Text("encounter_type") }, lines.Select(line => line.Text("encounter_type")));
            told.AddRange(lines);
        }
        // No time has passed since the last refresh, so there is nothing new. The whole log must
        // still repeat what was told, in the same order.
        Assert.Empty(await RefreshAsync());
        Assert.Equal(told.Select(line => line.Text("text")), (await RefreshAsync(newOnly: false)).Select(line => line.Text("text")));
        // A brace left in the text would be a placeholder that nobody has filled in.
        Assert.All(told, line => Assert.DoesNotContain("{", line.Text("text")));
        var names = Character["crew"].Objects().Where(member => member.Text("active_status") == "OnVoyage").Select(member => member.Text("short_name")).ToList();
        Assert.Equal(6, names.Count);
        Assert.All(names, name => Assert.Contains(told, line => line.Text("text").Contains(name)));
        Assert.Equal(7, told.Count(line => line.ContainsKey("rewards")));
        // Adds up the first piece of loot in each rewarded line, and compares that with what has
        // piled up in the voyage's pending rewards.
        Assert.Equal(told.Where(line => line.ContainsKey("rewards")).Sum(line => line["rewards"]!["loot"]![0]!.Int("quantity")), Voyage["pending_rewards"]!["loot"].Objects().Sum(find => find.Int("quantity")));

        // The first dilemma comes after an hour. Until it is decided, nothing else does.
        _time.Advance(TimeSpan.FromHours(2));
        Assert.Equal("dilemma", (await RefreshAsync())[^1].Text("encounter_type"));
        _time.Advance(TimeSpan.FromHours(1));
        Assert.Empty(await RefreshAsync());
        Assert.True(await IsRefused("resolve_dilemma", ("dilemma_id", "1"), ("resolution_index", "0")));
        await DecideAsync();
        _time.Advance(TimeSpan.FromSeconds(40));
        // The dilemma stands at one hour, which is entry 180. The hours spent waiting aren't made
        // up for: 40 seconds after the answer bring entries 181 and 182 only. Distinct is needed
        // because a hazard and its hp_change share an index.
        Assert.Equal([181, 182], (await RefreshAsync()).Select(line => line.Int("index")).Distinct());
        var checks = (await _server.GetAsync($"voyage/summary?voyage_status_id={Id}"))[0]!["voyage_summary"]!["skill_checks"]!.AsObject();
        Assert.Equal((await RefreshAsync(newOnly: false)).Count(line => line.Text("encounter_type") == "hazard"), checks.Sum(skill => skill.Value!.Int("count")));
    }

    [Fact]
    public async Task WhatTheyBringHomeIsUnloadedOnce()
    {
        await StartAsync();
        // Fifty minutes end before the first dilemma, so the voyage is simply under way, and can
        // be neither claimed nor completed.
        _time.Advance(TimeSpan.FromMinutes(50));
        Assert.True(await IsRefused("claim") && await IsRefused("complete"));
        // 150 is the entry reached after 50 minutes: 3000 seconds / 20.
        await Do("recall", ("last_index", "150"), ("last_hp", "1800"));
        Assert.Equal("recalled", Voyage.Text("state"));
        Assert.True(await IsRefused("complete"));
        _time.Advance(TimeSpan.FromMinutes(5));
        await Do("speedup");
        // StartAsync gave 500, so speeding up the way home has cost 2.
        Assert.Equal(498, Read(player => player.Account["premium_purchasable"]!).GetValue<int>());

        // Both are read before the claim, which pays out the loot and removes the voyage.
        var (loot, money) = (Voyage["pending_rewards"]!["loot"].Objects().First(find => find.Text("symbol") == "nonpremium"), Read(player => player.Account["money"]!).GetValue<int>());
        await Do("claim");
        Assert.Equal(money + loot.Int("quantity"), Read(player => player.Account["money"]!).GetValue<int>());
        Assert.Empty(Character["voyage"]!.AsArray());
        Assert.All(Character["crew"].Objects(), member => Assert.Equal("Idle", member.Text("active_status")));
        await StartAsync();
        Assert.Equal((1, "started"), (Character["voyage"]!.AsArray().Count, Voyage.Text("state")));
    }

    /// <summary>Each way has people, a ship, lines and dilemmas of its own, and nothing is asked twice while there is something new.</summary>
    [Fact]
    public async Task EveryVoyageLeadsAnotherWayUntilAllHaveBeenSailed()
    {
        var ways = new World()["voyages"]["routes"].Objects().ToList();
        var asked = new HashSet<string>();
        // The first two routes come again at the end, which shows that the order starts over after
        // the last one.
        foreach (var way in ways.Concat(ways.Take(2)))
        {
            await StartAsync();
            Assert.Equal(way.Text("name"), Voyage.Text("name"));
            _time.Advance(TimeSpan.FromSeconds(20));
            var (first, names) = ((await RefreshAsync())[0].Text("text"), Character["crew"].Objects().Select(member => member.Text("short_name")).ToList());
            // The text of a watch has places for two names. All pairs of the crew are tried, since
            // the test doesn't know who was picked.
            Assert.Contains(way["watches"].Objects(), watch => names.Any(one => names.Any(other => string.Format(null, watch.Text("text"), one, other) == first)));
            _time.Advance(TimeSpan.FromHours(1));
            await RefreshAsync();
            var dilemma = new World()["voyages"]["dilemmas"].Objects().First(known => known.Text("symbol") == Voyage["dilemma"]!.Text("symbol"));
            Assert.Equal(way.Text("symbol"), dilemma.Text("route"));
            // Add gives false for a symbol that was there before. That holds for the two repeated
            // routes as well, so their second voyage must bring a new dilemma.
            Assert.True(asked.Add(dilemma.Text("symbol")));
            await DecideAsync();
            await UnloadAsync();
        }
        // These voyages were recalled after about an hour, too early for the choice that three
        // hours earn.
        Assert.Empty(Character["behold_reward_rolls"]!.AsArray());
        Assert.Equal(ways.Count, ways.Select(way => $"{way["skills"]}").Distinct().Count());
    }

    [Fact]
    public async Task WhoeverStaysOutForThreeHoursChoosesSomething()
    {
        await StartAsync(crewLevel: 100);
        // However the dangers fall.
        _server.Game.Edit(player => player.Character["voyage"]![0]!["hp"] = 100_000);
        // An hour has 180 entries, so this goes on until the log has reached three hours.
        while (Voyage.Int("log_index") < 3 * 180)
        {
            _time.Advance(TimeSpan.FromMinutes(30));
            await RefreshAsync();
            if (Voyage["dilemma"].Text("state", "") == "unresolved") await DecideAsync();
        }
        // UnloadAsync begins with a recall, which a failed voyage would refuse.
        Assert.Equal("started", Voyage.Text("state"));
        await UnloadAsync();
        var roll = Assert.Single(Character["behold_reward_rolls"].Objects());
        Assert.Equal(("Voyage", 3), (roll.Text("escrow_system"), roll["options"]!.AsArray().Count));
        var honour = Read(player => player.Account["honor"]!).GetValue<int>();
        await _server.PostAsync("behold_reward/choose_option", ("id", $"{roll.Int("id")}"), ("option_id", "2"));
        Assert.Equal((honour + 150, 0), (Read(player => player.Account["honor"]!).GetValue<int>(), Character["behold_reward_rolls"]!.AsArray().Count));
    }

    /// <summary>Whoever has answered and goes to bed must know whether they are safe until the morning.</summary>
    [Theory]
    [InlineData(8, "failed")]
    [InlineData(100, "started")]
    public async Task TheLogSaysForHowLongNobodyHasToLookAfterThem(int crewLevel, string then)
    {
        await StartAsync(crewLevel);
        // The dilemma came at one hour, and the half hour after it was spent waiting.
        _time.Advance(TimeSpan.FromHours(1.5));
        await RefreshAsync();
        await DecideAsync();
        // The hours are optional and the spaces before the units don't break. "1 h 25 min" gives
        // the groups 1 and 25, hence 85 minutes, and the test first advances 84.
        var said = Regex.Match((await RefreshAsync(newOnly: false))[^1].Text("text"), @"(?:(\d)\u00A0h )?(\d+)\u00A0min");
        Assert.True(said.Success);
        _time.Advance(TimeSpan.FromMinutes((said.Groups[1].Success ? 60 * int.Parse(said.Groups[1].Value) : 0) + int.Parse(said.Groups[2].Value) - 1));
        await RefreshAsync();
        Assert.Equal(("started", "resolved"), (Voyage.Text("state"), Voyage["dilemma"].Text("state", "")));
        // Now it is six minutes past the time that was told. The weak crew has run out of
        // antimatter, and the strong one has met its next dilemma.
        _time.Advance(TimeSpan.FromMinutes(7));
        await RefreshAsync();
        Assert.Equal((then, then == "failed" ? "resolved" : "unresolved"), (Voyage.Text("state"), Voyage["dilemma"].Text("state", "")));
    }

    /// <summary>
    /// The order matters: a voyage has to be recalled before it can be completed, and completing is
    /// refused until the ship is back. Four hours are enough for the ways home in these tests.
    /// </summary>
    private async Task UnloadAsync()
    {
        await Do("recall", ("last_index", "1"), ("last_hp", "1"));
        _time.Advance(TimeSpan.FromHours(4));
        await Do("complete");
        await Do("claim");
    }

    [Fact]
    public async Task AShipWithoutAntimatterIsRevivedOrLost()
    {
        await StartAsync();
        await FailAsync();
        Assert.Equal(0, Voyage.Int("hp"));
        Assert.True(await IsRefused("recall", ("last_index", "1"), ("last_hp", "1")));
        // They have waited for hours, and the log says so. The time under way doesn't.
        _time.Advance(TimeSpan.FromHours(9));
        var duration = Voyage.Int("voyage_duration");
        await Do("revive");
        // While the ship drifts, voyage_duration is a number of seconds. Once revived, it is the
        // moment from which the time counts. That moment must lie exactly the old duration ago, so
        // the nine hours of waiting are left out.
        Assert.Equal(duration, (_time.GetUtcNow() - Moment.Read(Voyage["voyage_duration"]!)).TotalSeconds);
        Assert.Equal(_time.GetUtcNow().ToUnixTimeSeconds(), (await RefreshAsync(newOnly: false))[^1].Long("event_time"));
        Assert.Equal(("started", Voyage.Int("max_hp") / 2), (Voyage.Text("state"), Voyage.Int("hp")));
        Assert.True(await IsRefused("complete_as_failed"));
        await FailAsync();
        // A second time there is nothing left to pay with.
        Assert.True(await IsRefused("revive"));
        // Abandoning drops the rewards but keeps the voyage in the list, until complete_as_failed
        // removes it.
        await Do("abandon");
        Assert.Null(Voyage["pending_rewards"]);
        await Do("complete_as_failed");
        Assert.Empty(Character["voyage"]!.AsArray());
    }

    [Fact]
    public async Task OnlyDevelopersHaveTimeGoFaster()
    {
        await StartAsync();
        // The expected status is 403, not the 400 that IsRefused looks for, so the request is sent
        // directly.
        Assert.Equal(403, (int)(await _server.PostRawAsync("voyage/fast_forward", ("voyage_status_id", Id), ("amount_seconds", "600"))).StatusCode);
    }
}
