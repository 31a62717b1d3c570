using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The other captains who are at a player's place. Only those who play are anywhere.</summary>
internal static class Visitors
{
    private const int Most = 3;

    /// <summary>One captain comes or leaves.</summary>
    public static void ComeOrGo(Call call, DateTimeOffset since)
    {
        var player = call.Player;
        var online = call.Captains.Online.ToList();
        // Who plays no longer has left, and who was at the place that the player has left counts no more.
        var present = player.Account["locationInfo"]?["locationInfoList"].Objects()
            .Where(visitor => online.Exists(captain => captain.Id == visitor.Int("player_id")) && JsonNode.DeepEquals(visitor["location"], player.Position.Json)).ToList() ?? [];
        var absent = online.FindAll(captain => !present.Exists(visitor => visitor.Int("player_id") == captain.Id));
        var comes = present.Count == 0 || present.Count < Most && call.Random.Next(2) == 0;
        if (comes && absent.Count == 0) return;

        var visitor = comes ? Describe(absent[call.Random.Next(absent.Count)], player) : present[call.Random.Next(present.Count)];
        call.Set(player.Account, "locationInfo", List(present.Where(other => other != visitor).Concat(comes ? [visitor] : [])));
        call.Game.Pushes.Add(RealtimeChannels.PlayerInRealm(player), new()
        {
            ["event"] = comes ? "KELMENGINE.LOCATIONARRIVED" : "KELMENGINE.LOCATIONLEFT",
            ["location_info"] = visitor.DeepClone(),
        });
    }

    public static JsonObject List(IEnumerable<JsonObject> visitors) => new() { ["locationInfoList"] = new JsonArray([.. visitors.Select(visitor => visitor.DeepClone())]) };

    public static JsonObject Describe(Captain captain, PlayerState player) => new()
    {
        ["gt"] = PlayerState.KelmidOf(captain.Id),
        ["player_id"] = captain.Id,
        ["display_name"] = captain.Name,
        ["portrait"] = CrewRecord.AvatarIcon(captain.Avatar),
        ["ship_model"] = captain.Ship.Model,
        ["location"] = player.Position.Json.DeepClone(),
    };
}
