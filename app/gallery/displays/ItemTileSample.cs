/*
 * Shows item tiles side by side: the largest stack, the rarest item flashing, a crew member, a
 * selected piece of equipment and a claimed ship schematic.
 */
namespace App;

/// <summary>A tile for each state that it has.</summary>
internal sealed class ItemTileSample : Sample
{
    /// <summary>
    /// The shared width makes Add put a LayoutElement on each tile, so that they line up alike.
    /// </summary>
    private ItemDisplay Tile() => Add<ItemDisplay>("ItemTile", width: 132);

    protected override void Show()
    {
        var items = Character.Get.items;
        Tile().Set(items.MaxBy(item => item.Quantity));
        Tile().Set(items.MaxBy(item => item.rarity), flash: true);
        Tile().Set(Character.Get.crew.MaxBy(crew => crew.maxRarity));
        var chosen = Tile();
        chosen.Set(items.Find(item => item.Type == ItemType.Equipment));
        chosen.TriggerSelect(true);
        var claimed = Tile();
        claimed.Set(items.Find(item => item.Type == ItemType.ShipSchematic));
        claimed.claimed = true;
    }
}
