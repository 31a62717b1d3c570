/// <remarks>The pages of a ship's plans. Enough of them build it, or make it better.</remarks>
public sealed partial class ItemsInventoryPanel
{
    private BuyButton _buildButton = null!;

    private void ShowBuildButton()
    {
        var ship = _selectedItem is { Type: ItemType.ShipSchematic } plans
            ? ShipSchematicManager.instance.GetShipPreviewEntries()?.Find(entry => entry.info?.id == plans.ArchetypeId)
            : null;
        _buildButton.Object.SetActive(ship?.info is { cost: > 0 });
        if (ship?.info is not { } info) return;
        _buildButton.Interactable = ship.IsNotificationAction;
        _buildButton.Set(!ship.IsNotificationAction ? LanguageManager.Get("ShipPages", ship.count, info.cost) : LanguageManager.Get(ship.IsOwned ? "ShipImprove" : "ShipBuild", info.cost), null);
    }

    private async void BuildShip()
    {
        if (_selectedItem is not { } plans) return;
        var reply = await ShipSchematicMessages.GainShip(plans.ArchetypeId).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        Item.GainShipResponse gained = new();
        reply.DeserializeInto(gained);
        await SpecialRewardPopup.RevealAsync(popup => popup.ShowShip(gained.GetShip(), isUpgrade: gained.IsUpgrade));
        Character.Get.PerformChainStateCheckForPopops();
    }
}
