using Game.Archetype;

/// <summary>Calls back with the definitions of items, and with null for an id that is not an item's.</summary>
public static class ItemArchetypeCache
{
    /// <summary>The definitions come in the order of the ids.</summary>
    public static void WithArchetypes(IReadOnlyCollection<int> archetypeIds, Action<ItemArchetype?[]> callback)
    {
        var cache = ArchetypeCache.Get;
        foreach (var id in archetypeIds) cache.FetchById(id);
        cache.WaitForComplete(() => callback([.. archetypeIds.Select(id => cache.GetCached(id) as ItemArchetype)]));
    }

    public static void WithArchetype(int archetypeId, Action<ItemArchetype?> callback) =>
        WithArchetypes([archetypeId], archetypes => callback(archetypes[0]));

    public static void WithArchetype(string symbol, Action<ItemArchetype?> callback)
    {
        var cache = ArchetypeCache.Get;
        cache.FetchBySymbol(symbol);
        cache.WaitForComplete(() => callback(cache.GetCached(symbol) as ItemArchetype));
    }
}
