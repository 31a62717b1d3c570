/// <remarks>The star map, missions, quests, conflicts and factions.</remarks>
public static partial class AdminMessages
{
    public static void ListSystems(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("list_systems", success, error).Send();

    public static void ListPlacesInSystem(string system, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("list_places_in_system", success, error).Param("system", system).Send();

    public static void GivePlace(string place, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_place", success, error).Param("place", place).Send();

    public static void GiveShipLoadout(string shipLoadout, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_ship_loadout", success, error).Param("ship_loadout", shipLoadout).Send();

    public static void GiveMission(string mission, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_mission", success, error).Param("mission", mission).Send();

    public static void SkipMission(string mission, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("skip_mission", success, error).Param("mission", mission).Send();

    public static void ForceMastery(string symbol, int level, int stars, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("force_mastery", success, error).Param("symbol", symbol).Param("level", level).Param("stars", stars).Send();

    public static void StartFreestandingQuest(string questSymbol, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("start_freestanding_quest", success, error).Param("quest", questSymbol).Send();

    public static void ClearQuestProgress(string quest, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("clear_quest_progress", success, error).Param("quest", quest).Send();

    public static void StartConflict(string conflict, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("start_conflict", success, error).Param("conflict", conflict).Send();

    public static void Conflicts(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("conflicts", success, error).Send();

    public static void ResetConflicts(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("reset_conflicts", success, error).Send();

    public static void ModifyReputation(string faction, int amount, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("modify_reputation", success, error).Param("faction", faction).Param("amount", amount).Send();

    public static void OverrideCompletedShuttleMissionCount(string faction, int count, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("override_completed_shuttle_count", success, error).Param("faction", faction).Param("count", count).Send();

    public static void ExpireFactionWinners(int seconds, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("expire_faction_winners", success, error).Param("seconds", seconds).Send();

    public static void CalculateShulttleSpeedupCost(float seconds, string version, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("calculate_shuttle_speedup_cost", success, error).Param("seconds", seconds).Param("version", version).Send();
}
