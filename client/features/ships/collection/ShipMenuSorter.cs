using Voyages;

namespace Game.ShipCollection;

/// <summary>The usual order of the ships: the one in use, those that can be built or improved, the others of the captain's, and the rest.</summary>
public sealed class ShipMenuSorter : IComparer<ShipPreviewModel>
{
    private VoyageShipComparer? _voyageShipComparer;

    /// <summary>The skirmish that a ship is chosen for; null for the usual order.</summary>
    public GameEvent? GameEvent { get; set; }

    /// <summary>The voyage that a ship is chosen for; null for the usual order.</summary>
    public VoyageContext? VoyageContext
    {
        set => _voyageShipComparer = value?.BonusCalculator is { } calculator ? new() { PrioritizeBonusShips = true, BonusCalculator = calculator } : null;
    }

    public int Compare(ShipPreviewModel? x, ShipPreviewModel? y) => x is null || y is null ? 0
        : _voyageShipComparer is not null ? _voyageShipComparer.Compare(x.ShipPreviewEntry.characterShip ?? x.Ship, y.ShipPreviewEntry.characterShip ?? y.Ship)
        : GameEvent is not null ? CompareForEvent(x, y)
        : y.IsCurrentShip.CompareTo(x.IsCurrentShip) is not 0 and var current ? current
        : y.IsNotificationAction.CompareTo(x.IsNotificationAction) is not 0 and var ready ? ready
        : y.IsOwned.CompareTo(x.IsOwned) is not 0 and var owned ? owned
        : y.PercentComplete.CompareTo(x.PercentComplete);

    /// <summary>The chosen one, those that are stronger in the event, and then the best.</summary>
    private int CompareForEvent(ShipPreviewModel x, ShipPreviewModel y) => GameEvent?.SkirmishContent is not { } content ? 0
        : y.IsCurrentShip.CompareTo(x.IsCurrentShip) is not 0 and var current ? current
        : content.HasBonus(y.Ship).CompareTo(content.HasBonus(x.Ship)) is not 0 and var bonus ? bonus
        : y.IsNotificationAction.CompareTo(x.IsNotificationAction) is not 0 and var ready ? ready
        : y.IsOwned.CompareTo(x.IsOwned) is not 0 and var owned ? owned
        : y.Ship.rarity.CompareTo(x.Ship.rarity) is not 0 and var rarity ? rarity
        : (y.ShipPreviewEntry.characterShip?.level ?? 0).CompareTo(x.ShipPreviewEntry.characterShip?.level ?? 0);
}
