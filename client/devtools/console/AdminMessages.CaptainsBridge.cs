/// <remarks>The captain's bridge.</remarks>
public static partial class AdminMessages
{
    public static void CaptainsBridgeSetLevel(string groupSymbol, int level, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("captains_bridge_set_level", success, error).Param("group_symbol", groupSymbol).Param("level", level).Send();

    public static void CaptainsBridgeProgress(string groupSymbol, int percent, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("captains_bridge_set_progress", success, error).Param("group_symbol", groupSymbol).Param("percent", percent).Send();

    public static void CaptainsBridgeResetBuffs(string groupSymbol, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("captains_bridge_reset_buffs", success, error).Param("group_symbol", groupSymbol).Send();

    public static void CaptainsBridgeSetBuffLevel(string symbol, int level, string groupSymbol, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("captains_bridge_set_buff_level", success, error).Param("symbol", symbol).Param("level", level).Param("group_symbol", groupSymbol).Send();
}
