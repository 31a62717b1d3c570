/*
 * Exercises the mail, chat, calendar, announcement, stats, leaderboard, inventory and QA services
 * against a hand-fed requester. A test sets a JSON answer, calls a service, and compares the exact
 * request line noted in Sent with what the service hands back. The constructor signs in user 7,
 * which is why 7 stands in many of the addresses. Services that gather or repeat requests only
 * move on when Frames is called, so the order there is answer, call, frames, check. The nested
 * room and chat provider replace network calls with promises that are settled already, so that the
 * bookkeeping of their base classes can be tested alone.
 */
using Core.Coroutines;
using Core.Platform.SDK;
using Core.Platform.SDK.Announcements;
using Core.Platform.SDK.Auth;
using Core.Platform.SDK.Calendars;
using Core.Platform.SDK.Chat;
using Core.Platform.SDK.Inventory;
using Core.Platform.SDK.Leaderboards;
using Core.Platform.SDK.Mail;
using Core.Platform.SDK.QA;
using Core.Platform.SDK.Stats;
using Core.Service;

namespace Tests.Platform;

/// <summary>The platform's mail, chat, calendars and announcements, with answers made by hand.</summary>
public sealed class PlatformServicesTests : EngineTest
{
    private readonly PlatformService _platform;
    private readonly Requester _requester = new();

    public PlatformServicesTests()
    {
        // The coroutine service replaces whatever an earlier test left registered, and is in place
        // before the platform service is built.
        ServiceManager.Provide(new LazySceneComponentServiceResolver<CoroutineService>(), overrideExisting: true);
        _platform = new();
        _platform.SetUser(new() { id = 7 });
    }

