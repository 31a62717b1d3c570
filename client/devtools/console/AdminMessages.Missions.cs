/// <remarks>The star map, missions, quests, conflicts and factions.</remarks>
public static partial class AdminMessages
{
    public static NetMsg.Builder ListSystems() => Get("list_systems");

    public static NetMsg.Builder ListPlacesInSystem(string system) => Get("list_places_in_system").Param("system", system);

    public static NetMsg.Builder GivePlace(string place) => Get("give_place").Param("place", place);

    public static NetMsg.Builder GiveShipLoadout(string shipLoadout) => Get("give_ship_loadout").Param("ship_loadout", shipLoadout);

    public static NetMsg.Builder GiveMission(string mission) => Get("give_mission").Param("mission", mission);

    public static NetMsg.Builder SkipMission(string mission) => Get("skip_mission").Param("mission", mission);

    /// <summary>
    /// Level and stars are neighbouring ints, so their order matters: ("x", 2, 3) sends level 2 and
    /// stars 3. No range is checked here.
    /// </summary>
    public static NetMsg.Builder ForceMastery(string symbol, int level, int stars) =>
        Get("force_mastery").Param("symbol", symbol).Param("level", level).Param("stars", stars);

    /// <summary>
    /// The symbol travels as "quest", the same key that ClearQuestProgress uses.
    /// </summary>
    public static NetMsg.Builder StartFreestandingQuest(string questSymbol) => Get("start_freestanding_quest").Param("quest", questSymbol);

    public static NetMsg.Builder ClearQuestProgress(string quest) => Get("clear_quest_progress").Param("quest", quest);

    public static NetMsg.Builder StartConflict(string conflict) => Get("start_conflict").Param("conflict", conflict);

    public static NetMsg.Builder Conflicts() => Get("conflicts");

    public static NetMsg.Builder ResetConflicts() => Get("reset_conflicts");

    /// <summary>
    /// The amount is added to the request with its sign, so -50 goes out as a negative number.
    /// </summary>
    public static NetMsg.Builder ModifyReputation(string faction, int amount) => Get("modify_reputation").Param("faction", faction).Param("amount", amount);

    /// <summary>
    /// The action is shorter than the method's name: it ends in "shuttle_count", without "mission".
    /// </summary>
    public static NetMsg.Builder OverrideCompletedShuttleMissionCount(string faction, int count) =>
        Get("override_completed_shuttle_count").Param("faction", faction).Param("count", count);

    /// <summary>
    /// Takes no faction, so a caller can't single one out with this request.
    /// </summary>
    public static NetMsg.Builder ExpireFactionWinners(int seconds) => Get("expire_faction_winners").Param("seconds", seconds);

    /// <summary>
    /// Seconds are a float here, unlike the int of ExpireFactionWinners, so a fraction isn't cut
    /// off before Param gets it. The version is passed on as text, unread.
    /// </summary>
    public static NetMsg.Builder CalculateShulttleSpeedupCost(float seconds, string version) =>
        Get("calculate_shuttle_speedup_cost").Param("seconds", seconds).Param("version", version);
}
