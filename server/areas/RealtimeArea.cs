/*
 * Gives a client its channels and a token for them, and passes on what players write. Details
 * answers with the names of the channels; the publishing handlers check the text and hand it to
 * Talks.Say. Group chats come with a channel that must be among the player's own, while a private
 * chat's channel is made here from the two players' ids. Talks.Update and Talks.GoOn are also
 * registered to run with time.
 */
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
        routes.Get("notification/refresh_chat", Talks.Show);
        routes.Post("notification/publish_session_start", AnnounceSession, "uuid");
        routes.Post("notification/publish_chat", call => Publish(call, call.Text("channel"), call.Text("chatType")), "channel", "message", "chatType", "severity");
        // This route takes no chatType from the client, so its kind is fixed, and the check in
        // Publish is still made.
        routes.Post("notification/publish_game_chat", call => Publish(call, call.Text("channel"), ChatKind.Everybody), "channel", "message", "severity");
        routes.Post("notification/publish_private_chat", PublishPrivate, "destinationKelmid", "message", "severity");
        routes.Every(TimeSpan.Zero, "chats", Talks.Update);
        routes.Every(TimeSpan.FromSeconds(1), "talk", Talks.GoOn);
    }

    private static void Details(Call call)
    {
        Talks.Recall(call);
        // The answer is set as a whole here, where other handlers add to the reply piece by piece.
        call.Answer = new JsonObject
        {
            ["subscribeKey"] = RealtimeChannels.Realm,
            ["authenticationKey"] = call.Game.Tokens.Issue(call.Player, Tokens.Messages),
            ["playerChannel"] = RealtimeChannels.Player(call.Player),
            ["playerForRealmChannel"] = RealtimeChannels.PlayerInRealm(call.Player),
            ["gameNotificationChannel"] = RealtimeChannels.Game,
        };
    }

    private static void AnnounceSession(Call call) =>
        call.Game.Pushes.AddNews(call.Player, "KELMENGINE.SESSION", call.Text("uuid"));

    private static void Publish(Call call, string channel, string chatType)
    {
        // Channel and kind must belong to the same chat: a channel the player has, sent with the
        // kind of another, is refused.
        if (!Talks.Of(call.Player).Any(chat => chat.Channel == channel && chat.Kind == chatType))
            throw new GameError(403, "You are not in this chat");
        Talks.Say(call, channel, chatType, ReadMessage(call), ReadSeverity(call));
    }

    private static void PublishPrivate(Call call)
    {
        // The id comes as text, so one that is no whole number, or too large for a long, becomes a
        // GameError and not a failed parse.
        if (!long.TryParse(call.Text("destinationKelmid"), CultureInfo.InvariantCulture, out var other))
            throw new GameError(400, "There is no such player");
        Talks.Say(call, RealtimeChannels.Conversation(call.Player.Kelmid, other), ChatKind.Private, ReadMessage(call), ReadSeverity(call), other);
    }

    private static string ReadMessage(Call call)
    {
        // Spaces at both ends go before the length is measured, so a message of spaces counts as
        // empty. After that 500 characters pass and 501 don't.
        var text = call.Text("message").Trim();
        return text.Length is > 0 and <= LongestMessage ? text : throw new GameError(400, text.Length == 0 ? "The message is empty" : "The message is too long");
    }

    /// <summary>
    /// The severity may be left out, and is 0 then.
    /// </summary>
    private static int ReadSeverity(Call call) => call.Has("severity") ? call.Int("severity") : 0;
}
