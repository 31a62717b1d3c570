using Game.Extensions;
using Game.Zarod;

namespace Game.Marketplace;

/// <summary>How other screens buy and sell one thing, without a way through the market where that can be spared.</summary>
internal static class MarketplaceVisit
{
    // What is traded comes from crew synthesis, so that has to be known first.
    public static bool IsPossible => !FeatureUnlocks.IsMarketplaceLocked() && TutorialStateMachineManager.IsTutorialCompleted("crew_crafting");

    /// <summary>Makes a deal at once when there is somebody to make it with, and else offers to go and name a price.</summary>
    public static async Task TradeOne(OrderType type, IZarodInventoryArchetype item)
    {
        var isBuying = type == OrderType.Buy;
        var reply = await MarketplaceMessages.AggregateForArchetype().Param("archetype", item.Symbol()).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        var market = reply.ConvertTo<MarketplaceMessages.AggregateForArchetypeEphemeralResponse>(MarketplaceMessages.Root).Aggregation;
        if ((isBuying ? market.SellCount : market.BuyCount) > 0)
            await MarketplaceBuySellPopup.OpenWith(isBuying ? MarketplaceBuySellPopup.PopupState.QuickBuy : MarketplaceBuySellPopup.PopupState.QuickSell, item, null, market.Low, market.High);
        else if (await ConfirmationPopupPanel.Build().TTitle("MarketplaceNavTo").TMessage(isBuying ? "MarketplaceNavToForBuyOrder" : "MarketplaceNavToForSellOrder").TDeed("MarketplaceGo").ShowAsync())
            await MarketplacePanel.OpenWith(navToSellOrder: !isBuying, navToBuyOrder: isBuying, populateWithItem: item);
    }
}
