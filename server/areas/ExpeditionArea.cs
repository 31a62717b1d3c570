/*
 * Ties the routes for expedition attempts to Expeditions, with the running event. Speeding up and
 * destroying an attempt both come down to End, and only the start reads the phase.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Attempts at the expeditions of events.</summary>
internal static class ExpeditionArea
{
    public static void Map(Routes routes)
    {
        routes.Post("event/start_expedition", call => Expeditions.Begin(call, GameEvents.Running(call), call.Int("phase")), "instance_id", "phase");
        routes.Post("event/speedup_expedition_attempt", call => Expeditions.End(call, GameEvents.Running(call)), "instance_id", "phase");
        routes.Post("event/destroy_expedition_attempt", call => Expeditions.End(call, GameEvents.Running(call)), "instance_id", "phase");
    }
}
