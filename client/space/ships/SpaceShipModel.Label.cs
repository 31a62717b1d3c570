namespace KelmSpace;

// The name of the captain.
public sealed partial class SpaceShipModel
{
    private const string LabelTemplate = "ship_label";

    private ShipLabel? _label;

    /// <summary>Whose ship it is; -1 for none of another player's.</summary>
    public int playerId { get; private set; } = -1;

    /// <summary>Shows the name and the face of a captain beside the ship.</summary>
    public void CreateNameLabel(string? name, ImageRef? image, int playerId)
    {
        RemoveNameLabel();
        this.playerId = playerId;
        if (nameLabel is null) return;
        _label = Templates.Create<ShipLabel>(LabelTemplate);
        _label.Show(nameLabel, name, image);
    }

    public void RemoveNameLabel()
    {
        _label.Live()?.Object.Destroy();
        _label = null;
    }
}
