using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>How far developers are in their disputes.</summary>
internal static class AdminDisputeArea
{
    public static void Map(Routes routes)
    {
        routes.Get("admin/start_dispute", call => Disputes.Open(call, Archetype(call).Text("symbol")), "dispute");
        routes.Get("admin/give_dispute_points", GivePoints, "dispute", "faction", "points");
        routes.Get("admin/complete_dispute_missions", call => PlayToDecision(call, Find(call)), "dispute");
        routes.Get("admin/skip_dispute", Skip, "dispute");
    }

    private static void GivePoints(Call call)
    {
        var faction = Find(call)["factions"].Objects().FirstOrDefault(faction => faction.Text("symbol") == call.Text("faction")) ?? throw new DeveloperError(400, "This faction has no part in the dispute");
        call.Set(faction, "points", Math.Max(0, faction.Int("points") + call.Int("points")));
    }

    private static void PlayToDecision(Call call, JsonObject dispute)
    {
        call.Set(dispute, "started", true);
        Play(call, dispute.Int("first_mission"));
    }

    /// <summary>Ends a dispute, or all that are under way: as the player has decided, or else for the first faction.</summary>
    private static void Skip(Call call)
    {
        var skipped = call.Text("dispute").Length > 0 ? [Find(call)] : call.Character["disputes"].Objects().Where(dispute => dispute.Is("started")).ToList();
        foreach (var dispute in skipped)
        {
            PlayToDecision(call, dispute);
            var ways = dispute["factions"].Objects().Select(faction => faction.Int("resolution_mission_id")).ToList();
            var chosen = ways.Find(way => call.Character["accepted_missions"].WithId(way)?.Text("state") == "Started");
            Play(call, chosen == 0 ? ways[0] : chosen);
        }
    }

    private static void Play(Call call, int mission)
    {
        Missions.Start(call, mission);
        AdminMissionArea.Play(call, call.Character["accepted_missions"].WithId(mission)!);
    }

    private static JsonObject Archetype(Call call) => call.World.Find("disputes", call.Text("dispute")) ?? throw new GameError(400, "There is no such dispute");

    private static JsonObject Find(Call call) => call.Character["disputes"].WithId(Archetype(call).Int("id")) ?? throw new DeveloperError(400, "You don't have this dispute");
}
