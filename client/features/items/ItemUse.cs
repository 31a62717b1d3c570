using Game.Archetype;

/// <summary>Says in a line what one can do with an item.</summary>
public static class ItemUse
{
    /// <summary>What the item itself is for, or all of its kind. Null for what explains itself.</summary>
    public static string? Of(ItemType type, string? symbol) => $"ItemUse_{symbol}".Translate() ?? $"ItemUse_{type}".Translate();

    /// <summary>What a keystone or a crate of them is for. They come before synthesis opens, so it says when that will be.</summary>
    public static string OfKeystone(Archetype archetype)
    {
        var (use, synthesis) = (LanguageManager.Get(archetype is KeystoneCrateArchetype ? "ItemUse_KeystoneCrate" : "ItemUse_Keystone"), GamePlaces.Get<SynthesisPlace>());
        return synthesis.IsLocked ? $"{use} {LanguageManager.Get(synthesis.LockText, synthesis.Level)}" : use;
    }
}
