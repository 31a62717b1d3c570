namespace Game.Hud;

/// <summary>A panel whose buttons can be hidden, so that nothing is left but the view. A touch brings them back.</summary>
public abstract class Theater : UIPanel
{
    private const double FadeTime = 1;
    // The press that hides them does not bring them back.
    private const double DeafTime = 0.1;

    private readonly CanvasGroup _canvasGroup = null!;
    private Tween? _uiFadeTween;
    private double _hiddenAt;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public override void OnEscapePressed()
    {
        Restore();
        base.OnEscapePressed();
    }

    protected override void OnEnter() => Restore();

    // After the press has found nothing to press.
    protected override void OnLateFrame()
    {
        if (_uiFadeTween is null || !Input.IsHeld) return;
        if (Clock.UnscaledTime - _hiddenAt >= DeafTime) Restore();
    }

    private void HideUi()
    {
        Restore();
        _canvasGroup.SetUsable(false);
        _hiddenAt = Clock.UnscaledTime;
        _uiFadeTween = _canvasGroup.TweenAlpha(0, FadeTime).Unscaled();
    }

    private void Restore()
    {
        _uiFadeTween?.Kill();
        _uiFadeTween = null;
        _canvasGroup.Alpha = 1;
        _canvasGroup.SetUsable(true);
    }
}
