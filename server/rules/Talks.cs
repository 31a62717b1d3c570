using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The chats that a player can take part in, and what is said there. It travels over the channels, and is kept with the player, so
/// that it can be read again after a restart. Other captains talk among themselves, and some of them answer.
/// </summary>
internal static class Talks
{
    private const string Kept = "talks", Chats = "chats";
    private const int MostKept = 60;
    private const int MostAtOnce = 6;

    // How often other captains say something of their own accord, by the kind of the chat.
    private static readonly Dictionary<string, TimeSpan> _paces = new()
    {
        [ChatKind.Everybody] = TimeSpan.FromMinutes(3),
        [ChatKind.Fleet] = TimeSpan.FromMinutes(7),
        [ChatKind.Officers] = TimeSpan.FromMinutes(23),
        [ChatKind.Squad] = TimeSpan.FromMinutes(11),
    };

    private static readonly TimeSpan _earlier = TimeSpan.FromHours(1.5);

    // For how long nobody says in any chat what has been said in one.
    private static readonly TimeSpan _fresh = TimeSpan.FromMinutes(40);

    /// <summary>The chats of a player. They follow from the fleet and the squadron.</summary>
    public static IEnumerable<ChatRecord> Of(PlayerState player)
    {
        yield return new("Halden Reach", $"game.{RealtimeChannels.Realm}", ChatKind.Everybody);
        if (player.Fleet is { } fleet)
        {
            yield return Of(fleet, ChatKind.Fleet);
            if (fleet.IsOfficer)
                yield return Of(fleet, ChatKind.Officers);
        }
        // A squadron is too small to have any but its leader.
        if (player.Squad is { } squad)
            yield return Of(squad, ChatKind.Squad);
    }

    /// <summary>Answers with the list of them.</summary>
    public static void Show(Call call) => call.Show(call.Account, Chats, List(call.Player));

    /// <summary>Brings back what was said before the server started, and what others have said meanwhile.</summary>
    public static void Recall(Call call)
    {
        foreach (var chat in Of(call.Player))
        {
            if (call.Player.Hidden[Kept]?[chat.Channel] is null)
                Chatter(call, chat, call.Now - _earlier);
        }
        foreach (var (channel, said) in call.Player.Hidden[Kept]?.AsObject() ?? [])
        {
            foreach (var line in Lines(said))
                call.Game.Pushes.Recall(ChannelsOf(call, channel, line), Write(call, line), Topic(line), line.At);
        }
    }

    /// <summary>Adds what the player says. Somebody may answer after a while.</summary>
    public static void Say(Call call, string channel, string chatType, string text, int severity, long destination = 0)
    {
        Tell(call, channel, new(chatType, TalkLine.ThePlayer, destination, text, call.Now, severity));
        var (listeners, isFirst) = chatType == ChatKind.Private
            ? (call.Captains.All.Where(captain => captain.Kelmid == destination), call.Player.Hidden[Kept]![channel]!.AsArray().Count == 1)
            : (Listeners(call.Captains, channel, chatType).OrderBy(_ => call.Random.Next()).Take(call.Random.Next(3)), false);
        var wait = 0;
        foreach (var captain in listeners.ToList())
        {
            wait += call.Random.Next(4, 14);
            Promise(call, captain, channel, chatType, isFirst ? "greeting" : "reply", wait);
        }
    }

    /// <summary>Brings the list in the account up to date, after a fleet has come or gone.</summary>
    public static void Update(Call call, DateTimeOffset since)
    {
        var chats = List(call.Player);
        if (!JsonNode.DeepEquals(call.Account[Chats], chats))
            call.Set(call.Account, Chats, chats);
    }

    /// <summary>Lets the other captains say what they have to say by now.</summary>
    public static void GoOn(Call call, DateTimeOffset since)
    {
        var answers = TalkAnswer.Of(call.Player).ToList();
        var due = answers.FindAll(answer => answer.At <= call.Now);
        if (due.Count > 0)
            TalkAnswer.Keep(call, answers.Where(answer => answer.At > call.Now));
        foreach (var answer in due)
        {
            if (call.Captains.Find(answer.From) is { } captain)
                Speak(call, captain, answer.Channel, answer.Kind, answer.Occasion, call.Now);
        }
        foreach (var chat in Of(call.Player))
            Chatter(call, chat, since);
    }

    /// <summary>When each captain last said something that the player can read.</summary>
    public static Dictionary<int, DateTimeOffset> LastWords(PlayerState player) => (player.Hidden[Kept]?.AsObject() ?? [])
        .SelectMany(talk => Lines(talk.Value)).Where(line => line.From != TalkLine.ThePlayer)
        .GroupBy(line => line.From).ToDictionary(lines => lines.Key, lines => lines.Max(line => line.At));

    /// <summary>Gives a player in the middle of the game talks with a history.</summary>
    public static void Fill(PlayerState player, World world, DateTimeOffset now)
    {
        var own = player.Kelmid;
        foreach (var talk in world["talks"].Objects())
        {
            var other = talk.Int("with");
            player.Hidden.Child(Kept)[RealtimeChannels.Conversation(own, PlayerState.KelmidOf(other))] = new JsonArray([.. talk["lines"].Objects().Select(line =>
                new TalkLine(ChatKind.Private, line.Is("isOwn") ? TalkLine.ThePlayer : other, line.Is("isOwn") ? PlayerState.KelmidOf(other) : own, line.Text("text"), now.AddMinutes(-line.Int("minutes"))) { IsWorlds = true }.Json)]);
        }
    }

