using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The way of a client to the messages, and the messages of players to each other.</summary>
internal static class RealtimeArea
{
    private const int LongestMessage = 500;

    public static void Map(Routes routes)
    {
        routes.Get("notification/subscriber_details", Details);
        routes.Get("notification/refresh_chat", call => call.Show(call.Account, "chats", call.Account["chats"] ?? new JsonObject { ["chatInfoList"] = new JsonArray() }));
        routes.Post("notification/publish_session_start", AnnounceSession, "uuid");
        routes.Post("notification/publish_chat", call => Publish(call, call.Text("channel"), call.Text("chatType")), "channel", "message", "chatType", "severity");
        routes.Post("notification/publish_game_chat", call => Publish(call, call.Text("channel"), "KELMENGINE.GAME"), "channel", "message", "severity");
        routes.Post("notification/publish_private_chat", PublishPrivate, "destinationKelmid", "message", "severity");
    }

    private static void Details(Call call) => call.Answer = new JsonObject
    {
        ["subscribeKey"] = RealtimeChannels.Realm,
        ["authenticationKey"] = call.Game.Tokens.Issue(call.Player, Tokens.Messages),
        ["playerChannel"] = RealtimeChannels.Player(call.Player),
        ["playerForRealmChannel"] = RealtimeChannels.PlayerInRealm(call.Player),
        ["gameNotificationChannel"] = RealtimeChannels.Game,
    };

    private static void AnnounceSession(Call call) =>
        call.Game.Pushes.Add(RealtimeChannels.PlayerInRealm(call.Player), Push("KELMENGINE.SESSION", call.Text("uuid")));

    private static void Publish(Call call, string channel, string chatType)
    {
        if (!RealtimeChannels.Chats(call.Player).Any(chat => chat.Text("channel") == channel))
            throw new GameError(403, "You are not in this chat");
        call.Game.Pushes.Add(channel, Chat(call, chatType, 0));
    }

    private static void PublishPrivate(Call call)
    {
        if (!long.TryParse(call.Text("destinationKelmid"), CultureInfo.InvariantCulture, out var other))
            throw new GameError(400, "There is no such player");
        var own = call.Account.Long("kelmid");
        var conversation = RealtimeChannels.Conversation(own, other);
        var isFirst = call.Game.Pushes.Read(conversation, 1).Count == 0;
        Send(Chat(call, "KELMENGINE.PRIVATE", other));
        if (call.Captains.All.FirstOrDefault(captain => PlayerState.KelmidOf(captain.Id) == other) is { } captain)
            Send(Chat("KELMENGINE.PRIVATE", call.Translate(captain.Say(isFirst ? "greeting" : "reply", call.Random)), 0, other, captain.Name, own, call.Now));

        // Both sides get the message, and find it again later.
        void Send(JsonObject message)
        {
            foreach (var channel in new[] { $"player.{other}.{RealtimeChannels.Realm}", RealtimeChannels.PlayerInRealm(call.Player), conversation }.Distinct())
                call.Game.Pushes.Add(channel, message);
        }
    }

    private static JsonObject Chat(Call call, string chatType, long destination)
    {
        var text = call.Text("message").Trim();
        if (text.Length is 0 or > LongestMessage)
            throw new GameError(400, text.Length == 0 ? "The message is empty" : "The message is too long");
        return Chat(chatType, text, call.Has("severity") ? call.Int("severity") : 0, call.Account.Long("kelmid"), call.Character.Text("display_name"), destination, call.Now);
    }

    private static JsonObject Chat(string chatType, string text, int severity, long source, string name, long destination, DateTimeOffset sent) => new()
    {
        ["chatType"] = chatType,
        ["message"] = text,
        ["severity"] = severity,
        ["sourceKelmid"] = source,
        ["sourceName"] = name,
        ["destinationKelmid"] = destination,
        ["timeSent"] = sent.ToUnixTimeMilliseconds(),
    };

    /// <summary>News for the game, as the client tells them apart.</summary>
    public static JsonObject Push(string type, string text = "", params IEnumerable<string> parameters) => new()
    {
        ["pid"] = RealtimeChannels.Realm,
        ["context"] = type,
        ["messageFull"] = text,
        ["messageParams"] = new JsonArray([.. parameters.Select(p => (JsonNode)p)]),
    };
}
