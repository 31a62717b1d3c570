/// <remarks>The arena and the gauntlet.</remarks>
public static partial class AdminMessages
{
    public static void GeneratePvpTraffic(string symbol, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("generate_pvp_traffic", success, error).Param("division", symbol).Send();

    public static void SeedPvpLeaderboards(bool force, bool rand, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        var request = Get("seed_pvp_leaderboards", success, error);
        if (force) request.Param("force", true);
        if (rand) request.Param("rand", true);
        request.Send();
    }

    public static void FlushPvpDefs(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("flush_pvp_defs", success, error).Send();

    public static void FakePvpRewardMonth(int month, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fake_pvp_reward_month", success, error).Param("month", month).Send();

    public static void ExitGauntlet(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("exit_gauntlet", success, error).Send();

    public static void SeedGauntlet(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("seed_gauntlet", success, error).Send();

    public static void FillDailyGauntlet(int days, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fill_daily_gauntlet", success, error).Param("days", days).Send();

    /// <param name="symbol">Without one, the server chooses.</param>
    public static void ReplaceDailyGauntlet(string? symbol, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        var request = Get("replace_daily_gauntlet", success, error);
        if (!string.IsNullOrEmpty(symbol)) request.Param("symbol", symbol);
        request.Send();
    }

    public static void DestroyDailyGauntlet(string dateString, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("destroy_daily_gauntlet", success, error).Param("date", dateString).Send();

    public static void EndPlayersGauntlet(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("end_players_gauntlet", success, error).Send();

    public static void GauntletSkipCrewTimer(string seconds, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("gauntlet_skip_crew_timer", success, error).Param("seconds", seconds).Send();

    public static void ExpirePlayersGauntlet(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("expire_players_gauntlet", success, error).Send();
}
