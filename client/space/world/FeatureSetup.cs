namespace KelmSpace;

/// <summary>How a place is laid out: where the player's ship parks, where other ships do, and what else stands there.</summary>
public sealed partial class FeatureSetup : Component
{
    private const string AnchorTemplate = "travel_anchor";

    private static FeatureSetup? _currentSetup;

    private List<Slot>? _slots;

    /// <summary>What the camera looks at once the ship has arrived; without it, the first spot.</summary>
    public Transform? postcardCamera;

    /// <summary>Where battles are fought.</summary>
    public Transform? pvpArea;

    /// <summary>The place that was shown last, while it exists.</summary>
    public static FeatureSetup? currentSetup
    {
        get => _currentSetup.Live();
        set => _currentSetup = value;
    }

    /// <summary>In the order of the scene, which decides between equals.</summary>
    public List<Slot> slots => _slots ??= Object.GetAllInChildren<Slot>(includeInactive: true);

    /// <summary>What the ship is fastened to while it flies in or out. It stands where the ship will park.</summary>
    public TravelAnchor? currentAnchor { get; private set; }

    /// <summary>The ship's spot that was chosen last while travelling.</summary>
    public Slot? currentSlot { get; set; }

    /// <summary>All spots where the player's ship can park.</summary>
    public Transform[] GetShipParents() => [.. slots.Where(slot => slot.IsForOwnShip).Select(slot => slot.item)];

    /// <summary>The spot that suits the player's ship; while it travels, the anchor goes there too.</summary>
    public Transform? GetFirstShipParent(bool isTravelling)
    {
        var large = ShipOfType(Slot.ContentType.Ship_Large, isTravelling);
        AlignTravelAnchor(large);
        return large;
    }

    /// <summary>The first spot of a kind, which may become the current one.</summary>
    public Transform? ShipOfType(Slot.ContentType type, bool setCurrent)
    {
        var slot = slots.Find(slot => slot.contentType == type);
        if (setCurrent && slot is not null) currentSlot = slot;
        return slot?.item;
    }

    public void AlignTravelAnchor(Transform? spot)
    {
        var anchor = currentAnchor ??= Templates.Create<TravelAnchor>(AnchorTemplate, Object);
        anchor.Object.SetParent(spot?.Object ?? Object);
        anchor.Transform.ResetPlacement();
    }

    /// <summary>Takes away all that stands at the place.</summary>
    public void Clear()
    {
        pvpArea?.Object.DestroyNow();
        pvpArea = null;
        foreach (var slot in slots) slot.Object.DestroyNow();
        slots.Clear();
    }

    protected override void OnEnabled() => currentSetup = this;

    protected override void OnStarted()
    {
        pvpArea ??= new SceneObject("thunderdome", Object).Transform;
        GetFirstShipParent(true);
    }
}
