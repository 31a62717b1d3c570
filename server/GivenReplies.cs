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

    /// <summary>The header with the place of a reply among all that the server has given. Two that are under way at once may come in another order.</summary>
    public const string Order = "Reply-Order";

    private const string Kept = "given_replies";
    private const int Most = 10;
    private const int LongestNumber = 64;

    public static JsonNode? Find(PlayerState player, string path, string number) =>
        player.Hidden[Kept].Objects().FirstOrDefault(given => given.Text("number") == number && given.Text("path") == path)?["reply"]!.DeepClone();

    public static void Keep(PlayerState player, string path, string number, JsonNode reply)
    {
        if (number.Length is 0 or > LongestNumber)
            return;
        if (player.Hidden[Kept] is not JsonArray given)
            player.Hidden[Kept] = given = [];
        given.Add(new JsonObject { ["number"] = number, ["path"] = path, ["reply"] = reply.DeepClone() });
        if (given.Count > Most)
            given.RemoveAt(0);
    }
}
