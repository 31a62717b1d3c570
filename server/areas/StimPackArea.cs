namespace LocalServer.Areas;

/// <summary>What makes quests cheaper for a while.</summary>
internal static class StimPackArea
{
    public static void Map(Routes routes)
    {
        routes.Post("stim_pack/acknowledge_expiration", Expire);
        routes.Get("admin/extend_stimpack", Extend, "seconds");
        routes.Get("admin/reset_stimpack", call => call.Set(call.Character, StimPacks.Key, null));
    }

    private static void Extend(Call call)
    {
        if (call.Int("seconds") < 1)
            throw new DeveloperError(400, "There must be at least one second");
        StimPacks.Open(call, TimeSpan.FromSeconds(call.Int("seconds")));
    }

    /// <summary>The client says when it has run out, and that is looked at here.</summary>
    private static void Expire(Call call)
    {
        if (StimPacks.EndOf(call) <= call.Now)
            call.Set(call.Character, StimPacks.Key, null);
    }
}
