using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What has changed for a player without a request. A push makes the client ask, and the next reply tells it, whichever request that
/// answers: were the values in the push, it could come late and bring back old ones. A client that has lost an answer for good asks for the whole
/// player, so nothing is told twice.
/// </summary>
internal static class News
{
    private const string Untold = "news";
    private const string Type = "PLAYER.CHANGED";

    public static void Add(Game game, PlayerState player, JsonNode changes)
    {
        // What is for a caller alone finds none here.
        var news = changes.Objects().Where(change => change.Text("action") != "ephemeral").Select(change => change.DeepClone()).ToList();
        if (news.Count == 0)
            return;
        if (player.Hidden[Untold] is not JsonArray untold)
            player.Hidden[Untold] = untold = [];
        news.ForEach(untold.Add);
        game.Pushes.AddNews(player, Type);
    }

    /// <summary>Puts the news before the changes of a reply, and says whether there were any.</summary>
    public static bool Tell(PlayerState player, JsonArray reply)
    {
        if (player.Hidden[Untold] is not JsonArray untold)
            return false;
        foreach (var (place, change) in untold.Index())
            reply.Insert(place, change!.DeepClone());
        return Forget(player);
    }

    /// <summary>For a player who is told everything anyway.</summary>
    public static bool Forget(PlayerState player) => player.Hidden.Remove(Untold);
}
