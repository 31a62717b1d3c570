/// <remarks>The crew.</remarks>
public static partial class AdminMessages
{
    public static void GiveCrew(string archetype, int level, int rarity, int qslots, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_crew", success, error).Param("archetype", archetype).Param("level", level).Param("rarity", rarity).Param("qslots", qslots).Send();

    public static void GiveCrewWithTrait(string trait, int level, int rarity, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_crew_with_trait", success, error).Param("trait", trait).Param("level", level).Param("rarity", rarity).Send();

    public static void GiveAllCrewSlots(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_all_crew_slots", success, error).Send();

    public static void GiveXp(int crewId, int xp, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_xp", success, error).Param("crew", crewId).Param("xp", xp).Send();

    public static void ImmortalizeOwnedCrew(int archetypeid, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("immortalize_owned_crew", success, error).Param("archetype_id", archetypeid).Send();

    public static void ForceDirtyCollections(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("force_dirty_collections", success, error).Send();

    public static void AddZentrits(int crewId, int change, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Post("add_zentrits", success, error).Param("crew", crewId).Param("zentrits", change).Send();

    public static void SetCrewSlotExpiring(int crewId, int slotIndex, int seconds, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Post("relikit_expire", success, error).Param("crew", crewId).Param("slot", slotIndex).Param("seconds", seconds).Send();
}
