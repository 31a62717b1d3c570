namespace LocalServer;

/// <summary>
/// What players get for watching a film. Only the client sees one being watched, but how long a place then has no other is known here: it is
/// among the player's settings, from which the client has it, too.
/// </summary>
internal static class Films
{
    public const string Wheel = "qvm_rewarded_zarvo", Scan = "qvm_rewarded_scan", Warp = "qvm_rewarded_warp", CadetWarp = "qvm_cadet_warp", DoubleRewards = "qvm_rewarded_double_rewards", Shuttle = "qvm_rewarded_shuttle";

    private const string Everywhere = "master_limit", Pauses = "film_pauses";

    // The client counts whole minutes.
    private const int Tolerance = 1;

    /// <summary>Stands where money would be taken. Throws when there can't have been a film.</summary>
    public static void Pay(Call call, string place)
    {
        foreach (var paused in (string[])[Everywhere, place])
        {
            if (call.Player.Settings["video_ad_campaign_limit"]?[paused] is not { } limit || call.Player.Hidden[Pauses]?[paused] is { } end && Moment.Read(end) > call.Now)
                throw new GameError(400, "There is no film now");
            call.Remember(Pauses, paused, Moment.CountDown(call.Now.AddMinutes(limit.Int("period_minutes") - Tolerance)));
        }
    }
}
