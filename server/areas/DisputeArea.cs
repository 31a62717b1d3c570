using System.Text.Json.Nodes;

namespace LocalServer.Areas;

internal static class DisputeArea
{
    public static void Map(Routes routes)
    {
        routes.Post("dispute/accept", Accept, "id");
        routes.Post("dispute/start_resolution", StartResolution, "id", "mission_id");
    }

    private static void Accept(Call call)
    {
        var dispute = Find(call);
        call.Set(dispute, "started", true);
        Missions.Start(call, dispute.Int("first_mission"));
    }

    private static void StartResolution(Call call)
    {
        var dispute = Find(call);
        var first = call.Character["accepted_missions"].WithId(dispute.Int("first_mission"));
        if (first?.Text("state") != "Completed")
            throw new GameError(400, "The dispute can't be resolved yet");
        var ways = dispute["factions"].Objects().Select(faction => faction.Int("resolution_mission_id")).ToList();
        if (!ways.Contains(call.Int("mission_id")))
            throw new GameError(400, "The dispute can't be resolved this way");
        if (ways.Exists(way => call.Character["accepted_missions"].WithId(way)?.Text("state") is "Started" or "Completed"))
            throw new GameError(400, "The dispute is being resolved already");
        Missions.Start(call, call.Int("mission_id"));
    }

    private static JsonObject Find(Call call) => call.Character["disputes"].WithId(call.Int("id")) ?? throw new GameError(400, "There is no such dispute");
}
