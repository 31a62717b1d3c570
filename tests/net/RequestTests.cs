/*
 * Follows requests through NetMsg to the local server and back: what their callers hear and when,
 * what reaches the records, and how the requests look on the wire. Rename sends a request whose
 * callbacks write into _heard, and Heard runs the game until the network is quiet and returns what
 * was written. Faults and delays are set through Server.Switches before the sending. Where the
 * order of the replies or their exact text matters, a ManualServer takes the place of the local
 * one.
 */
using System.Text;
using LocalServer;
using Utility;

namespace Tests.Net;

/// <summary>Requests to the local server, and what their callers hear.</summary>
public class RequestTests : GameTest
{
    private readonly Captain _captain;
    private readonly List<string> _heard = [];

    public RequestTests()
    {
        // The type has to be registered first, so that the record called "character" is a Captain,
        // whose own list tells what was done to it.
        NetMsg.RegisterObjectType<Captain>();
        _captain = NetMsg.GetFirstAvailableInstance<Captain>("character");
    }

    /// <summary>
    /// Each callback notes the captain's name as it is at that moment, which shows whether the
    /// reply was already applied. With hearsErrors false no error callback is given, which NetMsg
    /// treats differently.
    /// </summary>
    private void Rename(string name, bool hearsErrors = true) => NetMsg.Post("character/update_name")
        .Param("n", name)
        .OnEarlySuccess(() => _heard.Add($"early {_captain.name}"))
        .OnSuccess(reply => _heard.Add($"success {_captain.name}"))
        .OnError(hearsErrors ? reply => _heard.Add($"error {reply.StatusCode} {reply.RequestTextAsDictionary?["message"]}") : null)
        .Send();

    /// <summary>
    /// Two more frames follow the last reply, so that its callbacks can run. The list is emptied,
    /// so a second call returns only what is new.
    /// </summary>
    private string Heard()
    {
        RunUntil(() => Http.InFlight.Count == 0);
        Frames(2);
        var heard = string.Join(", ", _heard);
        _heard.Clear();
        return heard;
    }

    [Fact]
    public void TheReplyIsInPlaceBeforeItsCallerHears()
    {
        Rename("Wren");
        // Sending calls nobody back at once; that happens only while the game runs.
        Assert.Empty(_heard);
        // The early callback still finds an empty name, while the later one finds the reply
        // applied.
        Assert.Equal("early , success Wren", Heard());
        Assert.Equal(["loaded Wren", "all loaded"], _captain.Heard);

        var reply = Run(NetMsg.Post("character/update_name").Param("n", " ").SendAsync(lockUI: false));
        Assert.Equal("blank", reply.GetObjectByKey("details"));
        NetMsg.Post("character/update_name", null, null, "n", "Ada");
        Heard();
        Assert.Equal("Ada", _captain.name);
    }

    [Fact]
    public void WhatChangesOnTheServerChangesTheSameObjects()
    {
        // Has to come before LoadPlayer, so that the reply fills this small class and the objects
        // in it can be compared.
        NetMsg.RegisterObjectType<Player>();
        LoadPlayer();
        var player = NetMsg.GetFirstAvailableInstance<Player>("player");
        var (captain, mate) = (player.character!, player.character!.crew![1]);
        // The character came inside the player, and can still be found by its own id.
        Assert.Same(captain, NetMsg.GetInstanceById<Captain>(captain.id));

        Server.Edit(state =>
        {
            // More than an int can hold, whose largest value is 2,147,483,647, so a balance cut to
            // 32 bits would show.
            state.Account["money"] = 5_000_000_000;
            state.Character["crew"]![1]!["level"] = 77;
        });
        LoadPlayer();
        Assert.Equal((5_000_000_000, 77), (player.money, mate.level));
        Assert.Same(captain, player.character);
        Assert.Same(mate, captain.crew![1]);
    }

    [Fact]
    public void AnErrorIsAppliedOnlyForACallerWhoHearsIt()
    {
        Server.Switches.Faults["character/update_name"] = Fault.Error(403, """{"action": "update", "character": {"id": 1, "display_name": "Nobody"}, "message": {"id": 1}}""");
        Rename("Wren", hearsErrors: false);
        // Nobody listened for the error, so the record in its body was left alone. The same body
        // is applied below, where a callback is given.
        Assert.Equal("", Heard());
        Assert.Equal("", _captain.name);
        Rename("Wren");
        Assert.StartsWith("error 403", Heard());
        Assert.Equal("Nobody", _captain.name);

        Server.Switches.Faults["character/update_name"] = Fault.Error(503);
        Rename("Wren");
        Assert.Equal("error 503 Switched to fail", Heard());
    }

