using VirtualList;

/// <summary>What the player has that the replicator can burn.</summary>
public sealed class FuelComponentsPanel : Component, IListSource
{
    private VirtualGridList inventoryList = null!;
    private DropDown itemTypeDropDown = null!;
    private SceneObject emptyGroup = null!;
    private ItemType[] itemTypesInDropDown = [];

    /// <summary>Whether something is so.</summary>
    public delegate bool Conditional();

    /// <summary>Takes the entry that the player has chosen, and how many of it.</summary>
    public Action<object, int>? OnFuelComponentClicked { get; set; }

    public Conditional? IsFuelTankFull { get; set; }

    /// <summary>How many more of an entry the tank takes.</summary>
    public Func<FuelComponentDisplay, int>? RoomInFuelTank { get; set; }

    public List<FuelComponentDisplay> FuelComponentsInventory { get; } = [];
    public List<FuelComponentDisplay> FuelComponentsForDisplay { get; } = [];

    /// <summary>None shows all.</summary>
    public ItemType ItemTypeFilter { get; private set; }

    public int Count => FuelComponentsForDisplay.Count;

    /// <param name="needed">How many of some items stay in the hold, since they are wanted for what the player is making.</param>
    public void Open(Dictionary<int, int>? needed = null)
    {
        ListTypes();
        ItemTypeFilter = ItemType.None;
        itemTypeDropDown.SetQuietly(0);
        var config = ConfigFromServer.Instance.replicatorConfig;
        FuelComponentsInventory.Clear();
        var kept = new Dictionary<int, int>(needed ?? []);
        foreach (var item in Character.Get.items.Where(item => config.CanFuelReplication(item) && !IsWanted(item)))
        {
            // Some things lie in several stacks.
            var here = Math.Min(item.Quantity, kept.GetValueOrDefault(item.ArchetypeId));
            if (here > 0) kept[item.ArchetypeId] -= here;
            FuelComponentsInventory.Add(new(item, here));
        }
        Refresh();
    }

    public void Close()
    {
        FuelComponentsInventory.Clear();
        FuelComponentsForDisplay.Clear();
        inventoryList.Clear();
    }

    /// <summary>Takes back what was in the tank.</summary>
    public void AddItemToInventory(object target, int quantity)
    {
        if (target is not FuelComponentDisplay entry) return;
        entry.DecreaseFuelTankQuantity(quantity);
        Refresh();
    }

    public void SetItem(SceneObject view, int index)
    {
        var entry = FuelComponentsForDisplay[index];
        entry.ShowOn(view, entry.InventoryQuantity, () => Choose(entry));
    }

    /// <summary>Plans burn only when their ship is as good as she can be.</summary>
    private static bool IsWanted(Item item) => item.Type == ItemType.ShipSchematic && !Character.Get.ships.Exists(ship => ship.schematicId == item.ArchetypeId && ship.schematicCostForNextLevel < 0);

    private void ListTypes()
    {
        var config = ConfigFromServer.Instance.replicatorConfig;
        var hasContinuum = Account.Instance.environment.continuumMissionEnabled;
        itemTypesInDropDown = [ItemType.None, .. Enum.GetValues<ItemType>().Where(type => config.IsFuel(type) && (hasContinuum || type is not (ItemType.Relikit or ItemType.Gizmo)))];
        itemTypeDropDown.Keys = [.. itemTypesInDropDown.Select(type => type == ItemType.None ? "FilterNone" : type.ToString())];
    }

    private void Filter(int index)
    {
        ItemTypeFilter = itemTypesInDropDown[index];
        Refresh();
    }

    private void Refresh()
    {
        FuelComponentsForDisplay.Clear();
        FuelComponentsForDisplay.AddRange(FuelComponentsInventory.Where(entry => entry.InventoryQuantity > 0 && (ItemTypeFilter == ItemType.None || entry.Item.Type == ItemTypeFilter)));
        FuelComponentDisplay.Sort(FuelComponentsForDisplay);
        inventoryList.SetSource(this);
        emptyGroup.SetActive(Count == 0);
    }

    private void Choose(FuelComponentDisplay entry)
    {
        if (OnFuelComponentClicked is not { } choose || IsFuelTankFull?.Invoke() != false) return;
        var most = Math.Min(entry.InventoryQuantity, RoomInFuelTank?.Invoke(entry) ?? int.MaxValue);
        if (most == 1)
        {
            choose(entry, 1);
            Refresh();
            return;
        }
        AddMultiplePopupPanel.Build().TTitle("FuelComponentAddTitle").TMessage("FuelComponentAddBody").ConfirmText(LanguageManager.Get("ContinuumContainerAdd"))
            .Item(entry.Item).Range(1, most).Target(entry)
            .OnConfirm((target, count) => choose(target!, count)).OnFinalize(Refresh).Show();
    }
}
