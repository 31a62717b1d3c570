/// <summary>Finds the player's items.</summary>
public sealed partial class Character
{
    /// <summary>
    /// Keyed by the item's own id. SerializeItems clears it, because the index refills by itself
    /// only when the list's count changes.
    /// </summary>
    private readonly RecordIndex<long, Item> _itemsById = new(item => item.id);

    /// <summary>
    /// Id 0 stands for no item, so it yields null without filling the index.
    /// </summary>
    public Item? FindItem(long itemId) => itemId == 0 ? null : _itemsById.FindFirst(items, itemId);

    public bool HasItemOfType(ItemType type) => items.Exists(item => item.Type == type);

    public Item? GetFirstItemOfType(ItemType type, string? itemSymbol = null) =>
        items.Find(item => item.Type == type && (itemSymbol is null || item.symbol == itemSymbol));

    /// <summary>
    /// Stacks of 5, 2 and 2 give the first stack of 2; without a stack the result is null.
    /// </summary>
    public Item? FindSmallestStack(int archetypeId) => _itemsByArchetype.Find(items, archetypeId).MinBy(item => item.Quantity);

    /// <summary>
    /// Several stacks can share an archetype, so Distinct keeps each id once.
    /// </summary>
    public List<int> GetAllShuttleTokenArchetypeIds() =>
        [.. items.Where(item => item.Type == ItemType.ShuttleToken).Select(item => item.ArchetypeId).Distinct()];

    public int GetShuttleTokenCount(int archetypeId) => GetItemCount(archetypeId);

    public OpenPack? FindOpenPack(int openPackId) => openPackId == 0 ? null : openPacks.Find(pack => pack.id == openPackId);

    /// <summary>The id of a crew member, an item or a mission, whichever has the symbol; 0 when none does.</summary>
    public long GetIdForSymbol(string anySymbol) =>
        TryToFindFirstCrewWithSymbol(anySymbol)?.id ?? items.Find(item => item.symbol == anySymbol)?.id ?? GetMissionBySymbol(anySymbol)?.id ?? 0;
}
