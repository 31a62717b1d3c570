namespace App;

/// <summary>Things of which one is chosen.</summary>
internal sealed class InventoryCellsSample : Sample
{
    protected override void Show()
    {
        foreach (var item in Character.Get.items.Skip(6).Take(4)) Add<InventoryItem>("InventoryCell").SetItem(null, item);
    }
}
