using System.Text.Json.Nodes;
using LocalServer;

namespace Tests;

internal static class EventRecords
{
    /// <summary>The server's record of an event that the player has.</summary>
    public static JsonObject FindEvent(this PlayerState player, int instanceId) =>
        player.Character["events"].Objects().First(running => running.Int("instance_id") == instanceId);
}
