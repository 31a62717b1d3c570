/// <remarks>Items, buffs and random grants.</remarks>
public static partial class AdminMessages
{
    /// <summary>For the places of other features in which developers give themselves things.</summary>
    public static NetMsg.Builder MakeGiveByIdBuilder(int archetypeId, int quantity) => GiveItemById(archetypeId, quantity);

    /// <summary>
    /// A give_item request that doesn't yet say what to give. GiveItem and GiveItemById both start
    /// from it, so a change of the action here reaches both; other callers must add the item
    /// themselves.
    /// </summary>
    public static NetMsg.Builder MakeGiveBuilder() => Get("give_item");

    /// <param name="useMail">Sends it to the mailbox.</param>
    public static NetMsg.Builder GiveItem(string archetype, int quantity, bool useMail, bool autoClaim) =>
        MakeGiveBuilder().Param("archetype", archetype).Param("quantity", quantity).Param("use_mail", useMail ? "1" : "0").Param("auto_claim", autoClaim ? "1" : "0");

    /// <summary>
    /// Names the item by number as "archetype_id", where GiveItem sends text as "archetype". It
    /// leaves out "use_mail" and "auto_claim".
    /// </summary>
    public static NetMsg.Builder GiveItemById(int archetypeId, int quantity = 1) => MakeGiveBuilder().Param("archetype_id", archetypeId).Param("quantity", quantity);

    /// <summary>
    /// Here the number travels as "archetype", not as "archetype_id" as in GiveItemById, so the two
    /// keys can't be swapped for one another.
    /// </summary>
    public static NetMsg.Builder RemoveItem(int archetypeId, int quantity) => Get("remove_item").Param("archetype", archetypeId).Param("quantity", quantity);

    public static NetMsg.Builder GiveRandomItems(int quantity) => Get("give_random_items").Param("quantity", quantity);

    public static NetMsg.Builder GiveBeholdReward(string symbol, int quantity) => Get("give_behold_reward").Param("symbol", symbol).Param("quantity", quantity);

    public static NetMsg.Builder GiveBuff(string archetype) => Get("give_buff").Param("archetype", archetype);

    public static NetMsg.Builder RemoveBuff(string archetype) => Get("remove_buff").Param("archetype", archetype);

    /// <summary>
    /// The action is clear_buff_char_cache, which the method's name doesn't show.
    /// </summary>
    public static NetMsg.Builder ClearBuffs() => Get("clear_buff_char_cache");
}
