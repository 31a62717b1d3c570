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
        var faction = dispute["factions"].Objects().FirstOrDefault(f => f.Int("resolution_mission_id") == call.Int("mission_id"));
        if (faction is null || faction.Int("points") < dispute.Int("min_points"))
            throw new GameError(400, "The dispute can't be resolved this way yet");
        Missions.Start(call, call.Int("mission_id"));
    }

    private static JsonObject Find(Call call) => call.Character["disputes"].WithId(call.Int("id")) ?? throw new GameError(400, "There is no such dispute");
}
