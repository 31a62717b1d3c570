/*
 * Connects requests, deeds and the clock to ObjectiveEvents, which holds the logic. Claims and
 * refreshes come in as requests, deeds reach Count through OnDeed, and GoOn runs every minute. The
 * developers' routes that advance an objective first find it by the request's text and then share
 * the same Advance.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Events made of objectives.</summary>
internal static class ObjectiveEventArea
{
    public static void Map(Routes routes)
    {
        routes.Get("objective_event/refresh", ObjectiveEvents.Refresh, "id");
        routes.Post("objective_event/claim_completion_rewards", call => ObjectiveEvents.ClaimCompletion(call, call.Int("id")), "id");
        routes.Post("objective_event/claim_participation_rewards", call => ObjectiveEvents.ClaimParticipation(call, call.Int("id")), "id");
        routes.Post("objective/claim_reward_for_objective", call => ObjectiveEvents.ClaimMilestone(call, call.Int("objective_id")), "objective_id");
        // Each id is cloned, since a JsonNode that has a parent in the world data can't be put
        // into another array.
        routes.Get("objective/pool", call => call.Ephemeral("objectives", new JsonArray([.. call.World["objectives"].Objects().Select(objective => objective["id"]!.DeepClone())])));
        routes.Post("objective/give_objective", Give, "objective");
        routes.Get("admin/objective_increment", call => ObjectiveEvents.Advance(call, ObjectiveEvents.FindObjective(call, call.Text("objective")), call.Int("delta")), "objective", "delta");
        // Completes by advancing with the greatest int instead of working out what is missing.
        routes.Get("admin/objective_fake_complete", call => ObjectiveEvents.Advance(call, ObjectiveEvents.FindObjective(call, call.Text("objective")), int.MaxValue), "objective");
        routes.Get("admin/reset_objective_event", call => ObjectiveEvents.Reset(call, call.Int("event")), "event");
        routes.OnDeed(ObjectiveEvents.Count);
        routes.Every(TimeSpan.FromMinutes(1), "objective events", (call, _) => ObjectiveEvents.GoOn(call));
    }

    /// <summary>For developers: players are given objectives by events alone.</summary>
    private static void Give(Call call)
    {
        // Must come before Give, as a refusal can reach this method just as an exception that ends
        // it.
        Rights.CheckDeveloper(call.Player);
        ObjectiveEvents.Give(call, call.Text("objective"));
    }
}
