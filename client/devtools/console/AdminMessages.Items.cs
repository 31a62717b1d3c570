/// <remarks>Items, buffs and random grants.</remarks>
public static partial class AdminMessages
{
    /// <summary>For who adds callbacks and sends it.</summary>
    public static NetMsg.Builder MakeGiveByIdBuilder(int archetypeId, int quantity) =>
        NetMsg.Get("admin/give_item").Param("archetype_id", archetypeId).Param("quantity", quantity);

    public static NetMsg.Builder MakeGiveBuilder(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) => Get("give_item", success, error);

    /// <param name="useMail">Sends it to the mailbox.</param>
    public static void GiveItem(string archetype, int quantity, bool useMail, bool autoClaim, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        MakeGiveBuilder(success, error).Param("archetype", archetype).Param("quantity", quantity)
            .Param("use_mail", useMail ? "1" : "0").Param("auto_claim", autoClaim ? "1" : "0").Send();

    public static void GiveItemById(int archetypeId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) => GiveItemById(archetypeId, 1, success, error);

    public static void GiveItemById(int archetypeId, int quantity, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        MakeGiveBuilder(success, error).Param("archetype_id", archetypeId).Param("quantity", quantity).Send();

    public static void RemoveItem(int archetypeId, int quantity, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("remove_item", success, error).Param("archetype", archetypeId).Param("quantity", quantity).Send();

    public static void GiveRandomItems(int quantity, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_random_items", success, error).Param("quantity", quantity).Send();

    public static void GiveBeholdReward(string symbol, int quantity, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_behold_reward", success, error).Param("symbol", symbol).Param("quantity", quantity).Send();

    public static void GiveBuff(string archetype, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_buff", success, error).Param("archetype", archetype).Send();

    public static void RemoveBuff(string archetype, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("remove_buff", success, error).Param("archetype", archetype).Send();

    public static void ClearBuffs(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("clear_buff_char_cache", success, error).Send();
}
