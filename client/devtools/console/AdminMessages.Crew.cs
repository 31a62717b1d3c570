/// <remarks>The crew.</remarks>
public static partial class AdminMessages
{
    /// <summary>
    /// The archetype is text here, where ImmortalizeOwnedCrew takes a number and sends it as
    /// "archetype_id".
    /// </summary>
    public static NetMsg.Builder GiveCrew(string archetype, int level, int rarity, int qslots) =>
        Get("give_crew").Param("archetype", archetype).Param("level", level).Param("rarity", rarity).Param("qslots", qslots);

    public static NetMsg.Builder GiveCrewWithTrait(string trait, int level, int rarity) =>
        Get("give_crew_with_trait").Param("trait", trait).Param("level", level).Param("rarity", rarity);

    public static NetMsg.Builder GiveAllCrewSlots() => Get("give_all_crew_slots");

    /// <summary>
    /// The id travels as "crew", without an "_id" ending; AddZentrits and SetCrewSlotExpiring use
    /// the same key.
    /// </summary>
    public static NetMsg.Builder GiveXp(int crewId, int xp) => Get("give_xp").Param("crew", crewId).Param("xp", xp);

    public static NetMsg.Builder ImmortalizeOwnedCrew(int archetypeid) => Get("immortalize_owned_crew").Param("archetype_id", archetypeid);

    public static NetMsg.Builder ForceDirtyCollections() => Get("force_dirty_collections");

    /// <summary>
    /// Goes out through Post, not Get. The change keeps its sign, so -5 is sent as -5.
    /// </summary>
    public static NetMsg.Builder AddZentrits(int crewId, int change) => Post("add_zentrits").Param("crew", crewId).Param("zentrits", change);

    /// <summary>
    /// The action is relikit_expire, which the method's name doesn't show. The slot index is sent
    /// as given, without any shift.
    /// </summary>
    public static NetMsg.Builder SetCrewSlotExpiring(int crewId, int slotIndex, int seconds) =>
        Post("relikit_expire").Param("crew", crewId).Param("slot", slotIndex).Param("seconds", seconds);
}