    public override void Dispose()
    {
        _platform.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void MailIsSearchedAndChanged()
    {
        var mail = new MailService(_platform, _requester);
        List<MailMessage>? found = null;
        // Only the result called "search" is read; "other" is passed over. Message 3 has one
        // accepted and one new attachment and so counts as having new ones, while message 2 has no
        // attachment list at all and must give false, not throw.
        _requester.Answer("""{"results": [{"name": "other"}, {"name": "search", "content": [{"id": 3, "state": "Unread", "attachments": [{"state": "Accepted"}, {"state": "New"}]}, {"id": 2, "state": "Read"}]}]}""");
        mail.GetMail("gifts", 0, 20).Then(reply => found = reply.result);
        // A start of 0 is left out of the clause; the second call below shows a start of 5 written
        // after the limit.
        Assert.Equal("""POST /object/mail/7/search {"clauses":[{"name":"search","onlyCount":false,"categories":["gifts"],"states":["Read","Unread"],"limit":20}]}""", _requester.Sent[0]);
        Assert.Equal([(3, MailState.Unread, true), (2, MailState.Read, false)], found!.Select(message => (message.id, message.MailState, message.HasNewAttachments)));

        // Without a "search" entry the reply's result is null, not an empty list. It overwrites
        // the two messages found before, so the null check also proves that the callback ran.
        _requester.Answer("""{"results": []}""");
        mail.GetMail("gifts", 5, 20).Then(reply => found = reply.result);
        Assert.EndsWith("""limit":20,"start":5}]}""", _requester.Sent[1]);
        Assert.Null(found);

        // Each Add becomes an entry of its own that carries the id twice, beside the update and
        // inside it as mailId. An empty expiry is still sent as an empty string.
        mail.Update(new MailUpdateRequest().Add(3, MailState.Deleted, true, "").Add(2, MailState.Read, false, "soon"));
        Assert.Equal("""PUT /object/mail/7/bulk {"updateMailRequests":[{"id":3,"update":{"mailId":3,"state":"Deleted","expires":"","acceptAttachments":true}},{"id":2,"update":{"mailId":2,"state":"Read","expires":"soon","acceptAttachments":false}}]}""", _requester.Sent[2]);
    }

    /// <summary>
    /// The smaller positive time decides: 500 and 120 give 120. A zero counts as no time, so 500
    /// and 0 give 500. Null means that no second request is expected, which is the case for a
    /// negative remaining time, for two zeros and for times too long to wait for.
    /// </summary>
    [Theory]
    [InlineData(500, 120, 120)]
    [InlineData(500, 0, 500)]
    [InlineData(0, 120, 120)]
    [InlineData(-5, 120, null)]
    [InlineData(0, 0, null)]
    [InlineData(long.MaxValue, long.MaxValue, null)]
    public void ACalendarIsDeliveredAndComesAgainWhenItsTimeHasCome(long remaining, long claim, int? seconds)
    {
        var calendars = new CalendarsService(_platform, _requester);
        List<CalendarView> heard = [];
        _requester.Answer($$"""{"calendars": [{"id": "lanterns", "remainingSeconds": {{remaining}}, "nextClaimSeconds": {{claim}}}]}""");
        calendars.Subscribe("lanterns", heard.Add);
        Frames(3);
        Assert.Equal("lanterns", Assert.Single(heard).id);
        Assert.Single(_requester.Sent);
        // With 120 expected, a single frame of 119 seconds must not bring a request, and 2 more
        // seconds, 121 in all, must. The frames of length 0 give coroutines their turn without
        // moving the clock. Where null is expected, silence is checked for 1001 seconds.
        Frames(1, (seconds ?? 1000) - 1);
        Frames(2, 0);
        Assert.Single(_requester.Sent);
        Frames(1, 2);
        Frames(2, 0);
        Assert.Equal(seconds is null ? 1 : 2, _requester.Sent.Count);
    }

    [Fact]
    public void AnnouncementsAreMarkedAtOnce()
    {
        var announcements = new AnnouncementsService(_platform, _requester);
        List<string> heard = [];
        _requester.Answer("""{"announcements": [{"id": "soup & bread", "attachments": [{"symbol": "soup", "count": 1}]}, {"id": "b"}]}""");
        // The flags are written down as text at the moment of each call, so later changes to the
        // same announcements cannot alter what was noted.
        announcements.Subscribe(all => heard.Add(string.Join(' ', all.announcements.Select(one => $"{one.isRead}/{one.isClaimed}/{one.HasClaimsAvailable}"))));
        Frames(3);
        // No frames are stepped from here on: the requester settles its promises before returning,
        // so subscribers hear of each change within the call itself.
        announcements.MarkRead("b");
        announcements.Claim("soup & bread");
        announcements.Claim("unknown");
        // The id is escaped for the query. The line ends in a space because the requester writes
        // the body after it, and here there is none.
        Assert.Equal("POST /object/announcements/7/claim?announcement=soup%20%26%20bread ", _requester.Sent[2]);
        const string Last = "True/True/False True/False/False";
        // Claiming "soup & bread" also marks it read and leaves nothing to claim. The claim of an
        // unknown id tells subscribers once more but changes no flag, hence the same state twice
        // at the end.
        Assert.Equal(["False/False/True False/False/False", "False/False/True True/False/False", Last, Last], heard);
        // From here on requests fail. A refused MarkRead must not reach the subscribers, so the
        // count stays at 4.
        _requester.Fail();
        announcements.MarkRead("soup & bread");
        Assert.Equal(4, heard.Count);
    }

    [Fact]
    public void RoomsAreKeptAsThePlatformHasThem()
    {
        var chat = new ChatService(_platform, _requester);
        // The room id is escaped in a query but goes as it is into a JSON body.
        chat.LeaveRoom("a&b");
        chat.SendMessage("a", "Hello");
        Assert.Equal(["DELETE /object/chatV2/7/rooms?roomId=a%26b ", """POST /object/chatV2/7/messages {"roomId":"a","content":"Hello"}"""], _requester.Sent);
        // The type follows from the sender: a message without a gamerTag is an admin's, one with a
        // gamerTag is a user's.
        Assert.Equal((MessageType.Admin, MessageType.User), (new Message().Type, new Message { gamerTag = 3 }.Type));

        // The name does not follow the order of the list: 9 and 10 give 10 before 9.
        Assert.Equal("direct-10-9", ChatProvider.CreateRoomNameFromGamerTags([9, 10]));
        var provider = new SceneObject("Chat").Add<Provider>();
        // Found has to be filled before Initialize, which fetches the rooms. As the promises are
        // settled already, the rooms are sorted into general, guild and direct ones by the time it
        // returns.
        provider.Found = [new("1", "general", true), new("2", "direct-10-9", false)];
        provider.Initialize(_platform);
        Assert.Equal(("1", null, "2"), (provider.GeneralRoom!.Id, provider.GuildRoom, Assert.Single(provider.DirectMessageRooms).Id));
        List<string> added = [];
        provider.AddOnRoomAdded(room => added.Add(room.Id));
        // Rooms are told apart by id, not by name: "2" is known already and is not announced
        // despite its new name, while "3" is.
        provider.AddRoom(new TestRoom("2", "group", false));
        provider.AddRoom(new TestRoom("3", "group", false));
        Assert.Equal(["3"], added);
        provider.Found = [new("4", "group", true)];
        // The notice makes the provider fetch its rooms again, and the new list takes the place of
        // the old: 1, 2 and 3 are gone. Nobody here joins room 4, so its single join comes from
        // the provider.
        _platform.Notification.Publish("CHAT.ROOM_CREATED", null);
        Assert.Equal("4", Assert.Single(provider.MyRooms).Id);
        Assert.Equal(1, provider.Found[0].Joined);
    }

    [Fact]
    public void WhoIsBlockedIsNotHeardInARoom()
    {
        // Chat filtering asks over a real connection here. Whatever the request, this server
        // answers that player 5 is blocked.
        using var server = new WebListener(context =>
        {
            using var reply = new StreamWriter(context.Response.OutputStream);
            reply.Write("""{"block": [5]}""");
        });
        // Request paths begin with a slash, so the one at the end of the host has to go.
        _platform.Requester.Host = server.Address.TrimEnd('/');
        // The room is given no platform in its constructor, so the platform has to be registered
        // where the room can look it up.
        ServiceManager.ProvideWithDefaultContainer(_platform);
        var room = new TestRoom("1", "general", true, filters: true);
        List<string> heard = [];
        room.Join(message => heard.Add(message.content));
        room.Hear(new() { messageId = "a", gamerTag = 5, content = "Buy my soup" });
        room.Hear(new() { messageId = "b", gamerTag = 6, content = "Hello" });
        // The block list arrives on another thread in real time, so frames alone are not enough.
        // Each round sleeps a millisecond and steps a frame, up to 5000 times, and the loop ends
        // with the first message heard.
        for (var i = 0; i < 5000 && heard.Count == 0; i++)
        {
            Thread.Sleep(1);
            Frames();
        }
        room.FilterMessagesFromBlockedPlayers = false;
        // With the filter off, a message of the same blocked player is heard without any waiting.
        room.Hear(new() { messageId = "c", gamerTag = 5, content = "Buy my bread" });
        Assert.Equal(["Hello", "Buy my bread"], heard);
        // A message is looked up by its messageId alone. The one that was filtered out is not kept
        // in the room either.
        Assert.Equal((false, true), (room.ContainsMessage(new() { messageId = "a" }), room.ContainsMessage(new() { messageId = "b" })));
    }

    [Fact]
    public void NamesAreAskedForTogetherAndKept()
    {
        var stats = new StatsService(_platform, _requester);
        List<string?> names = [];
        // The answer lists 9 before 7 and leaves out 8, so results must be matched by id, not by
        // position. Empty stats and a missing player both end as a null name.
        _requester.Answer("""{"results": [{"id": 9, "stats": [{"k": "name", "v": "Tea"}]}, {"id": 7, "stats": []}]}""");
        // Three questions before the next frame become one batch request.
        foreach (var id in new[] { 7, 9, 8 }) Ask(id);
        Frames(3);
        Assert.Equal("GET /basic/stats/client/batch?format=stringlist&objectIds=game.public.group.7,game.public.group.9,game.public.group.8 ", Assert.Single(_requester.Sent));
        // Nothing new is asked for 9. The requester would now answer with an empty object, so
        // "Tea" can only come from what was kept.
        Ask(9);
        Frames(3);
        Assert.Equal([null, "Tea", null, "Tea"], names);
        Assert.Single(_requester.Sent);

        // The written value can be read back although no answer ever contained it; the 1 found
        // below is what SetStats itself put into the cache.
        stats.SetStats("public", new Dictionary<string, string> { ["a"] = "1" });
        Assert.Equal("""POST /object/stats/client.public.player.7/client/stringlist {"set":[{"k":"a","v":"1"}]}""", _requester.Sent[1]);
        Frames(3);
        string? own = null;
        stats.GetStats("client", "public", "player", 7).Then(found => own = found?["a"]);
        Frames(3);
        Assert.Equal("1", own);

        // Each adds to what the one before has written, though none has been read since.
        foreach (var name in new[] { "b", "c", "d" }) stats.SetStats("public", new Dictionary<string, string> { [name] = "2" });
        Frames(3);
        Dictionary<string, string>? all = null;
        stats.GetStats("client", "public", "player", 7).Then(found => all = found);
        Frames(3);
        Assert.Equal(["a", "b", "c", "d"], all!.Keys);

        void Ask(long id) => stats.GetStats("game", "public", "group", id).Then(found => names.Add(found?.GetValueOrDefault("name")));
    }

    [Fact]
    public void ABoardTellsWhoStandsWhere()
    {
        var boards = new LeaderboardService(_platform, _requester);
        LeaderBoardView? board = null;
        _requester.Answer("""{"lb": {"boardsize": 3, "rankings": [{"gt": 5, "rank": 1, "columns": {"score": 40}, "stats": [{"name": "a", "value": "abc"}, {"name": "b", "value": "1.5"}]}]}}""");
        boards.GetBoard("fleets 1", 0, 20).Then(found => board = found);
        Assert.Equal("GET /object/leaderboards/fleets%201/view?from=0&max=20 ", _requester.Sent[0]);
        var first = Assert.Single(board!.rankings);
        // A stat that is no number, such as "abc", gives the default passed in, here 2, while
        // "1.5" is parsed. A stat that does not exist is null.
        Assert.Equal((40, 2, 1.5, null), (first.columns.score, first.GetDoubleStat("a", 2), first.GetDoubleStat("b"), first.GetStat("c")));

        List<(long, long)> ranks = [];
        // Both users are asked for in one request. User 6 is missing from the answer and still
        // gets an entry, with its own id and rank 0, so callers need not expect null for somebody
        // without a rank.
        _requester.Answer("""{"lb": {"rankings": [{"gt": 5, "rank": 1}]}}""");
        foreach (var id in new[] { 5, 6 }) boards.GetUser("b", id).Then(entry => ranks.Add((entry!.gt, entry.rank)));
        Frames(3);
        Assert.Equal("GET /object/leaderboards/b/ranks?ids=5,6 ", _requester.Sent[1]);
        Assert.Equal([(5, 1), (6, 0)], ranks);
        boards.SetScore("b", 2.5);
        Assert.Equal("PUT /object/leaderboards/b/entry?id=7&score=2.5 ", _requester.Sent[2]);
    }

    [Fact]
    public void WhatThePlatformKeepsIsMerged()
    {
        var inventory = new InventoryService(_platform, _requester);
        InventoryView? held = null;
        // The lists of the answer become dictionaries: currencies by id, item groups by id, and an
        // item's properties by name.
        _requester.Answer("""{"currencies": [{"id": "tea", "amount": 3}], "items": [{"id": "hats", "items": [{"id": "1", "properties": [{"name": "colour", "value": "red"}]}]}]}""");
        inventory.Subscribe("", view => held = view);
        Frames(3);
        Assert.Equal((3, "red"), (held!.currencies["tea"], held.items["hats"][0].properties["colour"]));
        // The second answer names only soup. Tea keeps its 3 and soup joins with 1, but the items,
        // which the answer does not mention, are emptied.
        _requester.Answer("""{"currencies": [{"id": "soup", "amount": 1}]}""");
        inventory.Refresh("");
        Frames(3);
        Assert.Equal((3, 1, 0), (held.currencies["tea"], held.currencies["soup"], held.items.Count));
    }

    [Fact]
    public void TestersHaveAChannel()
    {
        var service = new QAService(_requester);
        string? key = null;
        // The JSON key and the member read below are spelled alike, so the two have to change
        // together.
        _requester.Answer("""{"authneticationKey": "open"}""");
        service.GetSubscriberDetails().Then(details => key = details.authneticationKey);
        service.Publish("jump", ["3"]);
        Assert.Equal("open", key);
        Assert.Equal("""POST /basic/qa/publish {"message":"jump","params":["3"]}""", _requester.Sent[1]);
    }

    /// <summary>
    /// Counts joins and lets a test deliver a message by hand, while the handling of messages stays
    /// that of the base class.
    /// </summary>
    private sealed class TestRoom(string id, string name, bool keepSubscribed, bool filters = false) : Room(id, name, keepSubscribed, filters)
    {
        public int Joined { get; private set; }

        public void Hear(Message message) => MessageReceived(message);

        public override Promise<Room> Join(OnMessageReceivedDelegate? callback)
        {
            Joined++;
            return base.Join(callback);
        }

        public override Promise<Unit> Sync() => Promise<Unit>.Successful(PromiseBase.Unit);

        public override Promise<Message> SendMessage(string message) => Promise<Message>.Successful(new() { content = message });
    }

    private sealed class Provider : ChatProvider
    {
        public List<TestRoom> Found { get; set; } = [];

        public override Promise<Room> CreatePrivateRoom(List<long> players) => Promise<Room>.Successful(new TestRoom("0", CreateRoomNameFromGamerTags(players), false));

        protected override Promise<Unit> Connect() => Promise<Unit>.Successful(PromiseBase.Unit);

        /// <summary>
        /// Each fetch hands out a new list with the same room objects, which is why a test can read
        /// Joined from Found afterwards.
        /// </summary>
        protected override Promise<List<Room>> FetchMyRooms() => Promise<List<Room>>.Successful([.. Found]);
    }

    /// <summary>Notes what is sent, and gives the next answer, or an empty one.</summary>
    private sealed class Requester : IPlatformRequester
    {
        /// <summary>
        /// Holds one answer, not a queue: a second Answer before the next request replaces the
        /// first, and a request uses it up.
        /// </summary>
        private string? _answer;
        private bool _fails;

        public List<string> Sent { get; } = [];
        public AuthService? AuthService { get; set; }
        public AccessToken? Token { get; set; }

        public void Answer(string json) => _answer = json;

        public void Fail() => _fails = true;

        public Promise<T> RequestJson<T>(Method method, string path, Core.Serialization.JsonSerializable.ISerializable body, bool includeAuthHeader) =>
            Note<T>($"{method} {path} {Core.Serialization.SmallerJSON.Json.Serialize(Core.Serialization.JsonSerializable.Serialize(body), new())}");

        /// <summary>
        /// The parser and the header flag are ignored, so a service that relies on its own parser
        /// is not covered here.
        /// </summary>
        public Promise<T> Request<T>(Method method, string path, object? body, bool includeAuthHeader, Func<string, T>? parser = null) =>
            Note<T>($"{method} {path} {(body is null ? "" : System.Text.Json.JsonSerializer.Serialize(body, body.GetType(), FieldJson.Options))}");

        /// <summary>
        /// No service tested here sends forms; one that starts to do so fails loudly.
        /// </summary>
        public Promise<T> RequestForm<T>(string path, Dictionary<string, string> form, bool includeAuthHeader) => throw new NotSupportedException();
        public Promise<T> RequestForm<T>(string path, Dictionary<string, string> form, Method method, bool includeAuthHeader) => throw new NotSupportedException();
        public PlatformRequester WithAccessToken(TokenResponse tokenResponse) => throw new NotSupportedException();

        private Promise<T> Note<T>(string request)
        {
            Sent.Add(request);
            var answer = _answer ?? "{}";
            _answer = null;
            // The promise is settled before it is returned, so a Then attached by the caller runs
            // at once. Failing lasts for the rest of the test, because nothing resets the flag.
            return _fails ? Promise<T>.Failed(new(503, GameSystem.PLATFORM, "", "")) : Promise<T>.Successful(FieldJson.Read<T>(answer));
        }
    }
}
