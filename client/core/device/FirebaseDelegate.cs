using Core.Reporting;

/// <summary>Reports milestones of the game, where the server allows it for the player.</summary>
public static class FirebaseDelegate
{
    public static bool AnalyticsEnabled { get; set; }

    /// <summary>Whether milestones may be reported the server says for each player.</summary>
    [ForgetsPlayer]
    internal static void Reset() => AnalyticsEnabled = false;

    public static void SetUserId(string userId) => Reporter.Current.SetUser(userId);

    public static void TrackShipBattleStart(string missionSymbol, string shipSymbol, string opponentShipSymbol) =>
        Track("ship_battle_start", ("mission_symbol", missionSymbol), ("ship_symbol", shipSymbol), ("opponent_ship_symbol", opponentShipSymbol));

    // Those who read the reports know the parameter by this spelling.
    public static void TrackShipBattleEnd(string missionSymbol, bool succeess) =>
        Track("ship_battle_end", ("mission_symbol", missionSymbol), ("succeess", succeess.ToString()));

    public static void TrackShuttleComplete(string symbol, bool success, bool speedUp) =>
        Track("shuttle_complete", ("symbol", symbol), ("success", success.ToString()), ("speed_up", speedUp.ToString()));

    public static void TrackLevelAchieved(int newLevel) => Track("level_achieved", ("new_level", newLevel));

    public static void TrackVipLevelAchieved(int newLevel) => Track("level_up.vip", ("level", newLevel));

    public static void TrackCrewLeveledUp(string crewSymbol, int newLevel) =>
        Track("level_achieved", ("crew_symbol", crewSymbol), ("new_level", newLevel));

    private static void Track(string name, params ReadOnlySpan<(string, object)> values)
    {
        if (AnalyticsEnabled) Reporter.Current.Event(name, values);
    }
}
