using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The player's friends, requests in both directions, and those whom the player doesn't want to hear. Only ids are kept: who they are
/// and whether they are here is looked up whenever somebody asks.
/// </summary>
internal static class Friends
{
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

        JsonArray Describe(string list) => new([.. Of(call.Player, list).Select(one => captains.GetValueOrDefault(one.Captain)).OfType<Captain>().Select(captain => new FriendRecord(captain, call.Now).Json)]);
    }

    /// <summary>Which of them have been here since a moment.</summary>
    public static IEnumerable<FriendRecord> HereSince(Call call, DateTimeOffset moment) =>
        Summary(call)[Known].Objects().Select(friend => new FriendRecord(friend)).Where(friend => friend.IsHereSince(moment));

    /// <summary>What a captain is to the player.</summary>
    public static FriendStatusRecord StatusOf(Call call, Captain captain)
    {
        var own = call.Player.Kelmid;
        var status = new FriendStatusRecord(own, captain.Kelmid) { IsBlocked = Find(call, Blocked, captain) is not null, IsMuted = Find(call, Muted, captain) is not null };
        if (Find(call, Known, captain) is { } friend)
            status.Befriend(friend.Sender, friend.Sender == captain.Kelmid ? own : captain.Kelmid, friend.Since);
        // Who has been asked by the other side can say yes, and need not wait.
        else if (Find(call, Sent, captain) is { } request)
            status.Ask(new(call.Player, call.Now), new(captain, call.Now), request.Since);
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
        Mail.Withdraw(call, MailReason.FriendRequest, captain.Id);
    }

    public static void Unblock(Call call, Captain captain) => Remove(call, Blocked, captain);

    public static void Mute(Call call, Captain captain)
    {
        Remove(call, Muted, captain);
        Add(call, Muted, captain);
    }

    public static void Unmute(Call call, Captain captain) => Remove(call, Muted, captain);

    public static void Decline(Call call, Captain captain) => Mail.Withdraw(call, MailReason.FriendRequest, captain.Id);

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
            var captain = call.Captains.Find(request.Captain);
            if (captain?.HasRead(request.Since) == false)
                continue;
            // Not everybody has room for one more.
            if (captain is not null && call.Random.Next(4) > 0)
            {
                Befriend(call, captain, hasAsked: false);
                Mail.Send(call, new(MailReason.Info, "We are friends now", captain.Say("greeting", call.Random), captain.Id) { Hours = 48 });
            }
            else
                Remove(call, Sent, request.Captain);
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
            state[list] = new JsonArray([.. people.Objects().Select(one => Know(one.Int("captain"), one.Int("hours")))]);
        foreach (var captain in online)
            state[Known]!.AsArray().Add(Know(captain.Id, 200));

        JsonObject Know(int captain, int hours) => new Acquaintance(captain, now.AddHours(-hours), PlayerState.KelmidOf(captain)).ToJson();
    }

    private static void Ask(Call call)
    {
        call.Remember(State, "next", call.Now.AddHours(HoursBetweenRequests + call.Random.Next(HoursBetweenRequests)).ToUnixTimeMilliseconds());
        if (Mail.Senders(call, MailReason.FriendRequest).Count() >= MostReceived)
            return;
        var level = call.Player.Level;
        var strangers = call.Captains.Online.Where(captain => Math.Abs(captain.Level - level) <= LevelsApart
            && !HasAsked(call, captain) && new[] { Known, Sent, Blocked, Muted }.All(list => Find(call, list, captain) is null)).ToList();
        if (strangers.Count == 0)
            return;
        var sender = strangers[call.Random.Next(strangers.Count)];
        Mail.Send(call, new(MailReason.FriendRequest, "A wish", sender.Say("request", call.Random), sender.Id));
    }

    private static bool HasAsked(Call call, Captain captain) => Mail.Senders(call, MailReason.FriendRequest).Contains(captain.Id);

    /// <summary>Nobody knows a new captain in the first hours.</summary>
    private static DateTimeOffset NextRequest(Call call) => call.Player.Hidden[State]?["next"] is { } next
        ? DateTimeOffset.FromUnixTimeMilliseconds((long)next)
        : (call.Player.Created ?? call.Now).AddHours(HoursBetweenRequests);

    private static void Befriend(Call call, Captain captain, bool hasAsked)
    {
        foreach (var list in new[] { Known, Sent })
            Remove(call, list, captain);
        Mail.Withdraw(call, MailReason.FriendRequest, captain.Id);
        Add(call, Known, captain, hasAsked ? captain.Kelmid : call.Player.Kelmid);
    }

    private static List<int> Online(Call call, DateTimeOffset moment) =>
        [.. new Captains(call.World, call.Player, moment).Online.Select(captain => captain.Id).Where(id => Of(call.Player, Known).Any(friend => friend.Captain == id))];

    private static IEnumerable<Acquaintance> Of(PlayerState player, string list) => (player.Hidden[State]?[list]).Objects().Select(one => new Acquaintance(one));

    private static Acquaintance? Find(Call call, string list, Captain captain) => Of(call.Player, list).FirstOrDefault(one => one.Captain == captain.Id);

    private static void Add(Call call, string list, Captain captain, long? sender = null) =>
        Keep(call, list, Of(call.Player, list).Append(new(captain.Id, call.Now, sender ?? captain.Kelmid)));

    private static void Remove(Call call, string list, Captain captain) => Remove(call, list, captain.Id);

    private static void Remove(Call call, string list, int captain)
    {
        if (Of(call.Player, list).Any(one => one.Captain == captain))
            Keep(call, list, Of(call.Player, list).Where(one => one.Captain != captain));
    }

    private static void Keep(Call call, string list, IEnumerable<Acquaintance> people) =>
        call.Remember(State, list, new JsonArray([.. people.Select(one => one.ToJson())]));
}
