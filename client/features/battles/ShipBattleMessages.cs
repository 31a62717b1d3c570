/// <summary>Starting battles, and reporting how they ended. A battle comes under "ship_battle".</summary>
public static class ShipBattleMessages
{
    /// <summary>Null for the crew leaves those at the stations who sit there.</summary>
    public static NetMsg.Builder StartForQuest(int questId, int masteryLevel, string? rosterIds)
    {
        var request = NetMsg.Post("ship_battles/start_for_quest").Param("id", questId).Param("mastery_level", masteryLevel);
        return rosterIds is null ? request : request.Param("roster_ids", rosterIds);
    }

    public static NetMsg.Builder StartForEvent(int eventInstanceId, int phase, string rosterIds) =>
        StartForEventCheat(eventInstanceId, phase).Param("roster_ids", rosterIds);

    /// <summary>An attack on the boss of a fleet's battle; status 410 when that is over.</summary>
    public static NetMsg.Builder StartForFleetBossBattle(int battleStatusId) =>
        NetMsg.Post("ship_battles/start_for_fleet_boss_battle").Param("status_id", battleStatusId);

    /// <summary>A battle of the arena.</summary>
    public static NetMsg.Builder CreateForId(int opponentId, int divisionId) => NetMsg.Post("ship_battles").Param("id", opponentId).Param("division", divisionId);

    /// <summary>May be sent again until an answer comes; the server pays once. Status 403 means that it won't take the report.</summary>
    public static NetMsg.Builder Complete(string result, byte[] log, int seconds) =>
        NetMsg.Post("ship_battles/complete").Param("result", result).Param("seconds", seconds)
            .Param("version", (int)ShipBattle.ProtocolVersion.CurrentVersion).AddBinaryData("log", log, "application/json");

    public static NetMsg.Builder Resign() => NetMsg.Post("ship_battles/resign");

    /// <summary>The reply is a <see cref="Quest.ShipBattleQuest"/>, to be played again.</summary>
    public static NetMsg.Builder ReplayDescription(int questId) => NetMsg.Get("ship_battles/replay_description").Param("id", questId);

    // For the developer console.
    public static NetMsg.Builder Create() => NetMsg.Post("ship_battles/start_for_test");
    public static NetMsg.Builder CreateForArchetype(string archetypeSymbol) => Create().Param("ship", archetypeSymbol);
    public static NetMsg.Builder CreateForOpponent(string opponentSymbol) => Create().Param("opponent", opponentSymbol);
    public static NetMsg.Builder StartForEventCheat(int eventInstanceId, int phase) =>
        NetMsg.Post("ship_battles/start_for_event").Param("instance_id", eventInstanceId).Param("phase", phase);
}
