/*
 * Builds the requests about objective events without sending them; the caller does that with
 * SendAsync. Refreshing is a Get, for all events or one id, and claiming is a Post.
 */
namespace Game.ObjectiveEvent;

public static class ObjectiveEventMessages
{
    public static NetMsg.Builder Refresh() => NetMsg.Get("objective_event/refresh");

    public static NetMsg.Builder Refresh(int id) => Refresh().Param("id", id);

    public static NetMsg.Builder ClaimCompletionRewards(int id) => NetMsg.Post("objective_event/claim_completion_rewards").Param("id", id);

    public static NetMsg.Builder ClaimParticipationRewards(int id) => NetMsg.Post("objective_event/claim_participation_rewards").Param("id", id);
}
