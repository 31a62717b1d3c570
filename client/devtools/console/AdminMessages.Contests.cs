/// <remarks>The arena and the gauntlet.</remarks>
public static partial class AdminMessages
{
    /// <summary>
    /// The symbol travels under the key "division".
    /// </summary>
    public static NetMsg.Builder GeneratePvpTraffic(string symbol) => Get("generate_pvp_traffic").Param("division", symbol);

    /// <summary>
    /// A flag is sent just when it is true, so (false, true) sends "rand" alone and (false, false)
    /// sends no parameters.
    /// </summary>
    public static NetMsg.Builder SeedPvpLeaderboards(bool force, bool rand)
    {
        var request = Get("seed_pvp_leaderboards");
        // The result of Param is dropped here, so this step relies on Param changing the builder
        // itself.
        if (force) request.Param("force", true);
        return rand ? request.Param("rand", true) : request;
    }

    public static NetMsg.Builder FlushPvpDefs() => Get("flush_pvp_defs");

    public static NetMsg.Builder FakePvpRewardMonth(int month) => Get("fake_pvp_reward_month").Param("month", month);

    public static NetMsg.Builder ExitGauntlet() => Get("exit_gauntlet");

    public static NetMsg.Builder SeedGauntlet() => Get("seed_gauntlet");

    public static NetMsg.Builder FillDailyGauntlet(int days) => Get("fill_daily_gauntlet").Param("days", days);

    /// <param name="symbol">Without one, the server chooses.</param>
    public static NetMsg.Builder ReplaceDailyGauntlet(string? symbol)
    {
        // Null and an empty string both leave the parameter out, so an empty "symbol" never
        // reaches the request.
        var request = Get("replace_daily_gauntlet");
        return string.IsNullOrEmpty(symbol) ? request : request.Param("symbol", symbol);
    }

    /// <summary>
    /// The date goes out as it was given; its format is not checked here.
    /// </summary>
    public static NetMsg.Builder DestroyDailyGauntlet(string dateString) => Get("destroy_daily_gauntlet").Param("date", dateString);

    public static NetMsg.Builder EndPlayersGauntlet() => Get("end_players_gauntlet");

    public static NetMsg.Builder GauntletSkipCrewTimer(string seconds) => Get("gauntlet_skip_crew_timer").Param("seconds", seconds);

    public static NetMsg.Builder ExpirePlayersGauntlet() => Get("expire_players_gauntlet");
}
