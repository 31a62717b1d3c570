namespace Voyages;

/// <summary>A sign that calls for the captain: large at first, then small above what it is about.</summary>
public sealed class AlertAnimation : Component
{
    private const double MoveTime = 0.5;

    private readonly SceneObject alertGraphic = null!;
    private readonly SceneObject transform1 = null!;
    private readonly SceneObject transform2 = null!;
    private readonly Graphic scanlines = null!;
    private readonly List<SceneObject> texts = [];

    /// <summary>How bright the light round the sign gets, and how long it takes.</summary>
    public float alphaTo { get; set; } = 0.7f;
    public double DurationTo { get; set; } = 2;

    public void AnimSetup()
    {
        AnimCleanup();
        alertGraphic.Rect.AnchoredPosition = transform1.Rect.AnchoredPosition;
        alertGraphic.Transform.LocalScale = Vector3.One;
        scanlines.Color = scanlines.Color.WithAlpha(0);
        texts.SetActive(true);
    }

    public void AnimateScanlines() => scanlines.TweenAlpha(alphaTo, DurationTo).Loop(-1, LoopType.ThereAndBack);

    public void MoveScaleAlert()
    {
        texts.SetActive(false);
        alertGraphic.Rect.TweenAnchoredPosition(transform2.Rect.AnchoredPosition, MoveTime).Ease(Ease.InOutCubic);
        alertGraphic.Transform.TweenScale(Vector3.One * 0.5f, MoveTime).Ease(Ease.InOutCubic);
    }

    public void AnimCleanup()
    {
        Tweens.Kill(scanlines);
        Tweens.Kill(alertGraphic.Rect);
        Tweens.Kill(alertGraphic.Transform);
    }
}
