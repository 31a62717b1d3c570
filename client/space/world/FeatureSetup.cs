namespace KelmSpace;

/// <summary>How a place is laid out: where the player's ship parks, where other ships do, and what else stands there.</summary>
public sealed partial class FeatureSetup : Component
{
    private const string AnchorTemplate = "travel_anchor";

    private static readonly Vector3 _aboveTraffic = new(0, 60, 0);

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

    /// <summary>What stands here and plays a part in scenes.</summary>
    public List<FeaturePrefab> myPrefabs => field ??= Object.GetAllInChildren<FeaturePrefab>(includeInactive: true);

    /// <summary>What the ship is fastened to while it flies in or out. It stands where the ship will park.</summary>
    public TravelAnchor? currentAnchor { get; private set; }

    /// <summary>The ship's spot that was chosen last while travelling.</summary>
    public Slot? currentSlot { get; set; }

    /// <summary>All spots where the player's ship can park.</summary>
    public Transform[] GetShipParents() => [.. slots.Where(slot => slot.IsForOwnShip).Select(slot => slot.item)];

    /// <summary>The first spot that suits the player's ship; while it travels, the anchor goes there too.</summary>
    public Transform? GetFirstShipParent(bool isTravelling)
    {
        var size = SpaceShip.instance?.model?.shipSize;
        var spot = SpotFor(size ?? SpaceShipModel.ShipSize.Large, isTravelling);
        if (spot is null && size is not null) Log.Error($"Setup contains no Ship transforms of {Fitting(size)}");
        if (isTravelling || size is null) AlignTravelAnchor(spot);
        return spot;
    }

    /// <summary>The first spot of a kind, which may become the current one.</summary>
    public Transform? ShipOfType(Slot.ContentType type, bool setCurrent)
    {
        var slot = slots.Find(slot => slot.contentType == type);
        if (setCurrent && slot is not null) currentSlot = slot;
        return slot?.item;
    }

    /// <summary>The smallest kind of spot that takes a ship of that size.</summary>
    internal Transform? SpotFor(SpaceShipModel.ShipSize size, bool setCurrent) =>
        (size is SpaceShipModel.ShipSize.Small ? ShipOfType(Slot.ContentType.Ship_Small, setCurrent) : null)
        ?? (size is SpaceShipModel.ShipSize.Large ? null : ShipOfType(Slot.ContentType.Ship_Standard, setCurrent))
        ?? ShipOfType(Slot.ContentType.Ship_Large, setCurrent);

    public void AlignTravelAnchor(Transform? spot)
    {
        var anchor = currentAnchor ??= Templates.Create<TravelAnchor>(AnchorTemplate, Object);
        anchor.Object.SetParent(spot?.Object ?? Object);
        anchor.Transform.ResetPlacement();
        anchor.Restore();
    }

    /// <summary>For events of clips: plays the clip of that name on what stands at the spot of that number.</summary>
    public void TriggerFeatureAnimation(ClipEvent animationEvent)
    {
        if (slots.ElementAtOrDefault(animationEvent.Whole) is not { } slot) Log.Warning("TriggerFeatureAnimation: Slot index is higher than available slots");
        else slot.Object.GetInChildren<FeaturePrefab>()?.TriggerEvent(animationEvent.Text, "cutscene");
    }

    /// <summary>Takes away all that stands at the place.</summary>
    public void Clear()
    {
        pvpArea?.Object.DestroyNow();
        pvpArea = null;
        foreach (var slot in slots) slot.Object.DestroyNow();
        slots.Clear();
    }

    protected override void OnEnabled()
    {
        var hasRested = currentSetup == this;
        currentSetup = this;
        if (hasRested && SpaceShip.instance is not null) InitAvailableFriends(false);
    }

    protected override void OnStarted()
    {
        pvpArea ??= new SceneObject("thunderdome", Object) { Transform = { LocalPosition = _aboveTraffic } }.Transform;
        GetFirstShipParent(true);
    }

    private static string Fitting(SpaceShipModel.ShipSize? size) => size switch
    {
        SpaceShipModel.ShipSize.Small => "ANY KIND",
        SpaceShipModel.ShipSize.Standard => "Standard or Large Size",
        _ => "Large Size",
    };
}
