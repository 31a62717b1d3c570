namespace Game.Hud;

/// <summary>Lets the player see nothing but the ship and the place. A touch brings the buttons back.</summary>
public sealed class TheaterPanel : UIPanel
{
    private const double FadeTime = 1;
    // The press that hides them does not bring them back.
    private const double DeafTime = 0.1;

    private readonly CanvasGroup _canvasGroup = null!;
    private Tween? _uiFadeTween;
    private double _hiddenAt;
    private bool _fadingOrFaded;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    protected override void OnEnter() => Restore();

    protected override void OnFrame()
    {
        if (!_fadingOrFaded || !(Input.IsDown(MouseButton.Left) || Input.Touches.Count > 0)) return;
        if (Clock.UnscaledTime - _hiddenAt >= DeafTime * FadeTime) Restore();
    }

    private void HideUi()
    {
        (_fadingOrFaded, _hiddenAt) = (true, Clock.UnscaledTime);
        _uiFadeTween?.Kill();
        _uiFadeTween = _canvasGroup.TweenAlpha(0, FadeTime).Unscaled();
    }

    private void Restore()
    {
        _uiFadeTween?.Kill();
        _canvasGroup.Alpha = 1;
    }
}
