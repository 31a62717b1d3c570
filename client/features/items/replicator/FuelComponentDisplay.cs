/// <summary>An item that may be burnt: how much of it is left in the hold, and how much is in the tank.</summary>
/// <param name="kept">How many of it are not to be burnt.</param>
public sealed class FuelComponentDisplay(Item item, int kept = 0)
{
    public Item Item { get; } = item;
    public int InventoryQuantity { get; private set; } = item.Quantity - kept;
    public int FuelTankQuantity { get; private set; }

    /// <summary>What one of it gives.</summary>
    public int UnitFuel => ConfigFromServer.Instance.replicatorConfig.GetFuelValue(Item, 1);

    /// <summary>Does nothing when there is less.</summary>
    public void IncreaseFuelTankQuantity(int quantity)
    {
        if (quantity > InventoryQuantity) return;
        (InventoryQuantity, FuelTankQuantity) = (InventoryQuantity - quantity, FuelTankQuantity + quantity);
    }

    public void DecreaseFuelTankQuantity(int quantity)
    {
        FuelTankQuantity = Math.Max(0, FuelTankQuantity - quantity);
        InventoryQuantity = Math.Clamp(InventoryQuantity + quantity, 0, Item.Quantity - kept);
    }

    /// <summary>The best fuel comes first.</summary>
    public static void Sort(List<FuelComponentDisplay> entries)
    {
        var sorted = entries.OrderByDescending(entry => entry.UnitFuel).ThenBy(entry => entry.Item.name, StringComparer.CurrentCulture).ToArray();
        entries.Clear();
        entries.AddRange(sorted);
    }

    /// <summary>Shows it with a count of the caller's.</summary>
    public void ShowOn(SceneObject view, int quantity, Action onClick) => view.Get<ItemDisplay>()!
        .Set(Item, quantity, UIConfig.UIColor.White, useDefaultClickHandler: false, onClick: onClick, flash: Item.InOverflow);
}
