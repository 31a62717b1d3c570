/*
 * Runs the game server behind TestServer and checks it from outside: statuses, JSON replies, log
 * lines and the files it leaves. Each test starts at least one server of its own, so the tests
 * share no state. Where time matters the test passes a ManualTime and advances it, and where
 * saving matters it passes a temporary DataFolder, which a finally block deletes once the servers
 * in it are disposed. Tests of a restart dispose one server, then start another with the same
 * options and often the same token. What no request can bring about is set or read directly
 * through server.Game.Edit.
 */
using System.Diagnostics;
using System.Net;
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

public class GameServerTests
{
    /// <summary>
    /// The guest's token goes into the query because server.Http sends none by itself, while the
    /// helpers such as GetAsync sign in with the server's own.
    /// </summary>
    [Fact]
    public async Task A_guest_signs_in_and_gets_a_whole_player()
    {
        await using var server = await TestServer.StartAsync();
        var guest = await server.PostAsync("api/user", ("dummy", ""));
        var reply = await server.Http.GetStringAsync($"player?lang=EN&utc_offset=-300&client_api=33&access_token={guest["access_token"]}");

        // The whole state comes as a single record with the action "update"; more than one record
        // would fail here.
        var record = Assert.Single(JsonNode.Parse(reply)!.AsArray())!;
        Assert.Equal("update", (string)record["action"]!);
        var character = record["player"]!["character"]!;
        Assert.NotEqual(0, (int)character["id"]!);
        Assert.Equal(8, character["crew"]!.AsArray().Count);
        Assert.Equal("ostra_station", (string)character["location"]!["place"]!);
        // Ids of crew, items and ships are pooled before they are compared, so a crew member and a
        // ship with the same id fail just as two ships would.
        var ids = new[] { "crew", "items", "ships" }.SelectMany(list => character[list]!.AsArray()).Select(r => (int)r!["id"]!).ToList();
        Assert.Equal(ids.Count, ids.Distinct().Count());
        Assert.DoesNotContain("$", reply);
    }

    /// <summary>
    /// Two guests are made besides the captain of the test server itself. One of them asks for both
    /// deletions, so the test tells apart whose token it is and whose kelmid is named.
    /// </summary>
    [Fact]
    public async Task Only_the_captain_who_was_asked_about_is_deleted()
    {
        await using var server = await TestServer.StartAsync();
        var other = await server.PostAsync("basic/auth/token", ("grant_type", "guest"));
        var gone = await server.PostAsync("basic/auth/token", ("grant_type", "guest"));
        long Kelmid(JsonNode reply) => (long)reply[0]!["player"]!["kelmid"]!;
        // Returns the raw response, so that a refused token can be checked by its status; Read
        // builds on it when a body is expected.
        async Task<HttpResponseMessage> See(JsonNode tokens) => await server.Http.GetAsync($"player?client_api=33&access_token={tokens["access_token"]}");
        async Task<JsonNode> Read(JsonNode tokens) => JsonNode.Parse(await (await See(tokens)).Content.ReadAsStringAsync())!;
        async Task<HttpStatusCode> Delete(long kelmid)
        {
            using var request = server.Post("player/delete", ("kelmid", $"{kelmid}"));
            // The request carries an Authorization header already. It is removed first, because
            // adding would otherwise append to it instead of replacing the token with the guest's.
            request.Headers.Remove("Authorization");
            request.Headers.TryAddWithoutValidation("Authorization", $"Bearer {gone["access_token"]}");
            return (await server.Http.SendAsync(request)).StatusCode;
        }

        // Both kelmids are read before anything is deleted, since the token of the deleted captain
        // opens nothing afterwards.
        var (kept, lost) = (Kelmid(await Read(other)), Kelmid(await Read(gone)));
        // The refusal has to be tried first: after the deletion the same request would fail for
        // its token and say nothing about whose kelmid it names.
        Assert.Equal(HttpStatusCode.BadRequest, await Delete(kept));
        Assert.Equal(HttpStatusCode.OK, await Delete(lost));
        Assert.Equal(HttpStatusCode.Unauthorized, (await See(gone)).StatusCode);
        // The refresh token has to end together with the access token, or it would fetch new
        // tokens for a captain who is gone.
        Assert.Equal(HttpStatusCode.Unauthorized, (await server.PostRawAsync("basic/auth/token", ("grant_type", "refresh_token"), ("refresh_token", (string)gone["refresh_token"]!))).StatusCode);
        Assert.Equal(kept, Kelmid(await Read(other)));
        // The next one is neither of them.
        Assert.DoesNotContain(Kelmid(await Read(await server.PostAsync("basic/auth/token", ("grant_type", "guest")))), new[] { kept, lost });
    }

