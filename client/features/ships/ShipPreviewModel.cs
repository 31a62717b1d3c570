/// <summary>A ship of the collection together with the screen that shows it.</summary>
/// <param name="config">What has been chosen for the skirmish that a ship is wanted for.</param>
/// <param name="voyage">The voyage that a ship is wanted for.</param>
/// <param name="boss">The boss that a ship is wanted for.</param>
public sealed class ShipPreviewModel(ShipSchematicManager.ShipPreviewEntry entry, IShipPanel panel, GameEvent.SkirmishEventConfig? config = null, Game.ShipCollection.SkirmishContext? skirmish = null,
    Game.ShipCollection.VoyageContext? voyage = null, Game.ShipCollection.FleetBossBattlesContext? boss = null)
{
    public ShipSchematicManager.ShipPreviewEntry ShipPreviewEntry => entry;
    public IShipPanel ShipSelectPanel => panel;

    /// <summary>The captain's own, or how it would be built.</summary>
    public ShipInfo Ship => entry.info!.ship!;

    public GameEvent.SkirmishEventConfig? SkirmishEventConfig => config;

    /// <summary>The one that the captain flies, or that has been chosen for the skirmish or the boss.</summary>
    public bool IsCurrentShip => config is not null ? entry.characterShip is { } own && own.id == config.current_ship_id
        : boss?.Tracker is { } setup ? IsOwned && entry.characterShip == setup.CurrentShip
        : entry.IsCurrentShip;

    /// <summary>The ship is stronger in this skirmish.</summary>
    public bool HasSkirmishBonus => skirmish?.content.HasBonus(entry.info!.ship) == true;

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
