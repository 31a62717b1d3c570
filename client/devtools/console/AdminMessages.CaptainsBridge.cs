/// <remarks>The captain's bridge.</remarks>
public static partial class AdminMessages
{
    /// <summary>
    /// Get puts "admin/" before the action, and nothing goes out until the caller sends the builder
    /// that comes back.
    /// </summary>
    public static NetMsg.Builder CaptainsBridgeSetLevel(string groupSymbol, int level) =>
        Get("captains_bridge_set_level").Param("group_symbol", groupSymbol).Param("level", level);

    public static NetMsg.Builder CaptainsBridgeProgress(string groupSymbol, int percent) =>
        Get("captains_bridge_set_progress").Param("group_symbol", groupSymbol).Param("percent", percent);

    public static NetMsg.Builder CaptainsBridgeResetBuffs(string groupSymbol) => Get("captains_bridge_reset_buffs").Param("group_symbol", groupSymbol);

    /// <summary>
    /// Both symbols are strings, so swapped ones still compile: the buff comes first and travels as
    /// "symbol", the group last as "group_symbol".
    /// </summary>
    public static NetMsg.Builder CaptainsBridgeSetBuffLevel(string symbol, int level, string groupSymbol) =>
        Get("captains_bridge_set_buff_level").Param("symbol", symbol).Param("level", level).Param("group_symbol", groupSymbol);
}
