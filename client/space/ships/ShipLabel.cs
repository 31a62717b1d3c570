namespace KelmSpace;

/// <summary>The name and the face of a captain, to be pressed. It stays beside the ship, wherever the camera looks from, and below all screens.</summary>
public sealed class ShipLabel : Component
{
    private const float FadeSpeed = 5;

    private RectTransform tag = null!;
    private CanvasGroup group = null!;
    private Text displayName = null!;
    private Box face = null!;
    private WebSprite portrait = null!;

    private Transform Anchor { get; set; } = null!;

    public Signal Pressed { get; } = new();

    public void Show(Transform anchor, string? name, ImageRef? image)
    {
        Anchor = anchor;
        displayName.SetPlain(name ?? "");
        portrait.ImageRef = image;
        face.Object.SetActive(image is not null);
    }

    protected override void OnCreated() => group.Alpha = 0;

    protected override void OnLateFrame()
    {
        var isSeen = false;
        // Where a talk leaves the place in sight, the names would be in the way.
        if (UIMgr.Instance.FindPanel<HUD>() is not { isShown: false } && SpaceCamera.exists && SpaceCamera.instance.cam is { IsRunning: true } camera && camera.Sees(Anchor.Object))
        {
            var spot = camera.ToScreen(Anchor.Position);
            isSeen = spot.Z > 0 && SpaceShip.instance?.model?.hull.IsBetween(camera.Transform.Position, Anchor.Position) != true;
            tag.AnchoredPosition = spot.XY;
        }
        group.Alpha = Math.Clamp(group.Alpha + (isSeen ? FadeSpeed : -FadeSpeed) * Clock.Delta, 0, 1);
        group.BlocksPointer = group.Alpha > 0;
    }

    private void Press() => Pressed.Raise();
}
