using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>How far developers are in their disputes.</summary>
internal static class AdminDisputeArea
{
    public static void Map(Routes routes)
    {
        routes.Get("admin/start_dispute", call => Disputes.Open(call, Archetype(call).Text("symbol")), "dispute");
        routes.Get("admin/give_dispute_points", GivePoints, "dispute", "faction", "points");
        routes.Get("admin/complete_dispute_missions", CompleteMissions, "dispute");
    }

    private static void GivePoints(Call call)
    {
        var faction = Find(call)["factions"].Objects().FirstOrDefault(faction => faction.Text("symbol") == call.Text("faction")) ?? throw new GameError(400, "This faction has no part in the dispute");
        call.Set(faction, "points", Math.Max(0, faction.Int("points") + call.Int("points")));
    }

    /// <summary>Plays the dispute up to its decision: each quest with one star, if it has none.</summary>
    private static void CompleteMissions(Call call)
    {
        var dispute = Find(call);
        call.Set(dispute, "started", true);
        Missions.Start(call, dispute.Int("first_mission"));
        var mission = call.Character["accepted_missions"].WithId(dispute.Int("first_mission"))!;
        while (mission["current_quest"] is JsonObject quest)
        {
            if (mission["quests"].WithId(quest.Int("id"))!["mastery_levels"].Objects().FirstOrDefault() is { } level && level["progress"]!.Int("goal_progress") == 0)
                Missions.AddStar(call, level);
            Missions.Complete(call, quest, mission);
        }
    }

    private static JsonObject Archetype(Call call) => call.World.Find("disputes", call.Text("dispute")) ?? throw new GameError(400, "There is no such dispute");

    private static JsonObject Find(Call call) => call.Character["disputes"].WithId(Archetype(call).Int("id")) ?? throw new GameError(400, "You don't have this dispute");
}
