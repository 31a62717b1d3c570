namespace KelmSpace;

// Whose ship it is: the name of the captain, and the way to the profile.
public sealed partial class SpaceShipModel
{
    private const string LabelTemplate = "ship_label";
    private const float ClickReach = 120;

    // About that of any ship, and some more, since it moves and is small from afar.
    private static readonly Vector3 _clickedSize = new(4, 2.2f, 6);

    private ShipLabel? _label;
    private RaycastClickable? _clickTarget;

    /// <summary>Whose ship it is; -1 for none of another player's.</summary>
    public int playerId { get; private set; } = -1;

    /// <summary>While the profile is being fetched, further presses on the ship don't count.</summary>
    public bool isInspecting { get; private set; }

    /// <summary>Shows the name and the face of a captain beside the ship. From then on a press on either leads to the captain's profile.</summary>
    public void CreateNameLabel(string? name, ImageRef? image, int playerId)
    {
        RemoveNameLabel();
        this.playerId = playerId;
        MakeClickable();
        if (nameLabel is null) return;
        _label = Templates.Create<ShipLabel>(LabelTemplate);
        _label.Show(nameLabel, name, image);
        _label.Pressed.Add(Inspect);
    }

    public void RemoveNameLabel()
    {
        _label.Live()?.Object.Destroy();
        _label = null;
    }

    private void MakeClickable()
    {
        if (_clickTarget is not null) return;
        hull.Object.Add<BoxCollider>().Size = _clickedSize;
        // Nobody can press a ship that rushes by on its way into warp.
        hull.Object.Add<DistanceCollider>().distance = ClickReach;
        _clickTarget = hull.Object.Add<RaycastClickable>();
        RaycastClickableMgr.instance.OnClicked.Add(OnRaycastClick);
    }

    private void StopListening()
    {
        if (_clickTarget is not null && RaycastClickableMgr.exists) RaycastClickableMgr.instance.OnClicked.Remove(OnRaycastClick);
    }

    private void OnRaycastClick(RaycastClickable clicked)
    {
        if (clicked == _clickTarget) Inspect();
    }

    private async void Inspect()
    {
        // Whoever leaves has turned to something else.
        if (playerId == -1 || isInspecting || SpaceShip.instance is { inTransit: true }) return;
        isInspecting = true;
        try { await LoginMessages.PlayerInspectFlow.Execute(playerId, lockUi: false, _ => { }); }
        finally { isInspecting = false; }
    }
}
