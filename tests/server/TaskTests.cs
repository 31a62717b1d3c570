/*
 * Tests the player's tasks in two ways: through requests to a shared veteran's server, or directly
 * with Tasks.Update and Tasks.Count on a Game without one. The clock stands still unless a test
 * advances it, and in most tests a new day's tasks appear only after the clock has moved and a
 * refresh or an update has followed. Read, Character, Daily and Of return copies of the player's
 * record, so a value kept from before a step can be compared with a fresh one after it.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>A player's days: tasks count what is done, pay once, and are others tomorrow.</summary>
public sealed class TaskTests : IAsyncLifetime
{
    /// <summary>
    /// One o'clock lies in the noon window of 12 to 14, on which the claims of free energy rely.
    /// </summary>
    private readonly ManualTime _time = new(new(2031, 3, 3, 13, 0, 0, TimeSpan.Zero));
    private TestServer _server = null!;

    /// <summary>
    /// xUnit awaits this before each test, so each has its own server and player, and _server is
    /// set by then.
    /// </summary>
    public async ValueTask InitializeAsync() => _server = await TestServer.StartAsync(new() { Time = _time, Random = new(1), NewPlayersAreVeterans = true });

    public async ValueTask DisposeAsync() => await _server.DisposeAsync();

    /// <summary>
    /// Each use takes a new copy; nodes fetched earlier don't follow later changes.
    /// </summary>
    private JsonNode Character => Read(player => player.Character);
    /// <summary>
    /// The daily_meta task is still among these, so it counts wherever their number is checked.
    /// </summary>
    private IEnumerable<JsonObject> Daily => Character["daily_activities"].Objects().Where(task => task.Text("lifetime") == "daily" && task.Text("category") is not ("energy_boost_window" or "daily_rewards"));

    /// <summary>
    /// The clone is made inside Edit, so what a test holds is cut off from the player's record. To
    /// change the record, a test has to call Edit itself.
    /// </summary>
    private JsonNode Read(Func<PlayerState, JsonNode> what)
    {
        JsonNode? found = null;
        _server.Game.Edit(player => found = what(player).DeepClone());
        return found!;
    }

    private JsonObject Of(string category, string lifetime = "daily") =>
        Character["daily_activities"].Objects().First(task => task.Text("category") == category && task.Text("lifetime") == lifetime);

    /// <summary>
    /// Returns the status instead of asserting success, because a refused claim, 400, is often what
    /// a test expects.
    /// </summary>
    private async Task<int> ClaimAsync(int id) => (int)(await _server.PostRawAsync("daily_activity/complete", ("id", $"{id}"))).StatusCode;

    /// <summary>After some months a player's records have had thousands of numbers.</summary>
    [Fact]
    public async Task NoTaskOfTheDayHasTheNumberOfALastingOne()
    {
        var lasting = new World()["tasks"]["lasting"].Objects().Select(task => task.Int("id")).Where(id => id > 0).ToHashSet();
        // New numbers should now run into the lasting ones: if the lowest were 8000, the counter
        // would stand at 7997 and the third new task would reach it. That is why more than three
        // tasks are required below.
        _server.Game.Edit(player => player.Hidden["last_id"] = lasting.Min() - 3);
        _time.Advance(TimeSpan.FromDays(1));
        await _server.GetAsync("daily_activity/refresh");
        Assert.True(Daily.Count() > 3);
        Assert.Empty(Daily.Select(task => task.Int("id")).Intersect(lasting));
    }

    [Fact]
    public async Task EachDayHasOtherTasksOfDifferentKinds()
    {
        await _server.GetAsync("daily_activity/refresh");
        var days = new List<string>();
        for (var day = 0; day < 5; day++)
        {
            // Nine kinds among nine tasks means that no kind comes twice on a day.
            Assert.Equal(9, Daily.Select(task => task.Text("category")).Distinct().Count());
            Assert.Equal(9, Daily.Count());
            days.Add(string.Join(", ", Daily.Select(task => task.Text("description"))));
            _time.Advance(TimeSpan.FromDays(1));
            await _server.GetAsync("daily_activity/refresh");
            Assert.Equal(0, Of("daily_meta").Int("progress"));
        }
        // The descriptions of a day are joined into one text, so two days are alike only if all
        // tasks and their order agree.
        Assert.Equal(5, days.Distinct().Count());
    }

    [Fact]
    public async Task WhatWasEarnedAndNotClaimedComesByLetter()
    {
        await _server.GetAsync("daily_activity/refresh");
        IEnumerable<JsonObject> Letters() => Read(player => player.Hidden["mail"]!).Objects().Where(letter => letter.Text("subject") == "You left this lying");
        // These are done right after the refresh, without any step of the test. The list is kept
        // because the next day replaces the tasks, and its rewards are needed for the comparison
        // with the letter.
        var done = Daily.Where(task => task.Int("progress") >= task.Int("goal") && task["rewards"].Objects().Any()).ToList();
        Assert.NotEmpty(done);
        Assert.Empty(Letters());
        _time.Advance(TimeSpan.FromDays(1));
        await _server.GetAsync("daily_activity/refresh");
        var letter = Assert.Single(Letters());
        // The letter holds its rewards as an object of amounts, so all of them are added up and
        // compared with the quantities of all finished tasks together.
        Assert.Equal(done.SelectMany(task => task["rewards"].Objects()).Sum(reward => reward.Int("quantity")), letter["rewards"]!.AsObject().Sum(reward => (int)reward.Value!));
        // Nothing was done since.
        _time.Advance(TimeSpan.FromDays(1));
        await _server.GetAsync("daily_activity/refresh");
        Assert.Single(Letters());
    }

    /// <summary>Over two weeks everything that is open comes by, none of it much more often than the others, and no day is like the one before.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(12)]
    [InlineData(20)]
    [InlineData(28)]
    public void TheTasksOfTwoWeeksTakeTurns(int level)
    {
        var kept = RisenCaptains.At(level);
        using var game = new LocalServer.Game(new() { Time = _time, Random = new(1) }, default);
        var player = game.Players.Create();
        // The new player takes over the record of a captain of this level, so that the draw of
        // tasks meets a grown account.
        kept.Replace(player, _time.GetUtcNow());
        var days = new List<List<string>>();
        for (var day = 0; day < 14; day++)
        {
            // A call carries its time, so each day needs a new one.
            Tasks.Update(new(game, player, _time.GetUtcNow()));
            // Kinds that don't take part in the turns are left out; they would spoil the weekly
            // count.
            days.Add([.. player.Character["daily_activities"].Objects()
                .Where(task => task.Text("lifetime") == "daily" && task.Text("category") is not ("daily_meta" or "daily_rewards" or "energy_boost_window")).Select(task => task.Text("category"))]);
            _time.Advance(TimeSpan.FromDays(1));
        }
        var diary = string.Join('\n', days.Select(kinds => string.Join(", ", kinds)));
        // Each day needs a kind that the day before lacked; the same kinds in another order would
        // not do.
        Assert.True(days.Zip(days.Skip(1)).All(pair => pair.Second.Except(pair.First).Any()), diary);
        // Tasks with needs are not demanded, because this captain may lack what they ask for.
        var open = game.World["tasks"]["daily"].Objects().Where(task => task.Int("min_level") <= level && !task.ContainsKey("needs")).Select(task => task.Text("category")).Distinct().ToList();
        Assert.True(!open.Except(days.SelectMany(kinds => kinds)).Any(), diary);
        // Starts 0 to 7 cover each run of seven days within the fourteen, the last being days 7 to
        // 13. A kind may come at most five times in such a run, or six times below level 8, where
        // level 5 falls.
        for (var week = 0; week <= 7; week++)
            Assert.True(days.Skip(week).Take(7).SelectMany(kinds => kinds).CountBy(kind => kind).All(kind => kind.Value < (level < 8 ? 7 : 6)), diary);
    }

    /// <summary>Nobody is asked to use what he doesn't have.</summary>
    [Theory]
    [InlineData("crew_training", true)]
    [InlineData("crew_training", false)]
    [InlineData("crew_crafting", true)]
    [InlineData("crew_crafting", false)]
    public void ATaskComesToWhoeverHasWhatItTakes(string category, bool hasIt)
    {
        using var game = new LocalServer.Game(new() { Time = _time, Random = new(1) }, default);
        var player = game.Players.Create(isVeteran: true);
        if (!hasIt)
        {
            // Both lists are emptied, the account's and the character's, so that nothing is left
            // to use.
            player["zarod_root"]["items"]!.AsArray().Clear();
            player.Character["items"]!.AsArray().Clear();
        }
        var comes = false;
        // A kind need not come each day, so two weeks are watched and one appearance is enough.
        // For the player without items all fourteen days must pass without it.
        for (var day = 0; day < 14; day++)
        {
            _time.Advance(TimeSpan.FromDays(1));
            Tasks.Update(new(game, player, _time.GetUtcNow()));
            comes |= player.Character["daily_activities"].Objects().Any(task => task.Text("lifetime") == "daily" && task.Text("category") == category);
        }
        Assert.Equal(hasIt, comes);
    }

    [Fact]
    public async Task ATaskCountsWhatIsDoneAndPaysOnce()
    {
        await _server.GetAsync("daily_activity/refresh");
        // The veteran may have finished tasks on the first day. A new day puts daily_meta back to
        // 0, so the 1 expected below comes from task 77 alone.
        _time.Advance(TimeSpan.FromDays(1));
        await _server.GetAsync("daily_activity/refresh");
        _server.Game.Edit(player => player.Character["daily_activities"]!.AsArray().Add(JsonNode.Parse(
            """{"id": 77, "category": "name_change", "goal": 1, "progress": 0, "min_level": 1, "lifetime": "daily", "rewards": [{"type": "currency", "symbol": "honor", "quantity": 30}]}""")));
        Assert.Equal(400, await ClaimAsync(77));
        await _server.PostAsync("character/update_name", ("n", "Wren"));
        // The day's count rises when a task is done, before its reward is claimed.
        Assert.Equal(1, Of("daily_meta").Int("progress"));
        var honour = Read(player => player.Account["honor"]!).GetValue<int>();
        // Tuple items are evaluated from left to right: the first claim pays, the second is
        // refused. The honour read before must then have grown by 30 and not by 60.
        Assert.Equal((200, 400), (await ClaimAsync(77), await ClaimAsync(77)));
        Assert.Equal(honour + 30, Read(player => player.Account["honor"]!).GetValue<int>());
    }

    /// <summary>What is to be done once is shown from level 2 on, and what was done before counts.</summary>
    [Fact]
    public void TheFirstMissionsOfANewCaptainCount()
    {
        using var game = new LocalServer.Game(new() { Time = _time, Random = new(1) }, default);
        var call = new Call(game, game.Players.Create(), _time.GetUtcNow());
        Tasks.Update(call);
        // The captain is new and the daily tasks are still closed, yet the one-time task 8405 has
        // to count this conflict.
        Tasks.Count(call, new("conflict"));
        Assert.Equal(1, call.Character["daily_activities"].WithId(8405)!.Int("progress"));
        // The day's tasks begin later, and clients are told when.
        Assert.Equal((3, 0), call.Character["daily_activities"].Objects().Where(task => task.Text("category") == "daily_meta").Select(task => (task.Int("min_level"), task.Int("progress"))).Single());
    }

    /// <summary>The day's tasks come with the third level, in the middle of the first evening.</summary>
    [Fact]
    public void WhatWasDoneBeforeTheFirstTasksCameCounts()
    {
        using var game = new LocalServer.Game(new() { Time = _time, Random = new(1) }, default);
        var call = new Call(game, game.Players.Create(), _time.GetUtcNow());
        Tasks.Update(call);
        var kinds = call.World["tasks"]["daily"].Objects().Select(task => task.Text("category")).ToHashSet();
        // Each kind is counted once while the level is still too low, so the tasks that appear at
        // level 3 must begin with a progress of 1.
        foreach (var kind in kinds) Tasks.Count(call, new(kind));
        call.Set(call.Character, "level", 3);
        Tasks.Update(call);
        // The category stands in both tuples only so that a failure names the task.
        Assert.All(call.Character["daily_activities"].Objects().Where(task => task.Text("lifetime") == "daily" && kinds.Contains(task.Text("category"))),
            task => Assert.Equal((task.Text("category"), 1), (task.Text("category"), task.Int("progress"))));
    }

    [Fact]
    public async Task NobodyCanTellTheServerThatAnAchievementIsDone()
    {
        await _server.GetAsync("daily_activity/refresh");
        // Both belong to one_time tasks, and asking for progress on them by request must be
        // refused.
        foreach (var category in new[] { "captain_level_up", "account_registration" })
            Assert.Equal(400, (int)(await _server.PostRawAsync("daily_activity/progress_one_time", ("id", $"{Of(category, "one_time").Int("id")}"))).StatusCode);
    }

    [Fact]
    public async Task DevelopersAdvanceTasksAndEndTheDay()
    {
        await _server.GetAsync("daily_activity/refresh");
        var task = Of("daily_meta");
        await _server.GetAsync($"admin/give_da_progress?id={task.Int("id")}&amount=1");
        Assert.Equal(task.Int("progress") + 1, Of("daily_meta").Int("progress"));
        var today = string.Join(", ", Daily.Select(each => each.Text("description")));
        // The reset waits for 30 seconds. Until then the tasks stay as they are, and after 31
        // seconds the next refresh brings others.
        await _server.GetAsync("admin/reset_daily_activities?delay=30&all=False");
        Assert.Equal(today, string.Join(", ", Daily.Select(each => each.Text("description"))));
        _time.Advance(TimeSpan.FromSeconds(31));
        await _server.GetAsync("daily_activity/refresh");
        Assert.NotEqual(today, string.Join(", ", Daily.Select(each => each.Text("description"))));
        Assert.Equal(0, Of("daily_meta").Int("progress"));
    }

    [Fact]
    public async Task FreeEnergyIsThereOnceInItsHours()
    {
        await _server.GetAsync("daily_activity/refresh");
        Assert.Equal((200, 400), (await ClaimAsync(-1), await ClaimAsync(-1)));
        // It is three o'clock now, between the noon window and the evening; four hours later it is
        // seven, within the evening window.
        _time.Advance(TimeSpan.FromHours(2));
        Assert.Equal(400, await ClaimAsync(-1));
        // In between a film brings some, once.
        Assert.Equal(200, (int)(await _server.PostRawAsync("daily_activity/boost_quellons_with_ad")).StatusCode);
        Assert.Equal(400, (int)(await _server.PostRawAsync("daily_activity/boost_quellons_with_ad")).StatusCode);
        _time.Advance(TimeSpan.FromHours(4));
        Assert.Equal(200, await ClaimAsync(-1));
    }

    /// <summary>A morning, a noon and an evening, wherever the player lives.</summary>
    [Theory]
    [InlineData("Greenwich", 0, "7-9 12-14 18-21")]
    [InlineData("Los Angeles", -8, "7-9 12-14 18-21")]
    [InlineData("New York", -5, "7-9 12-14 19-22")]
    [InlineData("Mumbai", 5.5, "7-9 12-14 18-21")]
    [InlineData("Beijing", 8, "8-10 12-14 18-21")]
    [InlineData("Auckland, in summer", 13, "7-9 13-15 18-21")]
    public async Task FreeEnergyGoesByTheClockOfThePlayer(string place, double offset, string hours)
    {
        await using var server = await TestServer.StartAsync(new() { Time = _time, Random = new(1) });
        // The offset is sent in minutes: 5.5 hours become 330.
        var captain = (await server.GetAsync($"player?utc_offset={60 * offset}"))[0]!["player"]!["character"]!;
        var windows = captain["boost_windows"].Objects().Select(boost => boost["window"].Ints().ToList()).ToList();
        // Windows are in seconds of the UTC day and may not run past its end. Therefore some are
        // shifted: 18 to 21 in New York would be 23 to 26 UTC, so it becomes 19 to 22, which is 0
        // to 3.
        Assert.All(windows, window => Assert.InRange(window[1], window[0], 24 * 3600));
        // Turns the windows back into local hours: one that begins at 15 UTC gives (15 - 8 + 24) %
        // 24 = 7 in Los Angeles. They are sorted afterwards, because the order within a UTC day
        // differs from the local one.
        Assert.Equal($"{place}: {hours}", $"{place}: {string.Join(" ", windows.Select(window => (window[0] / 3600.0 + offset + 24) % 24).Zip(windows, (begin, window) => (Begin: begin, End: begin + (window[1] - window[0]) / 3600.0)).OrderBy(window => window.Begin).Select(window => $"{window.Begin}-{window.End}"))}");
    }

    /// <summary>Setting the clock of the computer brings no more than staying at home, and no journey costs any.</summary>
    [Fact]
    public async Task WhoeverTravelsHasFreeEnergyThreeTimesADay()
    {
        var (random, claims) = (new Random(5), new Dictionary<DateTime, int>());
        // From 13:00 this leads to half past midnight, so the 168 hourly steps cover seven whole
        // UTC days.
        _time.Advance(TimeSpan.FromHours(11.5));
        for (var hour = 0; hour < 7 * 24; hour++, _time.Advance(TimeSpan.FromHours(1)))
        {
            // Jumps at random between 12 hours behind and 14 hours ahead of UTC, in half hours.
            await _server.GetAsync($"player?utc_offset={30 * random.Next(-24, 29)}");
            if (await ClaimAsync(-1) == 200) claims[_time.GetUtcNow().Date] = claims.GetValueOrDefault(_time.GetUtcNow().Date) + 1;
        }
        // A day without a claim would have no entry, so seven threes also prove that no day was
        // missed.
        Assert.Equal(Enumerable.Repeat(3, 7), claims.Values);
    }

    [Fact]
    public async Task AMonthlyCardPaysOnceADayUntilItIsOver()
    {
        var prisms = Read(player => player.Account["premium_purchasable"]!).GetValue<int>();
        var days = 0;
        _server.Game.Edit(player => player.Hidden["monthly_cards"] = new JsonObject { ["monthly_card_daily_collect"] = 16 });
        for (var day = 0; day < 10; day++)
        {
            var first = await _server.GetRawAsync("commerce/claim_monthly_card?type=MONTHLYCARD");
            if (first.IsSuccessStatusCode) days++;
            // A second claim on the same day must fail, whether the first one paid or not.
            Assert.False((await _server.GetRawAsync("commerce/claim_monthly_card?type=MONTHLYCARD")).IsSuccessStatusCode);
            _time.Advance(TimeSpan.FromDays(1));
        }
        Assert.Equal(5, days);
        // Five paid days at 50 each make 250, although ten days were tried.
        Assert.Equal(prisms + 50 * days, Read(player => player.Account["premium_purchasable"]!).GetValue<int>());
        await _server.GetAsync("player");
        Assert.DoesNotContain(Read(player => player.Account["entitlements"]!)["claimed"].Objects(), right => right.Text("symbol") == "monthly_card_daily_collect");
    }

    [Fact]
    public async Task ANewCaptainGetsTasksAtTheThirdLevel()
    {
        await using var server = await TestServer.StartAsync(new() { Time = _time, Random = new(1) });
        // Sets the level of the same player and counts the tasks after a refresh, so the order of
        // the calls below matters: the level has to rise.
        async Task<int> Count(int level)
        {
            server.Game.Edit(player => player.Character["level"] = level);
            await server.GetAsync("daily_activity/refresh");
            var count = 0;
            server.Game.Edit(player => count = player.Character["daily_activities"].Objects().Count(task => task.Text("lifetime") == "daily" && task.Int("min_level") == 3));
            return count;
        }
        // The first one says when the others come.
        Assert.Equal((1, 7, 7), (await Count(1), await Count(3), await Count(4)));
    }

    /// <summary>What the game asks for later than the captain began is begun already.</summary>
    [Fact]
    public async Task AGreaterGoalCountsWhatWasDoneForALesser()
    {
        await _server.GetAsync("daily_activity/refresh");
        JsonObject[] Goals() => [.. Character["daily_activities"].Objects().Where(task => task.Text("category") == "conflict" && task.Text("lifetime") == "one_time").OrderBy(task => task.Int("goal"))];
        // Both are copies from before the removal, and lesser keeps its progress for the
        // comparison. The goals are sorted, so the last one is the greatest.
        var (lesser, greater) = (Goals()[^2], Goals()[^1]);
        // With the greatest goal gone, the next refresh has to add it anew, as if the game had
        // only now begun to ask for it.
        _server.Game.Edit(player => player.Character["daily_activities"]!.AsArray().Remove(player.Character["daily_activities"].WithId(greater.Int("id"))));
        await _server.GetAsync("daily_activity/refresh");
        // Otherwise two zeros would agree and prove nothing.
        Assert.True(lesser.Int("progress") > 0);
        Assert.Equal(lesser.Int("progress"), Goals()[^1].Int("progress"));
    }
}
