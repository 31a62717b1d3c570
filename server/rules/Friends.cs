using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The player's friends, requests in both directions, and those whom the player doesn't want to hear. Only ids are kept: who they are
/// and whether they are here is looked up whenever somebody asks.
/// </summary>
internal static class Friends
{
    public const string Request = "SOCIAL.FRIEND.INVITE";

    private const string State = "friends";
    private const string Known = "players";
    private const string Sent = "sent";
    private const string Blocked = "blocked";
    private const string Muted = "muted";

    private const int MostReceived = 3;
    private const int LevelsApart = 15;
    private const int HoursBetweenRequests = 7;

    /// <summary>Everybody whom the player has to do with, as the client keeps them.</summary>
    public static JsonObject Summary(Call call)
    {
        var captains = call.Captains.All.ToDictionary(captain => captain.Id);
        return new() { [Known] = Describe(Known), [Blocked] = Describe(Blocked), [Muted] = Describe(Muted) };

        JsonArray Describe(string list) => new([.. Of(call.Player, list).Select(one => captains.GetValueOrDefault(one.Int("captain"))).OfType<Captain>().Select(captain => Player(captain, call.Now))]);
    }

    /// <summary>What a captain is to the player.</summary>
    public static JsonObject StatusOf(Call call, Captain captain)
    {
        var status = new JsonObject
        {
            ["playerA"] = call.Account.Long("kelmid"),
            ["playerB"] = captain.Kelmid,
            ["isBlocked"] = Find(call, Blocked, captain) is not null,
            ["isMuted"] = Find(call, Muted, captain) is not null,
            ["mutualFriends"] = new JsonArray(),
        };
        if (Find(call, Known, captain) is { } friend)
            status["friendship"] = new JsonObject
            {
                ["sender"] = friend.Long("sender"),
                ["receiver"] = friend.Long("sender") == captain.Kelmid ? call.Account.Long("kelmid") : captain.Kelmid,
                ["created"] = friend.Long("created"),
            };
        // Who has been asked by the other side can say yes, and need not wait.
        else if (Find(call, Sent, captain) is { } request)
            status["friendRequest"] = new JsonObject { ["sender"] = Player(call), ["receiver"] = Player(captain, call.Now), ["created"] = request.Long("created") };
        return status;
    }

    /// <summary>Asks a captain, who answers after a while; at once who has asked the player before.</summary>
    public static void Invite(Call call, Captain captain)
    {
        if (Find(call, Known, captain) is not null)
            throw new GameError(400, "You are friends already");
        if (Find(call, Sent, captain) is not null)
            throw new GameError(400, "You have asked already");
        if (Find(call, Blocked, captain) is not null)
            throw new GameError(400, "You have blocked this captain");
        if (HasAsked(call, captain))
            Befriend(call, captain, hasAsked: true);
        else
            Add(call, Sent, captain);
    }

    public static void Unfriend(Call call, Captain captain) => Remove(call, Known, captain);

    public static void Withdraw(Call call, Captain captain) => Remove(call, Sent, captain);

    public static void Block(Call call, Captain captain)
    {
        foreach (var list in new[] { Known, Sent, Blocked })
            Remove(call, list, captain);
        Add(call, Blocked, captain);
        Mail.Withdraw(call, Request, captain.Id);
    }

    public static void Unblock(Call call, Captain captain) => Remove(call, Blocked, captain);

    public static void Mute(Call call, Captain captain)
    {
        Remove(call, Muted, captain);
        Add(call, Muted, captain);
    }

    public static void Unmute(Call call, Captain captain) => Remove(call, Muted, captain);

    public static void Decline(Call call, Captain captain) => Mail.Withdraw(call, Request, captain.Id);

    /// <summary>What the player's yes to a letter does.</summary>
    public static void Accept(Call call, int sender)
    {
        if (call.Captains.Find(sender) is { } captain)
            Befriend(call, captain, hasAsked: true);
        Tell(call);
    }

    /// <summary>Answers with everybody whom the player has to do with.</summary>
    public static void Tell(Call call) => call.Show(call.Account, "friends", Summary(call));

    /// <summary>The captains read what they were sent when they next play, and sometimes one of them would like to know the player.</summary>
    public static void GoOn(Call call, DateTimeOffset since)
    {
        var before = Online(call, since);
        foreach (var request in Of(call.Player, Sent).ToList())
        {
            var captain = call.Captains.Find(request.Int("captain"));
            if (captain?.HasRead(DateTimeOffset.FromUnixTimeMilliseconds(request.Long("created"))) == false)
                continue;
            // Not everybody has room for one more.
            if (captain is not null && call.Random.Next(4) > 0)
            {
                Befriend(call, captain, hasAsked: false);
                Mail.Send(call, new() { ["reason"] = "SYSTEM.INFO", ["from"] = captain.Id, ["subject"] = "We are friends now", ["text"] = captain.Say("greeting", call.Random), ["hours"] = 48.0 });
            }
            else
                Remove(call, Sent, request.Int("captain"));
        }
        if (call.Now >= NextRequest(call))
            Ask(call);
        if (call.HasChanges || !before.SequenceEqual(Online(call, call.Now)))
            call.PushNews(call.Player, "KELMENGINE.FRIENDUPDATE");
    }

