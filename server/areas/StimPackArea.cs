namespace LocalServer.Areas;

/// <summary>What makes quests cheaper for a while.</summary>
internal static class StimPackArea
{
    public static void Map(Routes routes) => routes.Post("stim_pack/acknowledge_expiration", Expire);

    /// <summary>The client says when it has run out, and that is looked at here.</summary>
    private static void Expire(Call call)
    {
        if (call.Character["stimpack"]?["ends_in"] is { } end && Moment.Read(end) <= call.Now)
            call.Set(call.Character, "stimpack", null);
    }
}
