namespace App;

/// <summary>A tile for each state that it has.</summary>
internal sealed class ItemTileSample : Sample
{
    protected override void Show()
    {
        var items = Character.Get.items;
        Add<ItemDisplay>("ItemTile").Set(items.MaxBy(item => item.Quantity));
        Add<ItemDisplay>("ItemTile").Set(items.MaxBy(item => item.rarity), flash: true);
        Add<ItemDisplay>("ItemTile").Set(Character.Get.crew.MaxBy(crew => crew.maxRarity));
        var chosen = Add<ItemDisplay>("ItemTile");
        chosen.Set(items.Find(item => item.Type == ItemType.Equipment));
        chosen.TriggerSelect(true);
        var claimed = Add<ItemDisplay>("ItemTile");
        claimed.Set(items.Find(item => item.Type == ItemType.ShipSchematic));
        claimed.claimed = true;
    }
}
