/*
 * Hands out missions by id or symbol, starts cadet missions and sends the cadet schedule. Info
 * picks the wanted ones from MissionRecord.All and passes each to Missions.Look, while a job runs
 * Openings.CatchUp every minute.
 */
namespace LocalServer.Areas;

/// <summary>Whole missions, for those that the client knows only in part.</summary>
internal static class MissionArea
{
    public static void Map(Routes routes)
    {
        routes.Every(TimeSpan.FromMinutes(1), "openings", (call, _) => Openings.CatchUp(call));
        routes.Get("mission/info", Info, "id", "symbol", "ids[]", "symbols[]");
        routes.Post("mission/enter_cadet", EnterCadet, "id", "cadet_overridden");
        routes.Get("cadet", call => call.Set(call.Character, Cadets.Schedule, Cadets.ScheduleFor(call.World, call.Now)));
    }

    private static void Info(Call call)
    {
        // One alone, or several at once.
        List<int> ids = [.. call.Ints("id"), .. call.Ints("ids[]")];
        // Ids and symbols are tested mission by mission, so one named both ways is looked at once,
        // and an unknown one is passed over without an error.
        List<string> symbols = [.. call.Texts("symbol"), .. call.Texts("symbols[]")];
        foreach (var archetype in MissionRecord.All(call.World).Where(mission => ids.Contains(mission.Id) || symbols.Contains(mission.Symbol)))
            Missions.Look(call, archetype);
    }

    private static void EnterCadet(Call call)
    {
        // No result of Check is used, so it can refuse just by throwing, and then Start isn't
        // reached.
        Cadets.Check(call, call.Int("id"));
        Missions.Start(call, call.Int("id"));
    }
}
