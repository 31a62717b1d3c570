/*
 * Lets a player take up a dispute, choose how it ends, and see the ranking. Accept starts the
 * first mission; once that is completed, StartResolution starts the last mission of one side. Find
 * turns an unknown id into an error for each of the routes.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

internal static class DisputeArea
{
    public static void Map(Routes routes)
    {
        routes.Post("dispute/accept", Accept, "id");
        routes.Post("dispute/start_resolution", StartResolution, "id", "mission_id");
        routes.Get("dispute/leaderboard", call => ShowRanking(call, Find(call), call.Int("max")), "id", "max");
    }

    /// <summary>Answers with the captains round the player's place among all who work on the same dispute.</summary>
    public static void ShowRanking(Call call, DisputeRecord dispute, int most)
    {
        var places = call.Captains.Rank(new(dispute.Symbol, call.Player.Created ?? call.Now, call.Now, dispute.MostPoints), dispute.Score).ToList();
        var own = places.FindIndex(place => place.Who == call.Player.Id);
        // The window begins half its size before the player but stays full at the end of the list.
        // With 100 places and 10 wanted, index 50 starts it at 45 and index 98 at 90. A player who
        // isn't found has index -1 and gets the first places.
        call.Ephemeral("leaderboard", new JsonArray([.. places.Skip(Math.Clamp(own - most / 2, 0, Math.Max(0, places.Count - most))).Take(most).Select(place => place.Json)]));
    }

    private static void Accept(Call call)
    {
        var dispute = Find(call);
        dispute.IsStarted = true;
        Missions.Start(call, dispute.FirstMission);
    }

    private static void StartResolution(Call call)
    {
        var dispute = Find(call);
        // A mission that isn't found gives null, which isn't Completed either, so it is refused
        // too.
        if (Missions.Find(call, dispute.FirstMission)?.State != MissionState.Completed)
            throw new GameError(400, "The dispute can't be resolved yet");
        var ways = dispute.Sides.Select(side => side.LastMission).ToList();
        if (!ways.Contains(call.Int("mission_id")))
            throw new GameError(400, "The dispute can't be resolved this way");
        // Looks at all sides, not only the chosen one: once one way is started or completed, the
        // others are closed.
        if (ways.Exists(way => Missions.Find(call, way)?.State is MissionState.Started or MissionState.Completed))
            throw new GameError(400, "The dispute is being resolved already");
        Missions.Start(call, call.Int("mission_id"));
    }

    private static DisputeRecord Find(Call call) => Disputes.Find(call, call.Int("id")) ?? throw new GameError(400, "There is no such dispute");
}
