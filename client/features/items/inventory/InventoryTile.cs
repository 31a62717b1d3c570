/// <summary>A thing on a shelf, with a mark when it will be gone.</summary>
public sealed class InventoryTile : Component
{
    private ItemDisplay tile = null!;
    private SceneObject expiryMark = null!;

    public void Set(Item item, bool isSelected, Action onClick)
    {
        tile.Set(item, useDefaultClickHandler: false, onClick: onClick, flash: item.InOverflow);
        tile.TriggerSelect(isSelected);
        expiryMark.SetActive(item.InOverflow);
    }
}
