namespace Game.Zarod;

/// <summary>What the player has of something that can be traded.</summary>
public static class Extensions
{
    public static long InventoryCount(this IZarodInventoryArchetype archetype) =>
        ZarodRoot.Get().Items.FirstOrDefault(item => item.id == archetype.Id)?.Quantity ?? 0;

    public static bool IsOwned(this IZarodInventoryArchetype archetype) => archetype.InventoryCount() > 0;
}
