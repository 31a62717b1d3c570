namespace App;

/// <summary>A place for a thing to take along, empty and filled, and cells for things of which one is chosen.</summary>
internal sealed class ItemSlotsSample : Sample
{
    protected override void Show()
    {
        Add<ItemSlotControl>("BoostSlot").SetSelectedItem(null);
        var filled = Add<ItemSlotControl>("BoostSlot");
        filled.SetSelectedItem(Character.Get.items.Find(item => item.Type == ItemType.ShuttleConsumable));
        Later(filled.OnConfirm);
        var cells = new[] { 0, 7 }.Select(i => Character.Get.items[i]);
        foreach (var item in cells) Add<InventoryItem>("InventoryCell").SetItem(null, item);
    }
}
