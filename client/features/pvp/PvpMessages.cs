/// <summary>What the player asks of the arena.</summary>
public static class PvpMessages
{
    /// <summary>Asks for the timer of the rewards, which comes with the character.</summary>
    public static void RewardTimer(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("pvp/reward_timer").OnSuccess(success).OnError(error).Send();
}
