/*
 * Pairs each action of the bridge screen with its POST endpoint and parameter names, and returns
 * the unsent builder; the strings are the contract with the server, so they can't be renamed here
 * alone.
 */
namespace Kelm.Scripts.CaptainsBridge;

/// <summary>Requests of the captain's bridge. The caller adds the callbacks, and sends.</summary>
public static class CaptainsBridgeMessages
{
    /// <summary>
    /// The upgrade popup passes the id of the buff itself as descriptionId.
    /// </summary>
    public static NetMsg.Builder UpgradeBuff(int descriptionId, string symbol) =>
        NetMsg.Post("captains_bridge/upgrade_buff").Param("buff_id", descriptionId).Param("symbol", symbol);

    public static NetMsg.Builder ClaimReward(int pos, string symbol) => NetMsg.Post("captains_bridge/claim_reward").Param("reward_position", pos).Param("symbol", symbol);

    public static NetMsg.Builder ClaimAllRewards(string symbol) => NetMsg.Post("captains_bridge/claim_all_rewards").Param("symbol", symbol);

    public static NetMsg.Builder SaveLastOpenedBridge(string symbol) => NetMsg.Post("captains_bridge/save_last_opened_bridge").Param("symbol", symbol);
}
