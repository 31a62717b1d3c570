namespace Game.ShipCollection;

/// <summary>Names a ship that the captain has all plans for, until she is built or improved. His own comes first, and then the best.</summary>
[HomePart(HomeArea.Rows, 20)]
public sealed class ShipReadyRow : Component, IHomePart
{
    private readonly Text shipName = null!;
    private readonly Text deed = null!;
    private readonly Box ring = null!;
    private ShipSchematicManager.ShipPreviewEntry? _ready;

    public ISignal?[] Changes => [ShipSchematicManager.instance.BuildableShipsChanged];

    public bool Show()
    {
        _ready = ShipSchematicManager.instance.GetShipPreviewEntries()?.Where(static entry => entry.IsNotificationAction).MaxBy(static entry => (entry.IsCurrentShip, entry.info!.ship!.rarity));
        if (!Account.Instance.npe_complete || _ready?.info?.ship is not { } ship) return false;
        shipName.SetPlain(ship.name);
        deed.Key = _ready.IsOwned ? "UpgradeShip" : "BuildShip";
        ring.Amount = 1;
        return true;
    }

    private void Open() => UIMgr.Instance.EnsurePanel<ShipDetailsPanel>(panel => ShipDetailsPanel.OpenWith(extantModel: new(_ready!, panel)));
}
