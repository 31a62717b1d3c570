/*
 * Builds the request for marketplace/refresh_total_claimables; sending it is left to the caller.
 */
namespace Game.Marketplace;

public static class MarketplaceMessages
{
    public static NetMsg.Builder RefreshTotalClaimables() => NetMsg.Get("marketplace/refresh_total_claimables");
}
