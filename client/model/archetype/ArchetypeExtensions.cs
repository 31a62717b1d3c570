namespace Game.Archetype.Extensions;

/// <summary>What the player has of an item.</summary>
public static class ArchetypeExtensions
{
    /// <summary>The player's first stack of the item.</summary>
    public static Item? InventoryItem(this ItemArchetype archetype) => Character.Get.FindItemByArchetypeId(archetype.id);

    public static int InventoryCount(this ItemArchetype archetype) => Character.Get.GetItemCount(archetype.id);

    public static bool HasInventory(this ItemArchetype archetype) => archetype.InventoryCount() > 0;

    public static Item? SmallestItemStack(this ItemArchetype archetype) => Character.Get.FindSmallestStack(archetype.id);
}
