namespace KelmSpace;

/// <summary>How a place is laid out: where the player's ship parks, where other ships do, and what else stands there.</summary>
public sealed partial class FeatureSetup : Component
{
    private static FeatureSetup? _currentSetup;

    /// <summary>What the camera looks at once the ship has arrived.</summary>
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
    public List<Slot> slots => field ??= Object.GetAllInChildren<Slot>(includeInactive: true);

    public TravelAnchor? currentAnchor { get; private set; }

    /// <summary>The ship's spot that was chosen last while travelling.</summary>
    public Slot? currentSlot { get; set; }

    /// <summary>All spots where the player's ship can park.</summary>
    public Transform[] GetShipParents() => [.. slots.Where(slot => slot.IsForOwnShip).Select(slot => slot.item)];

    /// <summary>The spot that suits the player's ship; while it travels, the anchor goes there too.</summary>
    public Transform? GetFirstShipParent(bool isTravelling) => ShipOfType(Slot.ContentType.Ship_Large, isTravelling);

    public Transform? ShipOfType(Slot.ContentType type, bool setCurrent)
    {
        var slot = slots.Find(slot => slot.contentType == type);
        if (setCurrent && slot is not null) currentSlot = slot;
        return slot?.item;
    }

    protected override void OnEnabled() => currentSetup = this;
}
