using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The other captains who are at a player's place. Only those who play are anywhere.</summary>
internal static class Visitors
{
    private const int Most = 3;

    /// <summary>One captain comes or leaves, and the player is told.</summary>
    public static void ComeOrGo(Game game, PlayerState player)
    {
        var online = new Captains(game.World, player, game.Time.GetUtcNow()).Online.ToList();
        // Who was at the place that the player has left counts no more.
        var present = player.Account["locationInfo"]?["locationInfoList"].Objects().Where(captain => JsonNode.DeepEquals(captain["location"], player.Character["location"])).ToList() ?? [];
        var absent = online.Where(captain => !present.Any(other => other.Int("player_id") == captain.Id)).ToList();
        var leaves = present.Find(captain => !online.Any(other => other.Id == captain.Int("player_id")));
        var comes = leaves is null && (present.Count == 0 || present.Count < Most && game.Random.Next(2) == 0);
        if (comes && absent.Count == 0) return;

        var captain = comes ? Describe(absent[game.Random.Next(absent.Count)], player) : leaves ?? present[game.Random.Next(present.Count)];
        player.Account["locationInfo"] = List(present.Where(other => other != captain).Concat(comes ? [captain] : []));
        game.Pushes.Add(RealtimeChannels.PlayerInRealm(player), new()
        {
            ["event"] = comes ? "KELMENGINE.LOCATIONARRIVED" : "KELMENGINE.LOCATIONLEFT",
            ["location_info"] = captain.DeepClone(),
        });
    }

    public static JsonObject List(IEnumerable<JsonObject> captains) => new() { ["locationInfoList"] = new JsonArray([.. captains.Select(captain => captain.DeepClone())]) };

    public static JsonObject Describe(Captain captain, PlayerState player) => new()
    {
        ["gt"] = PlayerState.KelmidOf(captain.Id),
        ["player_id"] = captain.Id,
        ["display_name"] = captain.Name,
        ["portrait"] = captain.Avatar["icon"]!.DeepClone(),
        ["ship_model"] = captain.Ship.Text("model"),
        ["location"] = player.Character["location"]!.DeepClone(),
    };
}
