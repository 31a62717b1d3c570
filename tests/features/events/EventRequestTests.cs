/*
 * Compares what each builder of event and gather requests would send with a text written out by
 * hand. A row holds the verb, the expected text and the built request, and a single assertion goes
 * through them all. A new request needs no more than a row of its own.
 */
namespace Tests.Features.Events;

/// <summary>The requests of events name the same things in several ways, and the server takes no other.</summary>
public class EventRequestTests : GameTest
{
    /// <summary>
    /// In a POST row the path and the form fields follow each other without a separator, so
    /// "event/openid=4" is the path event/open with the field id=4. In a GET row the fields stand
    /// behind a question mark. The key for the same number differs: id to open, instance_id for
    /// most of the others, event_instance_id for gathering.
    /// </summary>
    [Fact]
    public void EachSaysWhatTheServerReads()
    {
        (string Verb, string Sent, NetMsg.Builder Request)[] table =
        [
            ("GET", "event/recently_completed", EventMessages.RecentlyCompletedEvents()),
            ("POST", "event/openid=4", EventMessages.Open(4)),
            ("POST", "event/refreshinstance_id=7", EventMessages.Refresh(7)),
            ("POST", "event/refresh_all", EventMessages.RefreshAll()),
            ("POST", "event/refresh_current_phaseinstance_id=7", EventMessages.RefreshCurrentPhase(7)),
            ("GET", "event/refresh_victory_points?instance_id=7", EventMessages.RefreshVictoryPoints(7)),
            ("POST", "event/claim_threshold_rewardsinstance_id=7", EventMessages.ClaimThresholdRewards(7)),
            ("POST", "event/claim_rank_rewardsinstance_id=7", EventMessages.ClaimRankRewards(7)),
            ("GET", "event/leaderboard?instance_id=7&max=50&type=top", EventMessages.Leaderboard(7, 50, EventMessages.Top)),
            ("GET", "event/squadron_leaderboard?instance_id=7&max=1&type=centered", EventMessages.SquadronLeaderboard(7, 1, EventMessages.Centered)),
            ("GET", "event/squadron_rank?instance_id=7", EventMessages.SquadronRank(7)),
            ("POST", "event/prepare_for_resolutioninstance_id=7", EventMessages.PrepareForResolution(7)),
            ("POST", "event/start_expeditioninstance_id=7&phase=1", EventMessages.StartExpedition(7, 1)),
            ("POST", "event/speedup_expedition_attemptinstance_id=7&phase=1", EventMessages.SpeedupExpeditionAttempt(7, 1)),
            ("POST", "event/destroy_expedition_attemptinstance_id=7&phase=1", EventMessages.DestroyExpeditionAttempt(7, 1)),
            ("POST", "event/reset_skirmish_progressioninstance_id=7&phase=1", EventMessages.ResetSkirmishProgression(7, 1)),
            ("POST", "event/skirmish_hull_repairinstance_id=7&phase=1", EventMessages.SkirmishHullRepair(7, 1)),
            ("POST", "event/skirmish_claim_lootinstance_id=7&phase=1", EventMessages.SkirmishClaimLoot(7, 1)),
            ("POST", "event/skirmish_reroll_lootinstance_id=7&phase=1", EventMessages.SkirmishRerollLoot(7, 1)),
            ("POST", "event/skirmish_difficultyinstance_id=7&phase=1&difficulty=elite", EventMessages.SkirmishDifficulty(7, 1, "elite")),
            ("POST", "admin/set_voyage_event_phase_completion_delayinstance_id=7&delay=90", EventMessages.SetPhaseCompletionDelay(7, 90)),
            ("POST", "gather/completeevent_instance_id=7&phase=1&pool=2&adventure=3", GatherMessages.Complete(7, 1, 2, 3)),
            ("POST", "gather/refreshevent_instance_id=7&phase=1&pool=2", GatherMessages.Refresh(7, 1, 2)),
        ];
        // The verb is taken from the builder's type, so whatever isn't a PostBuilder counts as
        // GET. The texts are compared whole, so the order of the fields matters too. Assert.All
        // goes on after a row that fails and reports all failing rows together.
        Assert.All(table, row => Assert.Equal((row.Verb, row.Sent), (row.Request is NetMsg.PostBuilder ? "POST" : "GET", SentBy(row.Request))));
    }
}
