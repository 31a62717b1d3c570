using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The other captains who are at a player's place.</summary>
internal static class Visitors
{
    private const int Most = 3;

    /// <summary>One captain comes or leaves.</summary>
    public static void ComeOrGo(Call call, DateTimeOffset since)
    {
        var player = call.Player;
        // Who was at the place that the player has left counts no more.
        var present = player.Account["locationInfo"]?["locationInfoList"].Objects().Where(captain => JsonNode.DeepEquals(captain["location"], player.Character["location"])).ToList() ?? [];
        var absent = call.World["rivals"].Objects().Where(rival => !present.Any(captain => captain.Int("player_id") == rival.Int("id"))).ToList();
        var comes = present.Count == 0 || present.Count < Most && call.Random.Next(2) == 0;
        if (comes && absent.Count == 0) return;

        var captain = comes ? Captain(absent[call.Random.Next(absent.Count)], player) : present[call.Random.Next(present.Count)];
        var others = present.Where(other => other.Int("player_id") != captain.Int("player_id"));
        call.Set(player.Account, "locationInfo", new JsonObject
        {
            ["locationInfoList"] = new JsonArray([.. others.Concat(comes ? [captain] : []).Select(other => other.DeepClone())]),
        });
        call.Game.Pushes.Add(RealtimeChannels.PlayerInRealm(player), new()
        {
            ["event"] = comes ? "KELMENGINE.LOCATIONARRIVED" : "KELMENGINE.LOCATIONLEFT",
            ["location_info"] = captain.DeepClone(),
        });
    }

    private static JsonObject Captain(JsonObject rival, PlayerState player) => new()
    {
        ["gt"] = 7_000_000_000 + rival.Int("id"),
        ["player_id"] = rival.Int("id"),
        ["display_name"] = rival.Text("display_name"),
        ["portrait"] = Records.Picture($"crew/{rival.Text("crew")}"),
        ["ship_model"] = rival.Text("ship_model"),
        ["location"] = player.Character["location"]!.DeepClone(),
    };
}