    private static JsonObject List(PlayerState player) => new() { ["chatInfoList"] = new JsonArray([.. Of(player).Select(chat => chat.Json)]) };

    /// <summary>That of a group, whose channel has the name of its kind with the group's number.</summary>
    private static ChatRecord Of(MembershipRecord group, string kind) =>
        new(group.Name, string.Create(CultureInfo.InvariantCulture, $"{kind.ToLowerInvariant()}.{group.Id}.{RealtimeChannels.Realm}"), kind);

    private static IEnumerable<TalkLine> Lines(JsonNode? talk) => talk.Objects().Select(line => new TalkLine(line));

    /// <summary>What others say of their own accord between two moments; of a long time only the latest.</summary>
    private static void Chatter(Call call, ChatRecord chat, DateTimeOffset since)
    {
        var (channel, chatType) = (chat.Channel, chat.Kind);
        var pace = _paces[chatType];
        var last = call.Now.Ticks / pace.Ticks;
        for (var turn = Math.Max(since.Ticks / pace.Ticks, last - MostAtOnce) + 1; turn <= last; turn++)
        {
            var at = new DateTimeOffset(turn * pace.Ticks, TimeSpan.Zero);
            // Whoever has nothing new to say leaves the word to the next one.
            var listeners = Listeners(new(call.World, call.Player, at), channel, chatType).ToArray();
            call.Random.Shuffle(listeners);
            _ = listeners.Any(captain => Speak(call, captain, channel, chatType, "talk", at));
        }
    }

    /// <summary>Those who read a chat at the moment: whoever plays, and of a fleet also those who have only just left.</summary>
    private static IEnumerable<Captain> Listeners(Captains captains, string channel, string chatType)
    {
        if (chatType == ChatKind.Everybody)
            return captains.Online;
        var members = captains.In(int.Parse(channel.Split('.')[2], CultureInfo.InvariantCulture));
        if (chatType == ChatKind.Officers)
            members = members.Where(captain => captain.Rank is FleetRoles.Leader or FleetRoles.Officer);
        return members.OrderBy(captain => captain.SecondsAway).Take(4);
    }

    private static void Promise(Call call, Captain captain, string channel, string chatType, string occasion, int seconds) =>
        TalkAnswer.Keep(call, TalkAnswer.Of(call.Player).Append(new(captain.Id, channel, chatType, occasion, call.Now.AddSeconds(seconds))));

    private static bool Speak(Call call, Captain captain, string channel, string chatType, string occasion, DateTimeOffset at)
    {
        // Nobody says what has just been said, here or elsewhere.
        var talks = call.Player.Hidden[Kept]?.AsObject() ?? [];
        var said = Lines(talks[channel]).TakeLast(12).Concat(talks.SelectMany(talk => Lines(talk.Value)).Where(line => (line.At - at).Duration() < _fresh))
            .Select(line => line.Text).ToHashSet();
        var text = captain.Say(occasion, call.Random);
        for (var i = 0; i < 8 && said.Contains(text); i++)
            text = captain.Say(occasion, call.Random);
        if (said.Contains(text) && occasion == "talk")
            return false;
        Tell(call, channel, new(chatType, captain.Id, chatType == ChatKind.Private ? call.Player.Kelmid : 0, text, at));
        return true;
    }

    private static void Tell(Call call, string channel, TalkLine line)
    {
        var said = call.Player.Hidden[Kept]?[channel].Objects() ?? [];
        call.Remember(Kept, channel, new JsonArray([.. said.Append(line.Json).TakeLast(MostKept).Select(kept => kept.DeepClone())]));
        // What was said while nobody listened is read later.
        if (line.From == TalkLine.ThePlayer || call.HasListener)
            call.Push(ChannelsOf(call, channel, line), Write(call, line), Topic(line));
    }

    /// <summary>Both sides of a private talk get a message on a channel of their own, and find it again on that of the two.</summary>
    private static string[] ChannelsOf(Call call, string channel, TalkLine line)
    {
        if (line.Kind != ChatKind.Private)
            return [channel];
        var own = RealtimeChannels.PlayerInRealm(call.Player);
        return line.From == TalkLine.ThePlayer && line.To != call.Player.Kelmid ? [$"player.{line.To}.{RealtimeChannels.Realm}", own, channel] : [own, channel];
    }

    private static string? Topic(TalkLine line) => line.Kind == ChatKind.Private ? $"{line.From} {line.To}" : null;

    private static JsonObject Write(Call call, TalkLine line)
    {
        var captain = line.From == TalkLine.ThePlayer ? null : call.Captains.Find(line.From);
        var name = captain?.Name ?? call.Player.Name;
        var sender = new JsonObject
        {
            ["id"] = captain?.Id ?? call.Player.Id,
            ["display_name"] = name,
            ["crew_avatar"] = captain?.Avatar ?? call.Player.Avatar.DeepClone(),
        };
        return new()
        {
            ["chatType"] = line.Kind,
            ["message"] = captain is null && !line.IsWorlds ? line.Text : call.Translate(line.Text),
            ["messageParams"] = new JsonArray(sender.ToJsonString()),
            ["severity"] = line.Severity,
            ["sourceKelmid"] = captain is null ? call.Player.Kelmid : captain.Kelmid,
            ["sourceName"] = name,
            ["destinationKelmid"] = line.To,
            ["timeSent"] = line.At.ToUnixTimeMilliseconds(),
        };
    }
}
