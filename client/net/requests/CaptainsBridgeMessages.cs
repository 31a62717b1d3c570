/// <summary>
/// Builds the post that records the last opened bridge; callers send it.
/// </summary>
public static class CaptainsBridgeMessages
{
    public static NetMsg.Builder SaveLastOpenedBridge(string symbol) =>
        NetMsg.Post("captains_bridge/save_last_opened_bridge").Param("symbol", symbol);
}
