namespace Game.ShipCollection;

/// <summary>The usual order of the ships: the one in use, those that can be built or improved, the others of the captain's, and the rest.</summary>
public sealed class ShipMenuSorter : IComparer<ShipPreviewModel>
{
    public int Compare(ShipPreviewModel? x, ShipPreviewModel? y) => x is null || y is null ? 0
        : y.IsCurrentShip.CompareTo(x.IsCurrentShip) is not 0 and var current ? current
        : y.IsNotificationAction.CompareTo(x.IsNotificationAction) is not 0 and var ready ? ready
        : y.IsOwned.CompareTo(x.IsOwned) is not 0 and var owned ? owned
        : y.PercentComplete.CompareTo(x.PercentComplete);
}
