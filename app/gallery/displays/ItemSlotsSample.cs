namespace App;

/// <summary>A place for a thing to take along, empty and filled.</summary>
internal sealed class ItemSlotsSample : Sample
{
    protected override void Show()
    {
        Add<ItemSlotControl>("BoostSlot").SetSelectedItem(null);
        var filled = Add<ItemSlotControl>("BoostSlot");
        filled.SetSelectedItem(Character.Get.items.Find(item => item.Type == ItemType.ShuttleConsumable));
        Later(filled.OnConfirm);
    }
}
