using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The chats that a player can take part in, and what is said there. It travels over the channels, and is kept with the player, so
/// that it can be read again after a restart. Other captains talk among themselves, and some of them answer.
/// </summary>
internal static class Talks
{
    public const string Private = "KELMENGINE.PRIVATE";
    private const string Everybody = "KELMENGINE.GAME";

    private const string Kept = "talks";
    private const string Answers = "answers";
    private const int MostKept = 60;
    private const int MostAtOnce = 6;

    // How often other captains say something of their own accord, by the kind of the chat.
    private static readonly Dictionary<string, TimeSpan> _paces = new()
    {
        [Everybody] = TimeSpan.FromMinutes(3),
        ["FLEET.GENERAL"] = TimeSpan.FromMinutes(7),
        ["FLEET.OFFICER"] = TimeSpan.FromMinutes(23),
        ["SQUAD.GENERAL"] = TimeSpan.FromMinutes(11),
    };

    private static readonly TimeSpan _earlier = TimeSpan.FromHours(1.5);

    // For how long nobody says in any chat what has been said in one.
    private static readonly TimeSpan _fresh = TimeSpan.FromMinutes(40);

    /// <summary>The chats of a player. They follow from the fleet and the squadron.</summary>
    public static IEnumerable<JsonObject> Of(PlayerState player)
    {
        yield return Chat("Halden Reach", $"game.{RealtimeChannels.Realm}", Everybody);
        foreach (var (key, kind) in new[] { ("fleet", "FLEET"), ("squad", "SQUAD") })
        {
            var group = player.Account[key];
            var id = group.Int("id", 0);
            if (id == 0)
                continue;
            var name = group.Text("slabel", "");
            yield return Chat(name, Channel(kind, "GENERAL", id), $"{kind}.GENERAL");
            // A squadron is too small to have any but its leader.
            if (key == "fleet" && group.Text("rank", "") is (FleetRoles.Leader or FleetRoles.Officer))
                yield return Chat(name, Channel(kind, "OFFICER", id), $"{kind}.OFFICER");
        }
    }

    /// <summary>The same as the client keeps them.</summary>
    public static JsonObject List(PlayerState player) => new() { ["chatInfoList"] = new JsonArray([.. Of(player)]) };

    /// <summary>Brings back what was said before the server started, and what others have said meanwhile.</summary>
    public static void Recall(Call call)
    {
        foreach (var chat in Of(call.Player))
        {
            if (call.Player.Hidden[Kept]?[chat.Text("channel")] is null)
                Chatter(call, chat, call.Now - _earlier);
        }
        foreach (var (channel, said) in call.Player.Hidden[Kept]?.AsObject() ?? [])
        {
            foreach (var line in said.Objects())
                call.Game.Pushes.Recall(ChannelsOf(call, channel, line), Write(call, line), Topic(line), At(line));
        }
    }

    /// <summary>Adds what the player says. Somebody may answer after a while.</summary>
    public static void Say(Call call, string channel, string chatType, string text, int severity, long destination = 0)
    {
        Tell(call, channel, new()
        {
            ["type"] = chatType,
            ["from"] = 0,
            ["to"] = destination,
            ["text"] = text,
            ["severity"] = severity,
            ["at"] = call.Now.ToUnixTimeMilliseconds(),
        });
        var (listeners, isFirst) = chatType == Private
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
        if (!JsonNode.DeepEquals(call.Account["chats"], chats))
            call.Set(call.Account, "chats", chats);
    }

    /// <summary>Lets the other captains say what they have to say by now.</summary>
    public static void GoOn(Call call, DateTimeOffset since)
    {
        var answers = call.Player.Hidden[Answers].Objects().ToList();
        var due = answers.FindAll(answer => answer.Long("at") <= call.Now.ToUnixTimeMilliseconds());
        if (due.Count > 0)
            call.Remember(Answers, new JsonArray([.. answers.Except(due).Select(answer => answer.DeepClone())]));
        foreach (var answer in due)
        {
            if (call.Captains.Find(answer.Int("from")) is { } captain)
                Speak(call, captain, answer.Text("channel"), answer.Text("type"), answer.Text("occasion"), call.Now);
        }
        foreach (var chat in Of(call.Player))
            Chatter(call, chat, since);
    }

    /// <summary>When each captain last said something that the player can read.</summary>
    public static Dictionary<int, DateTimeOffset> LastWords(PlayerState player) => (player.Hidden[Kept]?.AsObject() ?? [])
        .SelectMany(talk => talk.Value.Objects()).Where(line => line.Int("from") != 0)
        .GroupBy(line => line.Int("from")).ToDictionary(lines => lines.Key, lines => lines.Max(At));

    /// <summary>Gives a player in the middle of the game talks with a history.</summary>
    public static void Fill(PlayerState player, World world, DateTimeOffset now)
    {
        var own = player.Account.Long("kelmid");
        foreach (var talk in world["talks"].Objects())
        {
            var other = talk.Int("with");
            player.Hidden.Child(Kept)[RealtimeChannels.Conversation(own, PlayerState.KelmidOf(other))] = new JsonArray([.. talk["lines"].Objects().Select(line => new JsonObject
            {
                ["type"] = Private,
                ["from"] = line.Is("isOwn") ? 0 : other,
                ["to"] = line.Is("isOwn") ? PlayerState.KelmidOf(other) : own,
                ["text"] = line.Text("text"),
                ["isWorlds"] = true,
                ["severity"] = 0,
                ["at"] = now.AddMinutes(-line.Int("minutes")).ToUnixTimeMilliseconds(),
            })]);
        }
    }

