namespace LocalServer.Areas;

/// <summary>Whole missions, for those that the client knows only in part.</summary>
internal static class MissionArea
{
    public static void Map(Routes routes)
    {
        routes.Every(TimeSpan.FromMinutes(1), "openings", (call, _) => Openings.CatchUp(call));
        routes.Get("mission/info", Info, "ids[]", "symbols[]");
        routes.Post("mission/enter_cadet", EnterCadet, "id", "cadet_overridden");
        routes.Get("cadet", call => call.Set(call.Character, Cadets.Schedule, Cadets.ScheduleFor(call.World, call.Now)));
    }

    private static void Info(Call call)
    {
        var wanted = MissionRecord.All(call.World).Where(mission => call.Ints("ids[]").Contains(mission.Id) || call.Texts("symbols[]").Contains(mission.Symbol));
        foreach (var archetype in wanted)
            Missions.Look(call, archetype);
    }

    private static void EnterCadet(Call call)
    {
        Cadets.Check(call, call.Int("id"));
        Missions.Start(call, call.Int("id"));
    }
}
