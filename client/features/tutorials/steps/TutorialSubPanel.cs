/// <summary>One of the three steps of a <see cref="TutorialPanel123"/>. It stays unseen until its turn.</summary>
public sealed class TutorialSubPanel : Component
{
    private const float Rise = 24;
    private const double Time = 0.25;

    private readonly CanvasGroup group = null!;
    private readonly Text header = null!;
    private readonly Text content = null!;
    private readonly WebSprite image = null!;

    public void Set(string? title, string? text, ImageRef? picture)
    {
        (header.Value, content.Value) = (title ?? "", text ?? "");
        image.ImageRef = picture;
    }

    public void Hide()
    {
        // A fade still running would raise the alpha again after it is set to 0.
        Tweens.Kill(group);
        group.Alpha = 0;
    }

    public void FadeIn()
    {
        group.TweenAlpha(1, Time).Ease(Ease.OutCubic).Unscaled();
        // Each showing starts at y = -24 and moves to zero in 0.25 seconds, the same time as the
        // fade, so zero has to be the group's place of rest.
        group.Rect.AnchoredPosition = new(0, -Rise);
        group.Rect.TweenAnchoredPosition(Vector2.Zero, Time).Ease(Ease.OutCubic).Unscaled();
    }
}
