/// <summary>Names the place where the ship is, beside what can be done there. On a journey there is nothing to do. On the star map the ship itself is out of sight, and shown here.</summary>
public sealed class LocationInfoPanel : Component
{
    private readonly Text txtOrbitalName = null!;
    private readonly Text system = null!;
    private readonly CanvasGroup buttonsCanvas = null!;
    private readonly WebSprite shipImg = null!;

    protected override void OnCreated()
    {
        var captain = Character.Get;
        this.Follow(Show, captain.LocationChanged, HUD.ModeChanged, captain.NavMapChanged, captain.CurrentShipChanged);
    }

    private void Show()
    {
        var captain = Character.Get;
        var isTravelling = UIMgr.Instance.FindPanel<HUD>() is { inTransit: true };
        var name = captain.location.FindPlace()?.displayName ?? "";
        txtOrbitalName.Value = isTravelling ? LanguageManager.Get("EnRoute") : name;
        system.Value = isTravelling ? name : captain.location.FindSystem()?.displayName ?? "";
        buttonsCanvas.Object.SetActive(!isTravelling);
        shipImg.Object.SetActive(HUD.IsMapMode);
        shipImg.ImageRef = captain.CurrentShip?.icon ?? new("ship_icon", "atlas_qvm_icons_info");
    }
}
