/*
 * Hands a getter and a setter of an interface element to Tween.To, which reads the start when the
 * tween begins and ends the tween with the element.
 */
namespace Engine;

/// <summary>Tweens for what interface elements show.</summary>
public static class InterfaceTweens
{
    public static Tween TweenAlpha(this CanvasGroup group, float to, double seconds) =>
        Tween.To(group, static g => g.Alpha, static (g, v) => g.Alpha = v, to, seconds);

    /// <summary>Changes the alpha of the graphic's colour.</summary>
    public static Tween TweenAlpha(this Graphic graphic, float to, double seconds) =>
        Tween.To(graphic, static g => g.Color.A, static (g, v) => g.Color = g.Color.WithAlpha(v), to, seconds);

    /// <summary>
    /// Writes the whole colour, alpha included: when a TweenAlpha runs on the same graphic, the
    /// later of the two in a step decides the alpha.
    /// </summary>
    public static Tween TweenColor(this Graphic graphic, Color to, double seconds) =>
        Tween.To(graphic, static g => g.Color, static (g, v) => g.Color = v, to, seconds);

    public static Tween TweenValue(this Slider slider, float to, double seconds) =>
        Tween.To(slider, static s => s.Value, static (s, v) => s.Value = v, to, seconds);

    public static Tween TweenValue(this ProgressBar bar, float to, double seconds) =>
        Tween.To(bar, static b => b.Value, static (b, v) => b.Value = v, to, seconds);
}
