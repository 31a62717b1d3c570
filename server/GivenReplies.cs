using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace LocalServer;

/// <summary>
/// The replies that a game awaits. One can get lost on its way: then the game sends the same request again, with the number that it had, and
/// gets the reply that was given, so nothing is done or paid twice. With each new request it says to which ones it awaits replies. All others
/// before are over: their replies are forgotten, and what still comes of them isn't done.
/// </summary>
/// <param name="game">Tells apart the player's devices, and the times when the game was opened.</param>
internal sealed class GivenReplies(PlayerState player, string game, int number)
{
    /// <summary>The header with the game and the number, such as "3f2b/17". The reply repeats it, so that clients know who answers so.</summary>
    public const string Number = "Idempotency-Key";

    /// <summary>The header with the numbers of all requests to which the game awaits replies, such as "12 16 17".</summary>
    public const string Awaited = "Awaited-Replies";

    /// <summary>
    /// The header with the place of a reply among all that were given to requests with a number. Two that are under way at once may come in
    /// another order, and one that is given once more keeps its place.
    /// </summary>
    public const string Order = "Reply-Order";

    private const string Kept = "given_replies";
    private const int LongestName = 64, MostGames = 3, MostAwaited = 50;

    // The replies by their numbers, the newest request last; null for one that changed nothing or hasn't come.
    private JsonObject Replies => player.Hidden.Child(Kept).Child(game);

    /// <summary>Those of the game that sends a request; null when it has no number.</summary>
    public static GivenReplies? Of(PlayerState player, IHeaderDictionary request)
    {
        if ($"{request[Number]}".Split('/') is not [{ Length: > 0 and <= LongestName } game, var count] || !int.TryParse(count, out var number))
            return null;
        var given = new GivenReplies(player, game, number);
        given.Hear($"{request[Awaited]}".Split(' ', StringSplitOptions.RemoveEmptyEntries));
        return given;
    }

    public static void Forget(PlayerState player) => player.Hidden.Remove(Kept);

    /// <summary>Whether nobody waits for a reply any more, as when a request comes late for the second time.</summary>
    public bool IsOver => !Replies.ContainsKey($"{number}");

    /// <summary>The reply that was given to the request, with its place; null when there is none.</summary>
    public (JsonNode Reply, int Order)? Find() => Replies[$"{number}"] is { } given ? (given["reply"]!.DeepClone(), given.Int("order")) : null;

    public void Keep(JsonNode reply, int order) => Replies[$"{number}"] = new JsonObject { ["order"] = order, ["reply"] = reply.DeepClone() };

    private void Hear(string[] awaited)
    {
        var known = Replies;
        // An older one, which has been overtaken or comes again, knows less.
        if (known.Count > 0 && number <= int.Parse(known.GetAt(known.Count - 1).Key))
            return;
        var games = player.Hidden.Child(Kept);
        games[game] = new JsonObject(awaited.TakeLast(MostAwaited).Distinct().Where(other => other != $"{number}").Append($"{number}")
            .Select(other => KeyValuePair.Create(other, known[other]?.DeepClone())));
        if (games.Count > MostGames)
            games.RemoveAt(0);
    }
}
