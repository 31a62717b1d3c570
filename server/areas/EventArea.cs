using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Timed events.</summary>
internal static class EventArea
{
    public static void Map(Routes routes)
    {
        routes.Post("event/open", Open, "id");
        routes.Post("event/refresh", call => Refresh(call, Running(call)), "instance_id");
        routes.Post("event/refresh_all", RefreshAll);
        routes.Get("event/refresh_victory_points", call => call.Repeat(Running(call), "victory_points", "bonus_victory_points"), "instance_id");
    }

    private static void Open(Call call)
    {
        var opened = call.Character["events"].WithId(call.Int("id")) ?? throw new GameError(400, "There is no such event");
        if (opened.Text("status") == "Unstarted")
            call.Set(opened, "status", "Opened");
        Refresh(call, opened);
    }

    private static void RefreshAll(Call call)
    {
        foreach (var each in call.Character["events"]!.AsArray())
            Refresh(call, each!.AsObject());
    }

    private static JsonObject Running(Call call) =>
        call.Character["events"].Objects().FirstOrDefault(e => e.Int("instance_id") == call.Int("instance_id"))
        ?? throw new GameError(400, "This event is over");

    // A phase whose time is up is complete, and the next one is what the player sees.
    private static void Refresh(Call call, JsonObject refreshed)
    {
        var phases = refreshed["phases"]!.AsArray();
        var current = phases.Count(phase => Moment.Read(phase!["seconds_to_end"]!) <= call.Now);
        for (var i = 0; i < current; i++)
            phases[i]!["status"] = "complete";
        refreshed["opened_phase"] = Math.Min(current, phases.Count - 1);
        foreach (var key in new[] { "instance_id", "status", "phases", "opened_phase", "content" })
        {
            if (refreshed[key] is { } value)
                call.Set(refreshed, key, value.DeepClone());
        }
    }
}
