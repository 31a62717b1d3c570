using static ShipSchematicManager;

namespace Game.ShipCollection;

/// <summary>How the bars of the collection tell what can be done with a ship.</summary>
internal static class ShipLooks
{
    private static readonly Color _readyFrom = Color.Parse("#B8730E"), _bestFrom = Color.Parse("#3C7F63"), _usualFrom = Color.Parse("#2C5C8C");

    /// <summary>Gold when a ship can be built or improved, green when she can get no better, and blue otherwise.</summary>
    public static void ShowState(this ProgressBar bar, ShipPreviewEntry entry) => (bar.FillColor, bar.FillTo) =
        entry.IsMaxed ? (_bestFrom, Theme.Color("good"))
        : entry.IsNotificationAction ? (_readyFrom, Theme.Color("pressed"))
        : (_usualFrom, Theme.Color("second"));
}
