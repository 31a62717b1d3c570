using Core.Service;
using PlatformService = Core.Platform.SDK.PlatformService;

/// <summary>The player's rights.</summary>
public static class EntitlementMessages
{
    /// <summary>Asks for the player's rights. Listeners hear of a change from <see cref="Entitlements.EntitlementInfo"/>.</summary>
    public static void RefreshEntitlements() => NetMsg.SendAndGetLast("entitlement/refresh", isPost: false, RefreshStoreScopesOnSuccess, null);

    /// <summary>Coupons are rights, too.</summary>
    private static void RefreshStoreScopesOnSuccess(NetMsg.Response reply) => ServiceManager.ResolveIfExists<PlatformService>()?.Commerce.Refresh("");
}
