/*
 * Answers news from the server by fetching again, or forgetting, what the news has made stale:
 * wallet and inventory, the personal offer, or the catalogue.
 */
using Core.Service;
using Game.Offers;
using Game.Shop.FeaturedCrew;
using PlatformService = Core.Platform.SDK.PlatformService;

/// <summary>What the player has got or can buy.</summary>
internal static partial class ServerNews
{
    [News("GAME_REWARD.ISSUED")]
    [News("GAME_ITEM.ISSUED")]
    private static void OnReward() => CommerceMessages.RefreshPlayerWalletAndInventory();

    // The shop has it by then.
    [News("ADAPTIVE.OFFER")]
    private static void OnPersonalOffer() => AdaptiveOfferMessages.GetOffer().OnSuccess(static _ => StoreService.RefreshAdaptiveOffer()).Send();

    [News("commerce.refresh")]
    private static void OnCatalogue()
    {
        // ResolveIfExists gives null for a service that isn't there, and that step is then
        // skipped.
        ServiceManager.ResolveIfExists<PlatformService>()?.Commerce.Refresh("");
        // Packs may give other things now, so the cached answers about crew are dropped and asked
        // for again when needed.
        ServiceManager.ResolveIfExists<BundleInsightsProvider>()?.InvalidateCache();
    }
}
