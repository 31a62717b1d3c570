/*
 * Shows up to two of the captain's ships as rows. Each row reports to a NoYard, whose methods are
 * empty, so pressing something there builds, changes and assigns nothing.
 */
using Engine;
using static ShipSchematicManager;

namespace App;

/// <summary>The sample captain's ships, without a shipyard that would do anything.</summary>
internal sealed class ShipRowSample : Sample
{
    protected override void Show()
    {
        var captain = Character.Get;
        var yard = new NoYard();
        // False sorts before true, so ships with a next level cost of zero or more come first. One
        // with a negative cost is only taken when fewer than two others exist.
        foreach (var ship in captain.ships.OrderBy(ship => ship.schematicCostForNextLevel < 0).Take(2))
        {
            // The ship in use offers no action, any other one the switch to it.
            var action = ship == captain.CurrentShip ? ShipPreviewAction.NONE : ShipPreviewAction.SWITCH_TO;
            ShipSchematicInfo info = new() { id = ship.schematicId, icon = ship.schematicIcon, ship = ship, cost = ship.schematicCostForNextLevel };
            Add<ShipPreviewItem>("ShipRow").Set(new(new() { info = info, characterShip = ship, count = captain.GetItemCount(info.id), currentAction = action }, yard));
        }
    }

    private sealed class NoYard : IShipPanel
    {
        public Signal<ShipPreviewModel> SelectedShipChanged { get; } = new();
        public ShipPreviewModel? SelectedShip => null;

        public void OnShowDetails(ShipPreviewModel ship) { }
        public void OnBuildShip(ShipSchematicInfo schematic) { }
        public void OnGetSchematics() { }
        public void OnChangeShips(Ship ship) { }
        public void OnAssignEventShip(Ship ship) { }
    }
}
