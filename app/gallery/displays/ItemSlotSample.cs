/*
 * Shows one item of each rarity that the captain owns, lowest first.
 */
namespace App;

internal sealed class ItemSlotSample : Sample
{
    protected override void Show()
    {
        foreach (var item in Character.Get.items.DistinctBy(item => item.rarity).OrderBy(item => item.rarity)) Add<ItemDisplay>("ItemSlot").Set(item);
    }
}