    /// <summary>
    /// Saving leaves more than one file, as the previous save is kept too, so a deletion has to
    /// reach the older copy as well.
    /// </summary>
    [Fact]
    public async Task Nothing_is_kept_of_a_captain_who_was_deleted()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            await using (var server = await TestServer.StartAsync(new GameServerOptions { DataFolder = folder.FullName }))
            {
                // Two changes make sure that an older save with a name in it exists. Both names
                // contain "Ada", so one search finds either of them.
                await server.PostAsync("character/update_name", ("n", "Ada"));
                await server.PostAsync("character/update_name", ("n", "Ada L"));
                // The kelmid is fetched by a request of its own while the form is being put
                // together, which still happens before the deletion is sent.
                await server.PostAsync("player/delete", ("kelmid", $"{(await server.GetAsync("player"))[0]!["player"]!["kelmid"]}"));
            }
            // The server is disposed by now, so nothing is written any more. The pattern also
            // matches names that go on after players.json, such as a backup.
            Assert.DoesNotContain(folder.GetFiles("players.json*"), file => File.ReadAllText(file.FullName).Contains("Ada"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    [Fact]
    public async Task The_message_of_the_day_changes_once_a_day()
    {
        var time = new ManualTime(new(2031, 3, 1, 19, 0, 0, TimeSpan.Zero));
        await using var server = await TestServer.StartAsync(new() { Time = time });
        var told = new List<string>();
        // Asks at 19:00, 22:00, 01:00 and 04:00 UTC, as three hours pass after each question.
        // Midnight falls between the second and the third.
        for (var evening = 0; evening < 4; evening++, time.Advance(TimeSpan.FromHours(3))) told.Add((string)(await server.GetAsync("player"))[0]!["player"]!["motd"]!["title"]!);
        // The first two titles must be equal and so must the last two. The count of 2 adds that
        // the two days differ; one title forever would pass without it.
        Assert.Equal((told[0], told[2], 2), (told[1], told[3], told.Distinct().Count()));
    }

    /// <summary>
    /// Covers the exchange in three steps: the new access token works, the new refresh token isn't
    /// accepted in its place, and the old refresh token can't be exchanged again.
    /// </summary>
    [Fact]
    public async Task A_refresh_token_gives_new_tokens_once_and_opens_nothing_else()
    {
        await using var server = await TestServer.StartAsync();
        var guest = await server.PostAsync("api/user", ("dummy", ""));
        var refresh = ("refresh_token", (string)guest["refresh_token"]!);

        var renewed = await server.PostAsync("oauth2/token", ("grant_type", "refresh_token"), refresh);
        Assert.Equal(HttpStatusCode.OK, (await server.Http.GetAsync($"player?access_token={renewed["access_token"]}")).StatusCode);
        // Both kinds of token come in the same reply, so the server has to tell them apart itself
        // when one is presented.
        Assert.Equal(HttpStatusCode.Unauthorized, (await server.Http.GetAsync($"player?access_token={renewed["refresh_token"]}")).StatusCode);
        Assert.Equal(HttpStatusCode.Unauthorized, (await server.PostRawAsync("oauth2/token", ("grant_type", "refresh_token"), refresh)).StatusCode);
    }

    /// <summary>
    /// All cases are sent as GET. That is why character/update_name, which other tests reach by
    /// POST, is answered like a path that doesn't exist.
    /// </summary>
    [Theory]
    [InlineData("no/such/path", 404, "No such request")]
    [InlineData("character/update_name", 404, "No such request")]
    [InlineData("player?colour=red", 400, "Unknown parameter: colour")]
    [InlineData("character/refresh_faction", 400, "Missing parameter: faction_id")]
    [InlineData("character/refresh_faction?faction_id=x", 400, "faction_id isn't a whole number")]
    [InlineData("player/inspect/77", 404, "There is no such captain")]
    public async Task A_wrong_request_gets_a_status_a_message_and_one_log_line(string path, int status, string message)
    {
        await using var server = await TestServer.StartAsync();
        var response = await server.GetRawAsync(path);

        Assert.Equal(status, (int)response.StatusCode);
        Assert.Equal(message, (string)JsonNode.Parse(await response.Content.ReadAsStringAsync())!["message"]!);
        // The log has the path without its query: "player?colour=red" gives "400 GET /player:
        // Unknown parameter: colour". Assert.Single also demands that starting the server logged
        // nothing.
        Assert.Equal($"{status} GET /{path.Split('?')[0]}: {message}", Assert.Single(server.Log));
    }

    /// <summary>
    /// There are two ways to name an entry twice: the same key repeated, and two spellings of one
    /// index.
    /// </summary>
    [Fact]
    public async Task A_list_in_which_something_stands_twice_is_refused()
    {
        await using var server = await TestServer.StartAsync();
        var response = await server.PostRawAsync("item/replicate", ("id", "3010"), ("fuels[]", "1"), ("fuels[]", "2"));
        Assert.Equal(HttpStatusCode.BadRequest, response.StatusCode);
        // "7" and "07" differ as text but are the same number, so comparing the keys as strings
        // wouldn't notice the repetition.
        response = await server.PostRawAsync("item/replicate", ("id", "3010"), ("fuels[7]", "1"), ("fuels[07]", "2"));
        Assert.Equal(HttpStatusCode.BadRequest, response.StatusCode);
    }

    /// <summary>
    /// server.Http is used where no token shall be sent, and GetRawAsync where the server's own
    /// token is.
    /// </summary>
    [Fact]
    public async Task Without_a_valid_token_there_is_only_the_configuration()
    {
        var time = new ManualTime(DateTimeOffset.UtcNow);
        await using var server = await TestServer.StartAsync(new GameServerOptions { Time = time });
        Assert.Equal(HttpStatusCode.OK, (await server.Http.GetAsync("config?platform=Linux")).StatusCode);
        Assert.Equal(HttpStatusCode.Unauthorized, (await server.Http.GetAsync("player")).StatusCode);
        // The token is valid but stands in the query of a POST, where it isn't accepted; a GET of
        // player may carry it there.
        Assert.Equal(HttpStatusCode.Unauthorized, (await server.Http.PostAsync($"player/set_age?access_token={server.Token}", null)).StatusCode);

        // The token is shown to work just before the clock moves, so the refusal after 15 days can
        // only come from its age.
        Assert.Equal(HttpStatusCode.OK, (await server.GetRawAsync("player")).StatusCode);
        time.Advance(TimeSpan.FromDays(15));
        Assert.Equal(HttpStatusCode.Unauthorized, (await server.GetRawAsync("player")).StatusCode);
        // The token stood in the address of a refused request above, and refused requests are
        // logged, so the log is searched for it.
        Assert.DoesNotContain(server.Log, line => line.Contains(server.Token));
    }

    /// <summary>
    /// The reply to a change holds only the changed part, and the change is read again from the
    /// save by a second server.
    /// </summary>
    [Fact]
    public async Task A_change_is_answered_alone_and_survives_a_restart()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var options = new GameServerOptions { DataFolder = folder.FullName };
            string token;
            await using (var server = await TestServer.StartAsync(options))
            {
                token = server.Token;
                // A name of nothing but spaces counts as blank. The refusal comes as an
                // "ephemeral" record and not as a changed character.
                var refused = await server.PostAsync("character/update_name", ("n", "  "));
                Assert.Equal("""[{"action":"ephemeral","details":"blank"}]""", refused.ToJsonString());

                // The ampersand separates fields in a form and the ë isn't ASCII, so the name
                // checks the encoding on the way in, in the file and on the way back.
                var reply = await server.PostAsync("character/update_name", ("n", "Ada & Zoë"));
                var character = Assert.Single(reply.AsArray())!["character"]!.AsObject();
                Assert.Equal(["id", "display_name", "using_default_name"], character.Select(m => m.Key));
                // Five thousand million is above 2,147,483,647, the highest int, so an amount kept
                // in 32 bits anywhere on the way would be noticed.
                server.Game.Edit(player => player.Account["money"] = 5_000_000_000);
            }
            // The block above has disposed the server, so the save is complete. The token must not
            // be readable in it, although the next server still has to recognise it.
            Assert.DoesNotContain(token, File.ReadAllText(Path.Combine(folder.FullName, "players.json")));

            await using var again = await TestServer.StartAsync(options, token);
            var player = (await again.GetAsync("player"))[0]!["player"]!;
            Assert.Equal("Ada & Zoë", (string)player["character"]!["display_name"]!);
            Assert.Equal(5_000_000_000, (long)player["money"]!);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// The counterpart of the restart above: there an old token still opens the player after a
    /// restart, here signing out must have been saved too, so that it doesn't.
    /// </summary>
    [Fact]
    public async Task Signing_out_lasts()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var options = new GameServerOptions { DataFolder = folder.FullName };
            string token;
            await using (var server = await TestServer.StartAsync(options))
            {
                token = server.Token;
                await server.PostAsync("character/update_name", ("n", "Ada"));
                await server.GetAsync("users/logout");
            }
            await using var again = await TestServer.StartAsync(options, token);
            Assert.Equal(HttpStatusCode.Unauthorized, (await again.GetRawAsync("player")).StatusCode);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>A setting or record that stands in world/veteran alone hides its feature from everybody who plays from the beginning.</summary>
    [Fact]
    public async Task A_new_captain_lacks_nothing_but_what_comes_on_the_way()
    {
        // Keys that a veteran's state may have and a beginner's may lack. A new key has to be in a
        // beginner's state or in one of these two lists, or the test fails.
        string[] onTheWay =
        [
            "fleet", "squad", "starbase", "starbase_rooms", "starbase_buffs", "starbase_buffs_cap_hash", "next_starbase_donation_reset", "next_fleet_activity_reset", "locationInfo",
            "crew_collection_buffs", "captains_bridge_buffs", "all_buffs", "crew_shares", "galaxy_crew_cooldowns", "active_conflict", "stimpack", "zarvo", "seasons",
            "continuum_progress", "continuum_containers", "objective_event_root", "adaptive_offer",
        ];
        // Lessons that were heard, an age that was told, the vault when somebody sleeps there, and what only a developer sets.
        string[] asked = ["u_13", "tutorials", "stored_immortals", "fake_pvp_reward_month"];

        await using var server = await TestServer.StartAsync();
        await server.GetAsync("player?lang=en");
        // The beginner's keys are taken before NewVeteran is called, because Keys reads whatever
        // player the game holds at that moment.
        var own = Keys();
        server.Game.NewVeteran();
        // Except leaves the veteran's keys that are found neither with the beginner nor in the
        // lists. The check after it goes the other way: each entry of onTheWay must occur at some
        // level, so outdated entries are noticed.
        Assert.Empty(Keys().Except([.. own, .. onTheWay, .. asked]));

        // Some of it stays for a while only.
        Assert.Empty(onTheWay.Except(Enumerable.Range(2, RisenCaptains.Highest - 1).Append(RisenCaptains.InTheMidst).SelectMany(level => KeysOf(RisenCaptains.At(level).State))));

        List<string> Keys()
        {
            // Edit hands the player to a callback and gives nothing back here, so the result
            // leaves through a captured variable.
            List<string> keys = [];
            server.Game.Edit(player => keys = KeysOf(player));
            return keys;
        }

        // Gathers the names from the account, the character, the environment and the other
        // records. A key whose value is null counts as missing, so a feature can't hide behind an
        // empty entry.
        static List<string> KeysOf(PlayerState player) => [.. new[] { player.Account, player.Character, player.Account["environment"]!.AsObject() }
            .SelectMany(record => record.Where(value => value.Value is not null).Select(value => value.Key)), .. player.Others.Select(record => record.GetPropertyName())];
    }

    /// <summary>
    /// Three rounds of thirty days pass, each with a new server on the same folder. The access
    /// tokens are too old by then, so the refresh token has to carry the player over.
    /// </summary>
    [Fact]
    public async Task A_veteran_signs_in_as_a_guest_does_and_stays_over_months_and_restarts()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var time = new ManualTime(DateTimeOffset.UtcNow);
            // The clock is part of the shared options, so time that passes between two servers is
            // seen by the next one.
            var options = new GameServerOptions { DataFolder = folder.FullName, Time = time, NewPlayersAreVeterans = true };
            (string, string) refresh;
            await using (var server = await TestServer.StartAsync(options))
                refresh = ("refresh_token", (string)(await server.PostAsync("basic/auth/token", ("grant_type", "guest")))["refresh_token"]!);

            for (var month = 0; month < 3; month++)
            {
                time.Advance(TimeSpan.FromDays(30));
                await using var again = await TestServer.StartAsync(options, "none");
                // The same refresh token is sent in each round. Here, unlike at oauth2/token, the
                // exchange must not use it up.
                var token = (await again.PostAsync("basic/auth/token", ("grant_type", "refresh_token"), refresh))["access_token"];
                var reply = JsonNode.Parse(await again.Http.GetStringAsync($"player?access_token={token}"))!;
                Assert.InRange((int)reply[0]!["player"]!["character"]!["level"]!, 20, 99);
            }
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// A server that can't open its save has to play on without it and must not replace it.
    /// </summary>
    [Fact]
    public async Task A_save_that_cannot_be_opened_is_left_alone()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var path = Path.Combine(folder.FullName, "players.json");
            File.WriteAllText(path, "mine");
            // FileShare.None keeps the file closed to the server. The server is declared inside
            // this block and so disposed before the lock ends, which denies it the file even while
            // it shuts down.
            using (new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            {
                await using var server = await TestServer.StartAsync(new GameServerOptions { DataFolder = folder.FullName });
                await server.PostAsync("character/update_name", ("n", "Ada"));
                // One line in the log has to do for the whole session: the change of name, which
                // can't be saved either, adds no second one.
                Assert.StartsWith("This game won't be kept", Assert.Single(server.Log));
            }
            Assert.Equal("mine", File.ReadAllText(path));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>As a page in the player's browser would ask.</summary>
    [Theory]
    [InlineData("Origin", "https://example.com")]
    [InlineData("Origin", "null")]
    [InlineData("Host", "example.com")]
    public async Task Web_pages_are_refused(string header, string value)
    {
        await using var server = await TestServer.StartAsync();
        // The request is one that otherwise gives a guest his tokens without signing in, so the
        // refusal can only be due to the header. Browsers send the word "null" as Origin for pages
        // without one of their own.
        using var request = new HttpRequestMessage(HttpMethod.Post, "api/user") { Headers = { { header, value } } };
        Assert.Equal(HttpStatusCode.Forbidden, (await server.Http.SendAsync(request)).StatusCode);
    }

    [Fact]
    public async Task A_form_that_cannot_be_read_is_the_clients_mistake()
    {
        await using var server = await TestServer.StartAsync();
        // The header promises parts separated by the boundary "a", but the body is just "x", so
        // reading the form fails before any field is looked at.
        using var form = new StringContent("x") { Headers = { ContentType = new("multipart/form-data") { Parameters = { new("boundary", "a") } } } };
        Assert.Equal(HttpStatusCode.BadRequest, (await server.Http.PostAsync("api/user", form)).StatusCode);
        Assert.Equal("400 POST /api/user: The form can't be read", Assert.Single(server.Log));
    }

    /// <summary>
    /// Both servers run on one folder at the same time. The first holds the save; the second works
    /// as usual, but its changes must not get into the file.
    /// </summary>
    [Fact]
    public async Task A_second_server_plays_without_saving()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var options = new GameServerOptions { DataFolder = folder.FullName };
            await using (var first = await TestServer.StartAsync(options))
            {
                // Declared inside the block of the first server, so it is disposed while that one
                // still holds the folder and has no moment in which to save.
                await using var second = await TestServer.StartAsync(options);
                await first.PostAsync("character/update_name", ("n", "Ada"));
                await second.PostAsync("character/update_name", ("n", "Zoë"));
                Assert.StartsWith("This game won't be kept", Assert.Single(second.Log));
            }
            await using var again = await TestServer.StartAsync(options);
            again.Game.Edit(player => Assert.NotEqual("Zoë", (string)player.Character["display_name"]!));
            Assert.Contains("Ada", File.ReadAllText(Path.Combine(folder.FullName, "players.json")));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// The cases are a text that breaks off, an empty file, valid JSON of the wrong kind, an object
    /// without players, and with null no file at all.
    /// </summary>
    [Theory]
    [InlineData("""{"players":{"1001":""")]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("{}")]
    [InlineData(null)]
    public async Task A_damaged_save_costs_one_change_at_most(string? damaged)
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var (path, options) = (Path.Combine(folder.FullName, "players.json"), new GameServerOptions { DataFolder = folder.FullName });
            string token;
            await using (var server = await TestServer.StartAsync(options))
            {
                token = server.Token;
                await server.PostAsync("character/update_name", ("n", "Ada"));
            }
            // The file before the last change is kept as well.
            await using (var server = await TestServer.StartAsync(options, token))
                await server.PostAsync("character/update_name", ("n", "Zoë"));
            // By now the save says "Zoë" and the copy before it "Ada", so finding "Ada" below
            // proves that the copy was used.
            if (damaged is null)
                File.Delete(path);
            else
                File.WriteAllText(path, damaged);

            // The first start falls back on the copy. The second shows that this left a save in
            // order, which opens with the same name and without another line in the log.
            for (var i = 0; i < 2; i++)
            {
                await using var again = await TestServer.StartAsync(options, token);
                Assert.Equal("Ada", (string)(await again.GetAsync("player"))[0]!["player"]!["character"]!["display_name"]!);
                // A line is expected only at the first start and only if there was something
                // unreadable. A missing file is made good without one.
                Assert.Equal(i == 0 && damaged is not null, again.Log.Count == 1);
            }
            // What couldn't be read is put aside under another name and not thrown away. With a
            // missing file there is nothing to put aside.
            Assert.Equal(damaged is not null, File.Exists(path + ".unreadable"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// The player's not_kept goes through its values here: null while saving works, "disk" while
    /// writing fails, null again, and "folder" for a server whose folder is in use.
    /// </summary>
    [Fact]
    public async Task Players_are_told_for_how_long_nothing_is_saved()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            await using var server = await TestServer.StartAsync(new GameServerOptions { DataFolder = folder.FullName });
            async Task<string?> ToldAsync() => (string?)(await server.GetAsync("player"))[0]!["player"]!["not_kept"];
            async Task WaitForAsync(string? told)
            {
                // Saving happens beside the requests, so the state is asked for until it fits,
                // with a Beat of the game after each miss. After ten seconds the test fails
                // instead of hanging.
                for (var watch = Stopwatch.StartNew(); await ToldAsync() != told; server.Game.Beat())
                    Assert.True(watch.Elapsed < TimeSpan.FromSeconds(10));
            }

            Assert.Null(await ToldAsync());
            // Nothing can be written to a file whose name a folder has. The file is there only while it is being written.
            var obstacle = new DirectoryInfo(Path.Combine(folder.FullName, "players.json.next"));
            // The server may be writing its file of that name just now, and then the folder can't
            // be created, so it is tried again. Refresh is needed because DirectoryInfo remembers
            // what Exists said.
            for (var watch = Stopwatch.StartNew(); !obstacle.Exists; obstacle.Refresh())
            {
                Assert.True(watch.Elapsed < TimeSpan.FromSeconds(10));
                try
                {
                    obstacle.Create();
                }
                catch (IOException) { }
            }
            await server.PostAsync("character/update_name", ("n", "Ada"));
            await WaitForAsync("disk");
            obstacle.Delete();
            // Nobody needs to do anything for it.
            await WaitForAsync(null);
            // The name was changed while nothing could be written and no change was sent since, so
            // the game itself has tried again.
            Assert.Contains("Ada", File.ReadAllText(Path.Combine(folder.FullName, "players.json")));

            // The first server is still running here, which is what makes the folder unavailable
            // to this one.
            await using var second = await TestServer.StartAsync(new GameServerOptions { DataFolder = folder.FullName });
            Assert.Equal("folder", (string?)(await second.GetAsync("player"))[0]!["player"]!["not_kept"]);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    [Fact]
    public async Task Midnight_fills_the_tickets()
    {
        // Two hours before midnight UTC, which gives the 7200 seconds that the timer has to show.
        var time = new ManualTime(new DateTimeOffset(2031, 3, 1, 22, 0, 0, TimeSpan.Zero));
        await using var server = await TestServer.StartAsync(new GameServerOptions { Time = time });
        // The tickets are emptied so that refilling them can be seen.
        server.Game.Edit(player => player.Character["cadet_tickets"]!["current"] = 0);
        var timer = await server.GetAsync("player/game_timer/global_daily_reset");
        Assert.Equal(7200, (int)timer[0]!["global_timer"]!["secsTillFire"]!);

        // Before midnight there is nothing to refresh and the reply is an empty list, although no
        // tickets are left.
        Assert.Empty((await server.PostAsync("character/update_all_daily_refresh")).AsArray());
        // This ends exactly at 00:00:00, so the first instant of a day must already count as the
        // new one. The next reset is then a full 86400 seconds away.
        time.Advance(TimeSpan.FromHours(2));
        var refreshed = await server.PostAsync("character/update_all_daily_refresh");
        var tickets = refreshed[0]!["character"]!["cadet_tickets"]!;
        Assert.Equal((3, 86400), ((int)tickets["current"]!, (int)tickets["reset_in"]!));
        // Clients plan the announcements of the day's free energy when they hear of its hours.
        Assert.NotEmpty(refreshed[0]!["character"]!["boost_windows"]!.AsArray());
    }

    /// <summary>
    /// Faults are looked up by path and can be changed while the server runs, so each reply below
    /// follows the entry set just before it.
    /// </summary>
    [Fact]
    public async Task Switches_make_replies_slow_or_faulty()
    {
        await using var server = await TestServer.StartAsync();
        var switches = server.Game.Switches;

        switches.Faults["player"] = Fault.Error(503);
        var failed = await server.GetRawAsync("player");
        Assert.Equal(503, (int)failed.StatusCode);
        Assert.NotNull(JsonNode.Parse(await failed.Content.ReadAsStringAsync())!["message"]);

        switches.Faults["player"] = Fault.NotJson;
        Assert.StartsWith("<", await (await server.GetRawAsync("player")).Content.ReadAsStringAsync());

        switches.Faults["player"] = Fault.Dropped;
        // No answer comes at all, so the client throws instead of returning a response with a
        // status.
        await Assert.ThrowsAsync<HttpRequestException>(() => server.GetRawAsync("player"));

        // The fault has to go first, as the slow reply is meant to be a good one.
        switches.Faults.Clear();
        switches.Delay = TimeSpan.FromMilliseconds(200);
        var watch = Stopwatch.StartNew();
        Assert.Equal(HttpStatusCode.OK, (await server.GetRawAsync("player")).StatusCode);
        // The delay is 200 ms; the 10 ms less allow for timers that are not exact.
        Assert.True(watch.ElapsedMilliseconds >= 190);
    }

    /// <summary>
    /// The client first asks for the version and then puts it into the address of each bundle, so a
    /// changed manifest leads it to new addresses.
    /// </summary>
    [Fact]
    public async Task Content_is_served_under_versioned_addresses()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            File.WriteAllText(Path.Combine(folder.FullName, "asset_bundles"), "manifest 1");
            File.WriteAllBytes(Path.Combine(folder.FullName, "s_battle.hd"), [1, 2, 3]);
            await using var server = await TestServer.StartAsync(new GameServerOptions { ContentFolder = folder.FullName });

            var version = await server.Http.GetStringAsync("assets/_1.2.0.txt");
            // The address has two slashes in a row, and the server has to find the file all the
            // same.
            Assert.Equal([1, 2, 3], await server.Http.GetByteArrayAsync($"assets/bundles//default/1.2.0/{version}/s_battle.hd"));
            Assert.Equal(HttpStatusCode.NotFound, (await server.Http.GetAsync($"assets/bundles//default/1.2.0/{version}/none")).StatusCode);
            Assert.Equal("", await server.Http.GetStringAsync("assets/_asset_server_url.txt"));
            // No version is lower than 0.0, so no client is turned away as too old.
            Assert.Equal(new Version(0, 0), Version.Parse(await server.Http.GetStringAsync("assets/_minimum_version.txt")));

            // The manifest changes while the server runs, so its version can't be worked out once
            // at the start and kept.
            File.WriteAllText(Path.Combine(folder.FullName, "asset_bundles"), "manifest 2");
            Assert.NotEqual(version, await server.Http.GetStringAsync("assets/win64_1.2.0.txt"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
