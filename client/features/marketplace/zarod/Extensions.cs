namespace Game.Zarod;

/// <summary>What the player has of something that can be traded.</summary>
public static class Extensions
{
    public static long InventoryCount(this IZarodInventoryArchetype archetype) =>
        ZarodRoot.Get().Items.FirstOrDefault(item => item.id == archetype.Id)?.Quantity ?? 0;

    /// <summary>What such a key names behind its last point: "currency.ism_subcoin" is an "ism_subcoin". Null without one.</summary>
    public static string? ManagedCurrencyKeyAsArchetypeSymbol(this string key) => key.LastIndexOf('.') is >= 0 and var point ? key[(point + 1)..] : null;

    public static bool IsOwned(this IZarodInventoryArchetype archetype) => archetype.InventoryCount() > 0;
}
