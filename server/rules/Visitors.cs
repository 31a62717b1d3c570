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
        var present = VisitorRecord.Of(player).Where(visitor => online.Exists(captain => captain.Id == visitor.Who) && visitor.IsAt(player.Position)).ToList();
        var absent = online.FindAll(captain => !present.Exists(visitor => visitor.Who == captain.Id));
        var comes = present.Count == 0 || present.Count < Most && call.Random.Next(2) == 0;
        if (comes && absent.Count == 0) return;

        var visitor = comes ? new(absent[call.Random.Next(absent.Count)], player.Position) : present[call.Random.Next(present.Count)];
        VisitorRecord.Set(call, present.Where(other => other != visitor).Concat(comes ? [visitor] : []));
        call.Game.Pushes.Add(RealtimeChannels.PlayerInRealm(player), new()
        {
            ["event"] = comes ? "KELMENGINE.LOCATIONARRIVED" : "KELMENGINE.LOCATIONLEFT",
            ["location_info"] = visitor.Json.DeepClone(),
        });
    }
}
