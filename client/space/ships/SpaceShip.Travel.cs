namespace KelmSpace;

// Where the ship is, and how it leaves and arrives.
public sealed partial class SpaceShip
{
    private const float TravelWay = 200;
    private const double DepartureTime = 1.5, ArrivalTime = 1;

    /// <summary>On its way to another place of the same system.</summary>
    public bool inSubspaceTravel { get; set; }

    /// <summary>On its way to another system; also for as long as there is no ship to be seen. A film's bars show it.</summary>
    public bool inWarp
    {
        get => model?.inWarp ?? true;
        set
        {
            model?.inWarp = value;
            if (value) UIMgr.Instance.GotoPanel<CinematicBarsPanel>();
            else UIMgr.Instance.ClosePanel<CinematicBarsPanel>();
        }
    }

    public bool inTransit => inSubspaceTravel || inWarp;

    /// <summary>The spot that was chosen last.</summary>
    public Transform? shipParent { get => field is { Object.IsDestroyed: false } ? field : null; set; }

    /// <summary>Where the camera waits while the ship speeds away or arrives. Without it, it stays with the ship.</summary>
    private Vector3? StandsAt { get; set; }

    /// <summary>Puts the ship on a spot of the present place, any when there is none of that number, and has the camera look at it.</summary>
    public void Goto(int positionIdx)
    {
        if (FeatureSetup.currentSetup is not { } place)
        {
            Log.Error("Cannot goto setup, setup is null");
            return;
        }
        place.InitAvailableFriends(false);
        var spots = place.GetShipParents();
        shipParent = positionIdx >= 0 && positionIdx < spots.Length ? spots[positionIdx] : spots.SelectRandom();
        if (shipParent is null) return;
        place.AlignTravelAnchor(shipParent);
        StandsAt = null;
        (Transform.Position, Transform.Rotation) = (shipParent.Position, shipParent.Rotation);
        LookAtPlace(place);
    }

    /// <summary>Speeds away, or arrives from behind.</summary>
    public void MoveShipForTravel(bool value)
    {
        Object.SetParent(null, keepWorld: true);
        var way = Transform.Forward * TravelWay;
        Tweens.Kill(Transform);
        if (!value)
        {
            if (FeatureSetup.currentSetup?.currentAnchor is { } anchor) Transform.Position = anchor.ship.Position - way;
            else Log.Error("ship parent is null for some reason: investigate");
        }
        StandsAt = value ? Transform.Position : Transform.Position + way;
        Transform.TweenPosition(Transform.Position + way, value ? DepartureTime : ArrivalTime).Ease(value ? Ease.InCubic : Ease.OutCubic);
    }

    private void PlacePivot()
    {
        if (backShot?.Object.Parent?.Transform is { } pivot) pivot.Position = StandsAt ?? Transform.Position;
    }

    private void LookAtPlace(FeatureSetup place)
    {
        if ((place.postcardCamera ?? place.slots.FirstOrDefault()?.item) is { } sight) LookAt(sight, 0.5f);
    }
}
