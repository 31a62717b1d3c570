/// <summary>A ship of the collection together with the screen that shows it.</summary>
/// <param name="voyage">The voyage that a ship is wanted for.</param>
public sealed class ShipPreviewModel(ShipSchematicManager.ShipPreviewEntry entry, IShipPanel panel, Game.ShipCollection.VoyageContext? voyage = null)
{
    public ShipSchematicManager.ShipPreviewEntry ShipPreviewEntry => entry;
    public IShipPanel ShipSelectPanel => panel;

    /// <summary>The captain's own, or how it would be built.</summary>
    public ShipInfo Ship => entry.info!.ship!;

    public bool IsCurrentShip => entry.IsCurrentShip;

    /// <summary>The voyage begins with so much more antimatter.</summary>
    public int VoyageAntimatterBonus => voyage?.BonusCalculator?.ForShip(entry.characterShip ?? Ship) ?? 0;
    public bool HasVoyageAntimatterBonus => VoyageAntimatterBonus > 0;
    public bool IsNotificationAction => entry.IsNotificationAction;
    public bool IsOwned => entry.IsOwned;
    /// <summary>Whether the ship is on a voyage. Ask only for owned ships.</summary>
    public bool IsOnVoyage => entry.characterShip!.IsOnVoyage;
    public int PercentComplete => entry.PercentComplete;

    public string LevelProgressString() => $"{entry.Level}/{Ship.maxLevel + 1}";
}
