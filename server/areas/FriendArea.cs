using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Friends. The player has none yet.</summary>
internal static class FriendArea
{
    public static void Map(Routes routes)
    {
        routes.Get("friend", _ => { });
        routes.Get("friend/online_friends", call => call.Answer = new JsonObject { ["onlineFriendsList"] = new JsonArray() }, "interval");
    }
}