    /// <summary>
    /// Bodies that come with status 200, and whether they count as errors. JSON that can be read
    /// but brings nothing, such as 12 or [], is a success, and so is a number where a list belongs.
    /// HTML, JSON that breaks off, an id that is no number and 10,000 nested brackets are errors.
    /// </summary>
    public static TheoryData<string, bool> Replies => new()
    {
        { "", false },
        { "null", false },
        { "[]", false },
        { "12", false },
        { "<html>Back soon</html>", true },
        { """[{"action": "update", "character": {"id": 1, "display_""", true },
        { """[{"action": "update", "character": {"id": 501001, "crew": 5, "display_name": {"a": [1]}}}]""", false },
        { """[{"action": "update", "character": {"id": "one"}}]""", true },
        { string.Concat(Enumerable.Repeat("[", 10_000)), true },
        { string.Concat(Enumerable.Repeat("""{"action":""", 10_000)), true },
    };

    [Theory]
    [MemberData(nameof(Replies))]
    public void WhateverTheServerSaysTheCallerHears(string body, bool isError)
    {
        Server.Switches.Faults["character/update_name"] = Fault.Error(200, body);
        Rename("Wren");
        // The early callback runs even when the body turns out to be unreadable, so it must not
        // rely on the reply's content.
        Assert.StartsWith(isError ? "early , error 200" : "early , success", Heard());
        var reply = Run(NetMsg.Post("character/update_name").Param("n", "Wren").SendAsync(lockUI: true));
        // The UI was locked for this request and must be free again, whichever way the reply went.
        Assert.Equal((isError, false), (reply.IsError(), UIMgr.Instance.IsAnyUILocked));

        Server.Switches.Faults.Clear();
        // A bad reply leaves nothing behind that would disturb the next one.
        Rename("Ada");
        Assert.EndsWith("success Ada", Heard());
    }

    [Fact]
    public void ADroppedConnectionIsAnErrorWithoutStatus()
    {
        Server.Switches.Faults["character/update_name"] = Fault.Dropped;
        Rename("Wren");
        // Without a reply there is neither a status nor a message, so the status is 0 and the text
        // ends with the space.
        Assert.Equal("error 0 ", Heard());
        var reply = Run(NetMsg.Post("character/update_name").Param("n", "Wren").SendAsync(lockUI: false));
        Assert.Equal((true, 0), (reply.IsError(), reply.StatusCode));
    }

    [Fact]
    public void TheGameWaitsForASlowServerWithoutGrowingOlder()
    {
        Server.Switches.Delay = TimeSpan.FromMilliseconds(300);
        var task = NetMsg.Get("character/refresh_all_factions").SendAsync(lockUI: true);
        Assert.True(UIMgr.Instance.IsAnyUILocked);
        var before = Clock.Time;
        Run(task);
        // The server takes 300 ms, but the game's clock moves on by three frames at most, so
        // waiting doesn't count as time played.
        Assert.InRange(Clock.Time - before, 0, 3 * FrameTime);
        Assert.False(UIMgr.Instance.IsAnyUILocked);
    }

    [Fact]
    public void AFailingListenerKeepsNoReplyFromTheGame()
    {
        NetMsg.Post("character/update_name").Param("n", "Wren")
            .OnEarlySuccess(() => throw new InvalidOperationException("early"))
            .OnSuccess(_ =>
            {
                // Notes the name before it throws, which proves that the exception of the early
                // callback stopped neither the reply nor this callback.
                _heard.Add(_captain.name);
                throw new InvalidOperationException("late");
            })
            .Send();
        Assert.Equal("Wren", Heard());
        Assert.Equal(["early", "late"], Logged.Select(entry => entry.Exception?.Message).OfType<string>());
    }

    [Fact]
    public void AfterAResetOldRepliesAreForgotten()
    {
        // Keeps both requests under way while NetMsg is reset.
        Server.Switches.Delay = TimeSpan.FromMilliseconds(100);
        Rename("Wren");
        var task = NetMsg.Post("character/update_name").Param("n", "Ada").SendAsync(lockUI: true);
        NetMsg.Reset();
        NetMsg.RegisterObjectType<Captain>();
        Assert.Equal("", Heard());
        // Whoever awaits a request is released by the reset with a cancelled task, and the lock on
        // the UI goes with it.
        Assert.True(task.IsCanceled);
        Assert.False(UIMgr.Instance.IsAnyUILocked);
        Assert.Equal("", NetMsg.GetFirstAvailableInstance<Captain>("character").name);
        Assert.Empty(_captain.Heard);

        Server.Switches.Delay = default;
        Rename("Moss");
        // Rename still prints the name of the captain from before the reset, which the new reply
        // doesn't reach, so only the beginning is compared.
        Assert.StartsWith("early , success", Heard());
    }

