/*
 * Turns the plans of a ship into the ship itself. PlannedShip finds the ship by matching the
 * archetype id of the chosen plans with the id in the preview entries. That entry's currentAction
 * decides what the button says and what BuildShip does: switch to a ship already owned, or ask the
 * server to build or improve one.
 */
using static ShipSchematicManager;

/// <remarks>The pages of a ship's plans. Enough of them build it, or make it better.</remarks>
public sealed partial class ItemsInventoryPanel
{
    private BuyButton _buildButton = null!;

    /// <summary>Opens it with the plans of a ship, which make that better.</summary>
    public static async void OpenPlans(Ship ship)
    {
        await OpenWith(PanelState.Items);
        // Runs after OpenWith has made its own choice and replaces it. Without plans for this ship
        // that first choice stays.
        if (Character.Get.items.Find(item => item.ArchetypeId == ship.schematicId) is { } plans) UIMgr.Instance.FindPanel<ItemsInventoryPanel>()?.SelectItem(plans);
    }

    /// <summary>The ship that the chosen plans are of.</summary>
    private ShipPreviewEntry? PlannedShip => _selectedItem is { Type: ItemType.ShipSchematic } plans
        ? ShipSchematicManager.instance.GetShipPreviewEntries()?.Find(entry => entry.info?.id == plans.ArchetypeId)
        : null;

    /// <summary>
    /// Hidden when no plans are chosen, when no entry matches them, or when there is nothing to do.
    /// </summary>
    private void ShowBuildButton()
    {
        var ship = PlannedShip;
        _buildButton.Object.SetActive(ship is { currentAction: not ShipPreviewAction.NONE });
        if (ship?.info is not { } info) return;
        // With too few pages the button only reports progress, such as 40 of 100, and cannot be
        // pressed.
        _buildButton.Interactable = ship.currentAction != ShipPreviewAction.GET_SCHEMATIC;
        _buildButton.Set(ship.currentAction switch
        {
            ShipPreviewAction.BUILD => LanguageManager.Get("ShipBuild", info.cost),
            ShipPreviewAction.UPGRADE => LanguageManager.Get("ShipImprove", info.cost),
            ShipPreviewAction.SWITCH_TO => LanguageManager.Get("ShipFly"),
            _ => LanguageManager.Get("ShipPages", ship.count, info.cost),
        }, null);
    }

    private async void BuildShip()
    {
        if (PlannedShip is not { info: { } info } ship) return;
        // Switching goes by the id of the owned ship, while building below goes by that of the
        // ship's archetype.
        if (ship is { currentAction: ShipPreviewAction.SWITCH_TO, characterShip: { } owned })
        {
            ShipMessages.Switch(owned.id).OnError(ErrorPanel.DoStandardError).Send();
            return;
        }
        var reply = await ShipSchematicMessages.GainShip(info.id).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        Item.GainShipResponse gained = new();
        reply.DeserializeInto(gained);
        await SpecialRewardPopup.RevealAsync(popup => popup.ShowShip(gained.GetShip(), isUpgrade: gained.IsUpgrade));
        // Comes after the reveal has been waited for, so that nothing it brings up covers the new
        // ship.
        Character.Get.PerformChainStateCheckForPopops();
    }
}
