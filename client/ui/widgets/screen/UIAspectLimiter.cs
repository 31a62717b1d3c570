/// <summary>Keeps an element that fills its parent from becoming too long or too high when the window is.</summary>
public sealed class UIAspectLimiter : ScreenAdapter
{
    private static readonly UIAspectLimiterSettings _usual = new(9, 18);

    /// <summary>
    /// With <see cref="ExplicitAspectMax"/> the longest shape: 9 to 18 means at most twice as long as high, or as high as long.
    /// 0 leaves it to the settings of the game.
    /// </summary>
    public int ExplicitAspectMin { get; set; }

    /// <inheritdoc cref="ExplicitAspectMin"/>
    public int ExplicitAspectMax { get; set; }

    /// <summary>The limiter of an object; null when that does not fill its parent, and so has a size of its own.</summary>
    public static UIAspectLimiter? AddTo(SceneObject? target) =>
        target?.Transform is RectTransform rect && rect.AnchorMin == Vector2.Zero && rect.AnchorMax == Vector2.One ? target.GetOrAdd<UIAspectLimiter>() : null;

    protected override void Adapt()
    {
        if (Rect.ParentRect?.Size is not { } room) return;
        var settings = UIAspectLimiterSettings.DefaultSettings ?? _usual;
        var min = ExplicitAspectMin > 0 ? ExplicitAspectMin : settings.AspectMin;
        var max = ExplicitAspectMax > 0 ? ExplicitAspectMax : settings.AspectMax;
        var longest = (float)Math.Max(min, max) / Math.Max(1, Math.Min(min, max));
        // The room that is left over lies beyond both ends.
        Rect.SizeDelta = new(MathF.Min(0, room.Y * longest - room.X), MathF.Min(0, room.X * longest - room.Y));
    }
}
