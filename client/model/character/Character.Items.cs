public sealed partial class Character
{
    public List<Item> items = [];
    /// <summary>
    /// It notices a change of count, but not one item swapped for another. Code that does that must
    /// clear this index and _itemsById.
    /// </summary>
    private readonly RecordIndex<int, Item> _itemsByArchetype = new(item => item.ArchetypeId);
    private bool _itemCountChangeQueued;

    public Signal ItemsChanged { get; } = new();
    public Signal ItemCountChanged { get; } = new();

    /// <summary>
    /// Adds up the stacks of one archetype: 3 and 4 give 7, and no stack gives 0.
    /// </summary>
    public int GetItemCount(int archetypeId)
    {
        var count = 0;
        foreach (var item in _itemsByArchetype.Find(items, archetypeId)) count += item.Quantity;
        return count;
    }

    public Item? FindItemByArchetypeId(int archetypeId) => archetypeId == 0 ? null : _itemsByArchetype.FindFirst(items, archetypeId);

    public Item? GetItem(ItemType type, int rarity) => items.Find(item => item.Type == type && item.rarity == rarity);

    public void DispatchInventoryCountChanged() => ItemCountChanged.Raise();

    /// <summary>Tells listeners after the reply, when the list is whole: once, however many items it changes.</summary>
    internal void QueueInventoryCountChanged()
    {
        if (_itemCountChangeQueued) return;
        _itemCountChangeQueued = true;
        NetMsg.Response.ScheduleAfterDeserialize(() =>
        {
            // Reset before the signal, so that a listener that changes items can queue the next
            // one.
            _itemCountChangeQueued = false;
            DispatchInventoryCountChanged();
        });
    }

    private void SerializeItems(IStreamSerializer s)
    {
        var isLoaded = s.SerializeList("items", ref items);
        // Both indexes are cleared before ItemsChanged, so that listeners look up the new records
        // even if the count stayed the same.
        _itemsByArchetype.Clear();
        _itemsById.Clear();
        if (isLoaded) ItemsChanged.Raise();
    }
}
