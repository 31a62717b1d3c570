/// <summary>Black bars above and below the picture, for scenes that are only watched.</summary>
public sealed class CinematicBarsPanel : UIPanel
{
    private const double Delay = 0.8;
    private const double SlideTime = 0.5;
    private const float Height = 0.1f;

    private Box topBar = null!;
    private Box bottomBar = null!;
    private FastForwardButton fastForward = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;
    public override bool IsPlace => false;

    public override void OnEscapePressed() { }

    protected override void OnEnter()
    {
        // A journey takes as long as its place needs to load.
        fastForward.Object.SetActive(KelmSpace.SpaceShip.instance is not { inTransit: true });
        foreach (var bar in new[] { topBar, bottomBar })
        {
            Tweens.Kill(bar.Rect);
            bar.Rect.Height = 0;
            Tween.To(bar.Rect, r => r.Height, (r, height) => r.Height = height, Rect.Height * Height, SlideTime).Delay(Delay);
        }
    }

    protected override void OnExit() => EndHurry();

    protected override void OnHide() => EndHurry();

    protected override void OnDeactivate() => EndHurry();

    private void EndHurry()
    {
        if (fastForward.CurrentTimeMultiplier > 1) fastForward.StopPulse();
    }
}
