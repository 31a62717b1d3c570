/*
 * Shows the first direct reward of a listing as an item tile, with its count. The tile comes from
 * the cached archetype, which ShopPanel fetches before it fills the stalls, or else from the
 * listing's own title and image.
 */
using Core.Platform.SDK.Payments;
using Game.Archetype;
using Game.Offers;

namespace Game.Shop;

/// <summary>Gives one thing, or a crew member, for honour.</summary>
public sealed class HonorStoreListingDisplay : AbstractShopListingDisplay
{
    private ItemDisplay _itemDisplay = null!;
    private Text countTxt = null!;

    /// <summary>The archetypes have been fetched before the stalls are shown.</summary>
    protected override void Setup(PlayerStoreView store, PlayerListingView listing)
    {
        base.Setup(store, listing);
        var obtain = listing.offer.obtain.Find(obtain => obtain.IsDirectGameReward());
        // A single thing, or no direct reward at all, leaves the count blank; only from two on is
        // there a number.
        countTxt.Value = obtain is { count: > 1 } ? $"× {FormatUtil.FormatAmount(obtain.count)}" : "";
        // A listing without a direct reward, and an archetype that isn't in the cache, both give
        // null here and end in the default case.
        switch (obtain is null ? null : ArchetypeCache.Get.GetCached(obtain.spec))
        {
            case CrewArchetype crew:
                _itemDisplay.Set(crew, useMaxRarity: true);
                break;
            case IDisplayableItemArchetype item:
                _itemDisplay.Set(item);
                break;
            default:
                _itemDisplay.Set(listing.offer.titles.TextFromListingArray(0), listing.SmallImage(0)?.ToImageRef(), -1, -1, 1);
                break;
        }
    }
}
