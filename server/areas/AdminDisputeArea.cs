/*
 * Moves disputes along for developers: opens them, gives points to a faction, sets the score, or
 * plays their missions. Archetype looks up the symbol from the request in the world, and Find
 * turns that into the player's own record, or throws if there is none. PlayToDecision plays the
 * first mission, and Skip builds on it by also playing the last mission of one side.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>How far developers are in their disputes.</summary>
internal static class AdminDisputeArea
{
    private const int NeighboursShown = 5;

    public static void Map(Routes routes)
    {
        routes.Get("admin/start_dispute", call => Disputes.Open(call, Archetype(call).Text("symbol")), "dispute");
        routes.Get("admin/give_dispute_points", GivePoints, "dispute", "faction", "points");
        routes.Get("admin/set_dispute_leaderboard", SetScore, "dispute", "score");
        routes.Get("admin/complete_dispute_missions", call => PlayToDecision(call, Find(call)), "dispute");
        routes.Get("admin/skip_dispute", Skip, "dispute");
    }

    private static void GivePoints(Call call)
    {
        var dispute = Find(call);
        var side = dispute.Sides.FirstOrDefault(side => side.Symbol == call.Text("faction")) ?? throw new DeveloperError(400, "This faction has no part in the dispute");
        Disputes.AddPoints(call, dispute, side, call.Int("points"));
    }

    private static void SetScore(Call call)
    {
        var dispute = Find(call);
        // A negative score becomes 0. The ranking is shown after the change, so that it is drawn
        // from the new score.
        dispute.Score = Math.Max(0, call.Int("score"));
        DisputeArea.ShowRanking(call, dispute, NeighboursShown);
    }

    private static void PlayToDecision(Call call, DisputeRecord dispute)
    {
        dispute.IsStarted = true;
        Play(call, dispute.FirstMission);
    }

    /// <summary>Ends a dispute, or all that are under way: as the player has decided, or else for the first faction.</summary>
    private static void Skip(Call call)
    {
        // A dispute that is named is taken even if it hasn't started. The list is fixed before the
        // loop, which itself sets IsStarted.
        var skipped = call.Text("dispute").Length > 0 ? [Find(call)] : call.Disputes.Where(dispute => dispute.IsStarted).ToList();
        foreach (var dispute in skipped)
        {
            PlayToDecision(call, dispute);
            var ways = dispute.Sides.Select(side => side.LastMission).ToList();
            // Find gives 0 if no last mission is under way, and 0 then stands for "undecided".
            // With sides ending in missions 71 and 72, a started 72 is played; if neither is
            // started, 71 is.
            var chosen = ways.Find(way => Missions.Find(call, way)?.State == MissionState.Started);
            Play(call, chosen == 0 ? ways[0] : chosen);
        }
    }

    private static void Play(Call call, int mission)
    {
        // Has to come first, because the next line counts on the player having the mission.
        Missions.Start(call, mission);
        AdminMissionArea.Play(call, Missions.Find(call, mission)!);
    }

    private static JsonObject Archetype(Call call) => call.World.Find("disputes", call.Text("dispute")) ?? throw new GameError(400, "There is no such dispute");

    private static DisputeRecord Find(Call call) => Disputes.Find(call, Archetype(call).Int("id")) ?? throw new DeveloperError(400, "You don't have this dispute");
}
