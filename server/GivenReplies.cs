using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The latest replies that told a player of changes. A reply can get lost on its way. Whoever then sends the same request again,
/// with the number that it had, gets the reply that was given: nothing is done or paid twice.
/// </summary>
internal static class GivenReplies
{
    /// <summary>The header with the number, which the client makes up. The reply repeats it, so that clients know who answers so.</summary>
    public const string Number = "Idempotency-Key";

    /// <summary>
    /// The header with the place of a reply among all that were given to requests with a number. Two that are under way at once may come in
    /// another order, and one that is given once more keeps its place.
    /// </summary>
    public const string Order = "Reply-Order";

    private const string Kept = "given_replies";
    private const int LongestNumber = 64;

    /// <summary>How many are kept however old they are, as after a night in which the computer slept.</summary>
    private const int Fewest = 10;

    // Clients ask again after a minute at the latest, and may have done much else meanwhile.
    private static readonly TimeSpan _longestWait = TimeSpan.FromMinutes(2);

    /// <summary>The reply that was given to a request, with its place; null for a request that is new.</summary>
    public static (JsonNode Reply, int Order)? Find(PlayerState player, string path, string number) =>
        player.Hidden[Kept].Objects().FirstOrDefault(given => given.Text("number") == number && given.Text("path") == path) is { } given
            ? (given["reply"]!.DeepClone(), given.Int("order", 0)) : null;

    public static void Keep(PlayerState player, string path, string number, JsonNode reply, int order, DateTimeOffset now)
    {
        if (number.Length is 0 or > LongestNumber)
            return;
        if (player.Hidden[Kept] is not JsonArray given)
            player.Hidden[Kept] = given = [];
        given.Add(new JsonObject { ["number"] = number, ["path"] = path, ["order"] = order, ["at"] = Moment.CountUp(now), ["reply"] = reply.DeepClone() });
        while (given.Count > Fewest && IsOver(given[0]!["at"]))
            given.RemoveAt(0);

        // The clock may have been set back.
        bool IsOver(JsonNode? at) => at is null || (now - Moment.Read(at)).Duration() > _longestWait;
    }
}
