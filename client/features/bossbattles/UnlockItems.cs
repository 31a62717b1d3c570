using Game.Archetype;

namespace Game.FleetBossBattles.UI;

/// <summary>The things that let a captain into a battle.</summary>
internal static class UnlockItems
{
    /// <summary>What the player has of the one that opens a battle; null for none.</summary>
    public static Item? Find(string? symbol) => Character.Get.GetFirstItemOfType(ItemType.FleetBossBattlesUnlock, symbol) is { Quantity: > 0 } item ? item : null;

    /// <summary>Null when there is no such thing.</summary>
    public static async Task<ImageRef?> FindIconAsync(string symbol)
    {
        if (await ArchetypeCache.Get.FetchBySymbolAsync<FBBUnlockAchetype>(symbol) is { } archetype) return archetype.icon;
        Log.Error($"Set icon for {symbol} failed!");
        return null;
    }
}
