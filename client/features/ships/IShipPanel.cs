/// <summary>A screen that lets the player choose among ships.</summary>
public interface IShipPanel
{
    Signal<ShipPreviewModel> SelectedShipChanged { get; }
    ShipPreviewModel? SelectedShip { get; }

    void OnShowDetails(ShipPreviewModel ship);

    /// <summary>Builds a ship, or makes it better.</summary>
    void OnBuildShip(ShipSchematicInfo schematic);

    /// <summary>Shows where the player can get schematics.</summary>
    void OnGetSchematics();

    /// <summary>Makes a ship the player's active one.</summary>
    void OnChangeShips(Ship ship);

    void OnAssignEventShip(Ship ship);
}
