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
        routes.OnDeed(ObjectiveEvents.Count);
        routes.Every(TimeSpan.FromMinutes(1), "objective events", (call, _) => ObjectiveEvents.GoOn(call));
    }
}