    [Theory]
    [InlineData("send 1, send 2, answer 2, answer 1", "2")]
    [InlineData("send 1, send 2, answer 1, answer 2", "1 2")]
    [InlineData("send 1, send 2, answer 2, send 3, answer 1, answer 3", "2 3")]
    [InlineData("send 1, send 2, answer 2, fail 1", "2 error")]
    public void ANumberedReplyIsDroppedOnceANewerOneHasCome(string steps, string expected)
    {
        // Takes the steps one by one. In the third case, 2 is heard, 3 is sent, 1 is dropped
        // because 2 is newer, and 3 is heard: "2 3". In the last case the error of 1 is heard
        // although 2 has come, so only successful replies are dropped.
        using var server = new ManualServer();
        var requests = new Dictionary<string, System.Net.HttpListenerContext>();
        foreach (var step in steps.Split(", "))
        {
            var (what, which) = (step.Split(' ')[0], step.Split(' ')[1]);
            if (what == "send")
            {
                NetMsg.SendAndGetLast("fleet/refresh", false, reply => _heard.Add($"{reply.GetObjectByKey("n")}"), _ => _heard.Add("error"));
                // Waits for each request before the next is sent, so the number in the step surely
                // belongs to the request that is stored under it.
                RunUntil(() => server.Arrived > 0);
                requests[which] = server.Next();
                continue;
            }
            // Counted before the answer goes out, since afterwards the request may already have
            // left the list.
            var left = Http.InFlight.Count - 1;
            // The status has to be set before Answer, which closes the response.
            if (what == "fail") requests[which].Response.StatusCode = 500;
            ManualServer.Answer(requests[which], $$"""{"action": "ephemeral", "n": {{which}}}""");
            RunUntil(() => Http.InFlight.Count == left);
            Frames(2);
        }
        Assert.Equal(expected, string.Join(" ", _heard));
    }

    /// <summary>Whoever waits for it goes on.</summary>
    [Fact]
    public void AnOvertakenAnswerAboutTheFleetChangesNothing()
    {
        using var server = new ManualServer();
        var asked = new[] { Ask(), Ask() };
        ManualServer.Answer(asked[1].Arrived, """{"action": "ephemeral", "n": 2}""");
        Assert.Equal("2", $"{Run(asked[1].Reply).GetObjectByKey("n")}");
        ManualServer.Answer(asked[0].Arrived, """{"action": "ephemeral", "n": 1}""");
        var old = Run(asked[0].Reply);
        // The overtaken request ends without an error, so its awaiter goes on, but its content is
        // withheld: "n" is null rather than 1.
        Assert.Equal((false, null), (old.IsError, old.GetObjectByKey("n")));

        (Task<NetMsg.Response> Reply, System.Net.HttpListenerContext Arrived) Ask()
        {
            var reply = FleetMessages.RefreshFleet().SendAsync(lockUI: false);
            RunUntil(() => server.Arrived > 0);
            return (reply, server.Next());
        }
    }

