/// <summary>Says in a line what one can do with an item.</summary>
public static class ItemUse
{
    /// <summary>What the item itself is for, or all of its kind. Null for what explains itself.</summary>
    public static string? Of(ItemType type, string? symbol) => $"ItemUse_{symbol}".Translate() ?? $"ItemUse_{type}".Translate();
}
