using Core.GameServer.Net;

namespace Game.Season;

public static class SeasonMessages
{
    /// <param name="id">0 for all seasons.</param>
    public static NetMsg.Builder Refresh(int id = 0) => NetMsg.Get("season/refresh").Param("id", id);

    /// <summary>Claims all that the tiers reached so far bring. The reply is a <see cref="Rewards.EphemeralResponse"/>.</summary>
    public static NetMsg.Builder ClaimTierRewards(int id) => NetMsg.Post("season/claim_tier_rewards").Param("id", id);

    /// <param name="index">The tier up to which all are bought that are not reached yet. It is named and not counted, so that asking twice pays once.</param>
    public static NetMsg.Builder PurchaseThroughTier(int id, int index) => NetMsg.Post("season/purchase_tiers").Param("id", id).Param("index", index);

    /// <summary>The captain has seen that the season has begun.</summary>
    public static NetMsg.Builder Acknowledge(int id) => NetMsg.Post("season/acknowledge").Param("id", id);

    /// <summary>The captain has seen that the season is over.</summary>
    public static NetMsg.Builder Conclude(int id) => NetMsg.Post("season/conclude").Param("id", id);
}
