namespace LocalServer.Areas;

/// <summary>What tutorials change for the player.</summary>
internal static class TutorialCommandArea
{
    public static void Map(Routes routes)
    {
        routes.Get("mission/accept", Accept, "symbol");
        routes.Post("crew/remove_all_npe", RemoveCrew);
        // Nobody evaluates it here.
        routes.Post("device_manager/add_device", _ => { });
    }

    private static void Accept(Call call)
    {
        var archetype = MissionRecord.Find(call.World, call.Text("symbol")) ?? throw new GameError(400, "There is no such mission");
        Missions.Start(call, archetype.Id);
    }

    /// <summary>Those whose record says that they are there only to teach the game.</summary>
    private static void RemoveCrew(Call call)
    {
        foreach (var member in call.Crew.Where(member => member.IsTeacher).ToList()) member.Remove();
    }
}
