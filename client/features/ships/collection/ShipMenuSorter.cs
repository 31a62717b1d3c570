using Voyages;

namespace Game.ShipCollection;

/// <summary>The usual order of the ships: the one in use, those that can be built or improved, the others of the captain's, and the rest.</summary>
public sealed class ShipMenuSorter : IComparer<ShipPreviewModel>
{
    private VoyageShipComparer? _voyageShipComparer;

    /// <summary>The voyage that a ship is chosen for; null for the usual order.</summary>
    public VoyageContext? VoyageContext
    {
        set => _voyageShipComparer = value?.BonusCalculator is { } calculator ? new() { PrioritizeBonusShips = true, BonusCalculator = calculator } : null;
    }

    public int Compare(ShipPreviewModel? x, ShipPreviewModel? y) => x is null || y is null ? 0
        : _voyageShipComparer is not null ? _voyageShipComparer.Compare(x.ShipPreviewEntry.characterShip ?? x.Ship, y.ShipPreviewEntry.characterShip ?? y.Ship)
        : y.IsCurrentShip.CompareTo(x.IsCurrentShip) is not 0 and var current ? current
        : y.IsNotificationAction.CompareTo(x.IsNotificationAction) is not 0 and var ready ? ready
        : y.IsOwned.CompareTo(x.IsOwned) is not 0 and var owned ? owned
        : y.PercentComplete.CompareTo(x.PercentComplete);
}
