/// <summary>How panels come in: they rise a little while they appear.</summary>
public static class Entrance
{
    private const float Rise = 24;
    private const double Seconds = 0.25;
    private const double Interval = 0.06;

    /// <summary>One shortly after the other.</summary>
    public static void Play(IReadOnlyList<SceneObject> parts)
    {
        for (var i = 0; i < parts.Count; i++) Play(parts[i], i * Interval);
    }

    public static void Play(SceneObject panel, double delay = 0)
    {
        var group = panel.GetOrAdd<CanvasGroup>();
        // The panel may come again before it has arrived.
        Tweens.Complete(panel.Rect);
        Tweens.Complete(group);
        var place = panel.Rect.AnchoredPosition;
        group.Alpha = 0;
        panel.Rect.AnchoredPosition = place - new Vector2(0, Rise);
        group.TweenAlpha(1, Seconds).Delay(delay).Ease(Ease.OutCubic);
        panel.Rect.TweenAnchoredPosition(place, Seconds).Delay(delay).Ease(Ease.OutCubic);
    }
}
