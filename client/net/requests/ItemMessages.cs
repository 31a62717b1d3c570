/// <summary>What the player does with items.</summary>
public static class ItemMessages
{
    public static NetMsg.Builder Equip(int crewId, long equipmentId, int slot) =>
        NetMsg.Post("item/equip").Param("crew", crewId).Param("equipment", equipmentId).Param("index", slot);

    /// <summary>Takes continuum equipment off.</summary>
    public static NetMsg.Builder UnequipRelikit(int crewId, int slot) => NetMsg.Post("item/unequip_relikit").Param("crew", crewId).Param("index", slot);

    public static NetMsg.Builder RefreshRelikit(int crewId, int archetypeId) => NetMsg.Get("item/refresh_relikit").Param("crew", crewId).Param("archetype", archetypeId);

    public static NetMsg.Builder Expire(long itemId) => NetMsg.Post("item/expire").Param("id", itemId);

    /// <summary>The time of a crew member has run out.</summary>
    public static NetMsg.Builder ExpireCrew(int crewId) => NetMsg.Post("item/expire_crew").Param("id", crewId);

    public static NetMsg.Builder Sell(long itemId) => NetMsg.Post("item/sell").Param("id", itemId);

    /// <param name="archetypeId">What to make.</param>
    /// <param name="crewBuffId">Who helps; 0 for nobody.</param>
    /// <param name="consumableId">What is used up to help; 0 for nothing.</param>
    /// <param name="oneTap">Whether missing parts are made first.</param>
    /// <param name="validityCheck">The hash of the recipe that the player has seen.</param>
    public static NetMsg.Builder Craft(int archetypeId, long crewBuffId, long consumableId, bool oneTap, string validityCheck)
    {
        var request = NetMsg.Post("item/craft").Param("id", archetypeId).Param("crew_buff_id", crewBuffId).Param("recipe_valid", validityCheck);
        if (oneTap) request.Param("one_tap", "true");
        if (consumableId != 0) request.Param("consumable", consumableId);
        return request;
    }

    /// <param name="targetArchetypeId">What to copy.</param>
    /// <param name="fuelQuantitiesById">The items that are burnt for it, and how many of each.</param>
    public static NetMsg.Builder Replicate(int targetArchetypeId, IReadOnlyDictionary<int, int> fuelQuantitiesById) =>
        NetMsg.Post("item/replicate").Param("id", targetArchetypeId)
            .DictionaryParam("fuels", fuelQuantitiesById.Select(fuel => KeyValuePair.Create(fuel.Key.ToString(System.Globalization.CultureInfo.InvariantCulture), fuel.Value)));
}
