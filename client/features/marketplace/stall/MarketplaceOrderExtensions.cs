using Game.Archetype;
using Game.Zarod;

namespace Game.Marketplace;

/// <summary>What can be done with an order of the player's own.</summary>
internal static class MarketplaceOrderExtensions
{
    /// <summary>What is traded; null while it isn't known.</summary>
    public static IZarodInventoryArchetype? FindItem(this MarketplaceOrder order) => FindItem(order.archetypeId);

    public static IZarodInventoryArchetype? FindItem(int archetypeId) => ArchetypeCache.Get.GetCached(archetypeId) as IZarodInventoryArchetype;

    /// <summary>Ends it, and gives it as it was then: others may have taken a part of it. Null when the market refuses, which the player has been told then.</summary>
    public static async Task<MarketplaceOrder?> Cancel(this MarketplaceOrder order)
    {
        var request = order.orderType == OrderType.Sell ? MarketplaceMessages.CancelSaleListing() : MarketplaceMessages.CancelBuyOrder();
        var reply = await request.Param("id", order.id).SendAsync(lockUI: true);
        return ErrorPanel.TryHandleError(reply) ? null : reply.ConvertTo<MarketplaceMessages.CancelOrderEphemeralResponse>(MarketplaceMessages.Root).Order ?? order;
    }
}