    [Fact]
    public void RequestsTravelAsTheServerReadsThem()
    {
        using var server = new ManualServer();
        // Switched on before the first request, because the log is compared from its first line.
        Config.SetDefault("LogPlay", "true");
        var token = CorvaneEngine.AccessToken.TokenInstance!.Token;

        // One request with each kind of parameter: letters to be escaped, a fraction, a flag,
        // null, which travels as an empty value, and an array, whose name is repeated with
        // brackets.
        NetMsg.Get("item/craft").Param("name", "Zoë & +1").Param("share", 0.5f).Param("on", true).Param("none", null)
            .ArrayParam("ids", [3, 5]).AddBinaryData("log", [1], "text/plain").Send();
        RunUntil(() => server.Arrived > 0);
        var get = server.Next();
        const string query = "/item/craft?name=Zo%c3%ab+%26+%2b1&share=0.5&on=true&none=&ids%5b%5d=3&ids%5b%5d=5&client_api=33";
        // The case is ignored because %c3 and %C3 mean the same. The token travels in the address
        // here, but in a header for the POST below.
        Assert.Equal($"{query}&access_token={token}", get.Request.RawUrl, ignoreCase: true);

        NetMsg.Post("offer/buy").Param("player_token", "secret").DictionaryParam("data", new Dictionary<string, string> { ["a"] = "x y" }).Send();
        RunUntil(() => server.Arrived > 0);
        var post = server.Next();
        Assert.Equal("player_token=secret&data%5Ba%5D=x%20y&client_api=33", new StreamReader(post.Request.InputStream).ReadToEnd());
        Assert.Equal("Bearer " + Convert.ToBase64String(Encoding.UTF8.GetBytes(token)), post.Request.Headers["Authorization"]);

        NetMsg.GetWithoutAuth("config", null, null);
        NetMsg.Post("log").Param("seconds", 9).AddBinaryData("log", "{}"u8.ToArray(), "application/json").Send();
        // Two requests are under way and may arrive in either order, so both are awaited and then
        // sorted by address, which puts /config before /log.
        RunUntil(() => server.Arrived > 1);
        var rest = new[] { server.Next(), server.Next() }.OrderBy(request => request.Request.RawUrl).ToArray();
        Assert.Equal("/config?client_api=33", rest[0].Request.RawUrl);
        var form = new StreamReader(rest[1].Request.InputStream).ReadToEnd();
        Assert.Matches("(?s)name=\"?seconds\"?.*9.*Content-Type: application/json.*name=\"?log\"?.*{}.*name=\"?client_api\"?", form);

        // A builder can be sent more than once: the second round would never see a request arrive
        // if sending used it up.
        var repeated = NetMsg.Get("faction/list");
        for (var i = 0; i < 2; i++)
        {
            repeated.Send();
            RunUntil(() => server.Arrived > 0);
            server.Next();
        }

        var log = File.ReadAllLines(Files.Data("play.log"));
        // The log has the GET without its access token, and the POST with its body right behind
        // the address and the value of player_token blank.
        Assert.Equal([server.Address.TrimEnd('/') + query, $"{server.Address}offer/buyplayer_token=&data%5Ba%5D=x%20y&client_api=33"], log[..2]);
        Assert.DoesNotContain(token, string.Concat(log));
    }

    [Fact]
    public void TheLoadProfileNamesRequestsWithoutTheirToken()
    {
        LoadProfile.isOn = true;
        // The switch is static, so it is turned off even when the request fails, or later tests
        // would be profiled as well.
        try { Run(LoginMessages.Player().SendAsync(false)); }
        finally { LoadProfile.isOn = false; }
        var line = Assert.Single(LoadProfile.instance.GetLog().Split('\n'), line => line.Contains("/player?"));
        Assert.DoesNotContain("access_token", line);
        // No value after a tab may begin with 0, so a column that was left at zero would fail
        // here.
        Assert.DoesNotContain("\t0", line);
    }

    [Fact]
    public void TheServerKnowsEveryParameter()
    {
        Assert.Equal(200, Run(LoginMessages.Config().SendAsync(false)).StatusCode);
        Assert.Equal(200, Run(LoginMessages.Player().SendAsync(false)).StatusCode);
        NetMsg.Builder[] requests =
        [
            LoginMessages.RefreshMotd(),
            LoginMessages.PlayerAcceptedLegalTerms(),
            LoginMessages.PlayerAcknowledgedAdsConsent(),
            LoginMessages.CompleteXRVTheGameLevel(2),
            LoginMessages.CheckPlayerExists(1001),
            LoginMessages.SetUserAge("30"),
            CharacterMessages.UpdateCrewAvatar("nobody"),
            CharacterMessages.RefreshFaction(4001),
            CharacterMessages.RefreshAllFactions(),
            CharacterMessages.SkipNPEContent(),
            CharacterMessages.SetLootPullSpeed(CharacterPreferences.LootPullSpeedOptions.x4),
            PreferenceMessages.ChangeLanguage("de"),
            GameTimerMessages.GetTimer("global_daily_reset"),
        ];
        // All are sent before any reply is awaited, and Heard below waits for them together.
        foreach (var request in requests) request.Send();
        LoginMessages.WipeLegalDisclosureStats();
        LoginMessages.WipeAdsConsentStats();
        CharacterMessages.UpdateAllDailyRefreshTimer();
        Heard();
        // The unknown crew member "nobody" is the one expected complaint. A parameter that the
        // server doesn't know would add another line to its log.
        Assert.Equal(["400 POST /character/update_crew_avatar: There is no such crew member"], ServerLog);
    }

    [Fact]
    public void WithoutAnAppStoreNoRatingIsSent()
    {
        Account.Instance.eligibleForRatePrompt = true;
        LoginMessages.UpdateRatingsEligibility(true, null, null);
        // The flag is cleared in the game itself although nothing was sent.
        Assert.False(Account.Instance.eligibleForRatePrompt);
        LoginMessages.WipeRelevantStats();
        Assert.Empty(Http.InFlight);
        // The two calls have left two such entries in the log, which is where the missing request
        // shows.
        Assert.Equal(2, Logged.Count(entry => entry.Message.StartsWith("Ensure that LoginMessages.Player")));
    }
}