    /// <summary>Fills the lists of a player in the middle of the game, so that there is one of everything.</summary>
    public static void Fill(PlayerState player, Captains captains, JsonNode given, IEnumerable<int> strangers, DateTimeOffset now)
    {
        // Whenever that is, somebody is here.
        var taken = given.AsObject().SelectMany(list => list.Value.Objects()).Select(one => one.Int("captain")).Concat(strangers).ToHashSet();
        var online = captains.Online.Where(captain => captain.IsSeen && !taken.Contains(captain.Id)).Take(3);
        var state = player.Hidden.Child(State);
        foreach (var (list, people) in given.AsObject())
            state[list] = new JsonArray([.. people.Objects().Select(one => Complete(one.DeepClone().AsObject()))]);
        foreach (var captain in online)
            state[Known]!.AsArray().Add(Complete(new() { ["captain"] = captain.Id, ["hours"] = 200 }));

        JsonObject Complete(JsonObject one)
        {
            one["created"] = now.AddHours(-one.Int("hours")).ToUnixTimeMilliseconds();
            one["sender"] = PlayerState.KelmidOf(one.Int("captain"));
            one.Remove("hours");
            return one;
        }
    }

    private static void Ask(Call call)
    {
        call.Remember(State, "next", call.Now.AddHours(HoursBetweenRequests + call.Random.Next(HoursBetweenRequests)).ToUnixTimeMilliseconds());
        if (Mail.Senders(call, Request).Count() >= MostReceived)
            return;
        var level = call.Character.Int("level");
        var strangers = call.Captains.Online.Where(captain => Math.Abs(captain.Level - level) <= LevelsApart
            && !HasAsked(call, captain) && new[] { Known, Sent, Blocked, Muted }.All(list => Find(call, list, captain) is null)).ToList();
        if (strangers.Count == 0)
            return;
        var sender = strangers[call.Random.Next(strangers.Count)];
        Mail.Send(call, new() { ["reason"] = Request, ["from"] = sender.Id, ["subject"] = "A wish", ["text"] = sender.Say("request", call.Random) });
    }

    private static bool HasAsked(Call call, Captain captain) => Mail.Senders(call, Request).Contains(captain.Id);

    /// <summary>Nobody knows a new captain in the first hours.</summary>
    private static DateTimeOffset NextRequest(Call call) => call.Player.Hidden[State]?["next"] is { } next
        ? DateTimeOffset.FromUnixTimeMilliseconds((long)next)
        : (call.Player.Created ?? call.Now).AddHours(HoursBetweenRequests);

    private static void Befriend(Call call, Captain captain, bool hasAsked)
    {
        foreach (var list in new[] { Known, Sent })
            Remove(call, list, captain);
        Mail.Withdraw(call, Request, captain.Id);
        Add(call, Known, captain, hasAsked ? captain.Kelmid : call.Account.Long("kelmid"));
    }

    private static List<int> Online(Call call, DateTimeOffset moment) =>
        [.. new Captains(call.World, call.Player, moment).Online.Select(captain => captain.Id).Where(id => Of(call.Player, Known).Any(friend => friend.Int("captain") == id))];

    /// <summary>The player as others' lists tell of them.</summary>
    private static JsonObject Player(Call call) => Player(call.Player.Id, call.Account.Long("kelmid"), call.Character.Text("display_name"), call.Character["crew_avatar"]!.DeepClone(), call.Now.ToUnixTimeSeconds());

    private static JsonObject Player(Captain captain, DateTimeOffset now) =>
        Player(captain.Id, captain.Kelmid, captain.Name, captain.Avatar, captain.IsSeen ? now.ToUnixTimeSeconds() - captain.SecondsUnseen : 0);

    private static JsonObject Player(int id, long kelmid, string name, JsonNode avatar, long heartbeat) => new()
    {
        ["player_id"] = id,
        ["display_name"] = name,
        ["crew_avatar"] = avatar,
        ["id"] = kelmid,
        ["username"] = name,
        ["firstName"] = "",
        ["lastName"] = "",
        ["heartbeat"] = heartbeat,
    };

    private static IEnumerable<JsonObject> Of(PlayerState player, string list) => (player.Hidden[State]?[list]).Objects();

    private static JsonObject? Find(Call call, string list, Captain captain) => Of(call.Player, list).FirstOrDefault(one => one.Int("captain") == captain.Id);

    private static void Add(Call call, string list, Captain captain, long? sender = null) => Keep(call, list, Of(call.Player, list).Append(new()
    {
        ["captain"] = captain.Id,
        ["created"] = call.Now.ToUnixTimeMilliseconds(),
        ["sender"] = sender ?? captain.Kelmid,
    }));

    private static void Remove(Call call, string list, Captain captain) => Remove(call, list, captain.Id);

    private static void Remove(Call call, string list, int captain)
    {
        if (Of(call.Player, list).Any(one => one.Int("captain") == captain))
            Keep(call, list, Of(call.Player, list).Where(one => one.Int("captain") != captain));
    }

    private static void Keep(Call call, string list, IEnumerable<JsonObject> people) =>
        call.Remember(State, list, new JsonArray([.. people.Select(one => one.DeepClone())]));
}