    private static JsonObject Chat(string name, string channel, string chatType) =>
        new() { ["name"] = name, ["channel"] = channel, ["chatType"] = chatType, ["presence"] = false };

    private static string Channel(string kind, string who, int id) =>
        string.Create(CultureInfo.InvariantCulture, $"{kind.ToLowerInvariant()}.{who.ToLowerInvariant()}.{id}.{RealtimeChannels.Realm}");

    /// <summary>What others say of their own accord between two moments; of a long time only the latest.</summary>
    private static void Chatter(Call call, JsonObject chat, DateTimeOffset since)
    {
        var (channel, chatType) = (chat.Text("channel"), chat.Text("chatType"));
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
        if (chatType == Everybody)
            return captains.Online;
        var members = captains.In(int.Parse(channel.Split('.')[2], CultureInfo.InvariantCulture));
        if (chatType.EndsWith("OFFICER", StringComparison.Ordinal))
            members = members.Where(captain => captain.Rank is FleetRoles.Leader or FleetRoles.Officer);
        return members.OrderBy(captain => captain.SecondsAway).Take(4);
    }

    private static void Promise(Call call, Captain captain, string channel, string chatType, string occasion, int seconds) =>
        call.Remember(Answers, new JsonArray([.. call.Player.Hidden[Answers].Objects().Select(answer => answer.DeepClone()), new JsonObject
        {
            ["from"] = captain.Id,
            ["channel"] = channel,
            ["type"] = chatType,
            ["occasion"] = occasion,
            ["at"] = call.Now.AddSeconds(seconds).ToUnixTimeMilliseconds(),
        }]));

    private static bool Speak(Call call, Captain captain, string channel, string chatType, string occasion, DateTimeOffset at)
    {
        // Nobody says what has just been said, here or elsewhere.
        var talks = call.Player.Hidden[Kept]?.AsObject() ?? [];
        var said = talks[channel].Objects().TakeLast(12).Concat(talks.SelectMany(talk => talk.Value.Objects()).Where(line => (At(line) - at).Duration() < _fresh))
            .Select(line => line.Text("text")).ToHashSet();
        var text = captain.Say(occasion, call.Random);
        for (var i = 0; i < 8 && said.Contains(text); i++)
            text = captain.Say(occasion, call.Random);
        if (said.Contains(text) && occasion == "talk")
            return false;
        Tell(call, channel, new()
        {
            ["type"] = chatType,
            ["from"] = captain.Id,
            ["to"] = chatType == Private ? call.Account.Long("kelmid") : 0,
            ["text"] = text,
            ["severity"] = 0,
            ["at"] = at.ToUnixTimeMilliseconds(),
        });
        return true;
    }

    private static void Tell(Call call, string channel, JsonObject line)
    {
        var said = call.Player.Hidden[Kept]?[channel].Objects() ?? [];
        call.Remember(Kept, channel, new JsonArray([.. said.Append(line).TakeLast(MostKept).Select(kept => kept.DeepClone())]));
        // What was said while nobody listened is read later.
        if (line.Int("from") == 0 || call.Game.Pushes.SessionsOn(RealtimeChannels.PlayerInRealm(call.Player)).Count > 0)
            call.Push(ChannelsOf(call, channel, line), Write(call, line), Topic(line));
    }

    /// <summary>Both sides of a private talk get a message on a channel of their own, and find it again on that of the two.</summary>
    private static string[] ChannelsOf(Call call, string channel, JsonObject line)
    {
        if (line.Text("type") != Private)
            return [channel];
        var own = RealtimeChannels.PlayerInRealm(call.Player);
        return line.Int("from") == 0 && line.Long("to") != call.Account.Long("kelmid") ? [$"player.{line.Long("to")}.{RealtimeChannels.Realm}", own, channel] : [own, channel];
    }

    private static string? Topic(JsonObject line) => line.Text("type") == Private ? $"{line.Int("from")} {line.Long("to")}" : null;

    private static DateTimeOffset At(JsonObject line) => DateTimeOffset.FromUnixTimeMilliseconds(line.Long("at"));

    private static JsonObject Write(Call call, JsonObject line)
    {
        var captain = line.Int("from") == 0 ? null : call.Captains.Find(line.Int("from"));
        var name = captain?.Name ?? call.Character.Text("display_name");
        var sender = new JsonObject
        {
            ["id"] = captain?.Id ?? call.Player.Id,
            ["display_name"] = name,
            ["crew_avatar"] = captain?.Avatar ?? call.Character["crew_avatar"]?.DeepClone(),
        };
        return new()
        {
            ["chatType"] = line.Text("type"),
            ["message"] = captain is null && !line.Is("isWorlds") ? line.Text("text") : call.Translate(line.Text("text")),
            ["messageParams"] = new JsonArray(sender.ToJsonString()),
            ["severity"] = line.Int("severity"),
            ["sourceKelmid"] = captain is null ? call.Account.Long("kelmid") : captain.Kelmid,
            ["sourceName"] = name,
            ["destinationKelmid"] = line.Long("to"),
            ["timeSent"] = line.Long("at"),
        };
    }
}
