/// <summary>Names the place where the ship is, beside what can be done there. On a journey there is nothing to do. On the star map the ship itself is out of sight, and shown here.</summary>
public sealed class LocationInfoPanel : Component
{
    // A longer name is written smaller: the doors begin right beside what can be done here.
    private const float WidestName = 200;

    private readonly Text txtOrbitalName = null!;
    private readonly Text system = null!;
    private readonly CanvasGroup buttonsCanvas = null!;
    private readonly WebSprite shipImg = null!;
    private readonly Game.Scanning.ScanningDisplay _scanningDisplay = null!;

    /// <summary>That of the home screen, once it is there.</summary>
    public static LocationInfoPanel? Shown => UIMgr.Instance.FindPanel<HUDHideable>()?.Object.GetInChildren<LocationInfoPanel>();

    public Game.Scanning.ScanningDisplay ScanningDisplay => _scanningDisplay;

    public bool IsScanning => _scanningDisplay.Object.ActiveSelf;

    /// <summary>In place of what else can be done here.</summary>
    public void ShowScanning()
    {
        buttonsCanvas.Object.SetActive(false);
        _scanningDisplay.Show();
    }

    public void HideScanning() => _scanningDisplay.Leave();

    protected override void OnCreated()
    {
        var captain = Character.Get;
        _scanningDisplay.OnClose.Add(Show);
        captain.DestinationChanged.Add(HideScanning);
        // It would cover a good part of the star map.
        HUD.ModeChanged.Add(HideScanning);
        this.Follow(Show, captain.LocationChanged, HUD.ModeChanged, captain.NavMapChanged, captain.CurrentShipChanged);
    }

    protected override void OnDestroyed()
    {
        Character.Get.DestinationChanged.Remove(HideScanning);
        HUD.ModeChanged.Remove(HideScanning);
    }

    private void Show()
    {
        var captain = Character.Get;
        var isTravelling = UIMgr.Instance.FindPanel<HUD>() is { inTransit: true };
        var name = captain.location.FindPlace()?.displayName ?? "";
        txtOrbitalName.Value = isTravelling ? LanguageManager.Get("EnRoute") : name;
        txtOrbitalName.Object.GetOrAdd<LayoutElement>().Width = MathF.Min(WidestName, txtOrbitalName.PreferredWidth);
        system.Value = isTravelling ? name : captain.location.FindSystem()?.displayName ?? "";
        buttonsCanvas.Object.SetActive(!isTravelling && !IsScanning);
        shipImg.Object.SetActive(HUD.IsMapMode);
        shipImg.ImageRef = captain.CurrentShip?.icon ?? new("ship_icon", "atlas_qvm_icons_info");
    }
}
