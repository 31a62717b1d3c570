public sealed partial class Character
{
    public List<Item> items = [];
    private bool _itemCountChangeQueued;

    public Signal ItemsChanged { get; } = new();
    public Signal ItemCountChanged { get; } = new();

    public void DispatchInventoryCountChanged() => ItemCountChanged.Raise();

    /// <summary>Has listeners hear after the reply, when the list is whole: once, however many items it changes.</summary>
    internal void QueueInventoryCountChanged()
    {
        if (_itemCountChangeQueued) return;
        _itemCountChangeQueued = true;
        NetMsg.Response.ScheduleAfterDeserialize(() =>
        {
            _itemCountChangeQueued = false;
            DispatchInventoryCountChanged();
        });
    }

    private void SerializeItems(IStreamSerializer s)
    {
        if (s.SerializeList("items", ref items)) ItemsChanged.Raise();
    }
}
