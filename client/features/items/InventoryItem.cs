/// <summary>A thing of the player's in a list from which one is chosen: its picture, and how many there are.</summary>
public sealed class InventoryItem : Component
{
    public Toggle toggle = null!;

    private readonly WebSprite itemIcon = null!;
    private readonly CanvasGroup amountCounterGroup = null!;
    private readonly Text stackedAmount = null!;

    public Item? item { get; private set; }

    public void SetItem(ToggleGroup? group, Item shown)
    {
        item = shown;
        itemIcon.ImageRef = shown.icon;
        amountCounterGroup.Alpha = shown.Quantity > 1 ? 1 : 0;
        stackedAmount.Value = FormatUtil.FormatAmount(shown.Quantity);
        toggle.Group = group;
    }
}
