/*
 * Pairs getters and setters of a Transform or RectTransform and hands them to the factories of
 * Tween. Changes towards a target go through Tween.To; punches and shakes go through Tween.Punch
 * and Tween.Shake, which move a value about its start and write that start back at the end.
 * Nothing moves during the call itself: the start is read when the tween begins, so the returned
 * tween can first be set up or put into a Sequence.
 */
namespace Engine;

/// <summary>Tweens for places, rotations, scales and sizes.</summary>
public static class TransformTweens
{
    /// <summary>
    /// Since the start is read late, a second move appended to a Sequence goes on from where the
    /// first one ended.
    /// </summary>
    public static Tween TweenPosition(this Transform transform, Vector3 to, double seconds) =>
        Tween.To(transform, static t => t.Position, static (t, v) => t.Position = v, to, seconds);

    /// <summary>
    /// The setter reads the position anew at each step and replaces only X, so a TweenY or TweenZ
    /// on the same object can run at the same time. TweenPosition writes all three and would
    /// overrule it.
    /// </summary>
    public static Tween TweenX(this Transform transform, float to, double seconds) =>
        Tween.To(transform, static t => t.Position.X, static (t, v) => t.Position = t.Position with { X = v }, to, seconds);

    public static Tween TweenY(this Transform transform, float to, double seconds) =>
        Tween.To(transform, static t => t.Position.Y, static (t, v) => t.Position = t.Position with { Y = v }, to, seconds);

    public static Tween TweenZ(this Transform transform, float to, double seconds) =>
        Tween.To(transform, static t => t.Position.Z, static (t, v) => t.Position = t.Position with { Z = v }, to, seconds);

    public static Tween TweenLocalPosition(this Transform transform, Vector3 to, double seconds) =>
        Tween.To(transform, static t => t.LocalPosition, static (t, v) => t.LocalPosition = v, to, seconds);

    /// <summary>
    /// Like TweenX, this keeps the present Y and Z of each step, here those of the local position.
    /// </summary>
    public static Tween TweenLocalX(this Transform transform, float to, double seconds) =>
        Tween.To(transform, static t => t.LocalPosition.X, static (t, v) => t.LocalPosition = t.LocalPosition with { X = v }, to, seconds);

    public static Tween TweenLocalY(this Transform transform, float to, double seconds) =>
        Tween.To(transform, static t => t.LocalPosition.Y, static (t, v) => t.LocalPosition = t.LocalPosition with { Y = v }, to, seconds);

    public static Tween TweenLocalZ(this Transform transform, float to, double seconds) =>
        Tween.To(transform, static t => t.LocalPosition.Z, static (t, v) => t.LocalPosition = t.LocalPosition with { Z = v }, to, seconds);

    public static Tween TweenAnchoredPosition(this RectTransform rect, Vector2 to, double seconds) =>
        Tween.To(rect, static r => r.AnchoredPosition, static (r, v) => r.AnchoredPosition = v, to, seconds);

    public static Tween TweenAnchoredX(this RectTransform rect, float to, double seconds) =>
        Tween.To(rect, static r => r.AnchoredPosition.X, static (r, v) => r.AnchoredPosition = r.AnchoredPosition with { X = v }, to, seconds);

    public static Tween TweenAnchoredY(this RectTransform rect, float to, double seconds) =>
        Tween.To(rect, static r => r.AnchoredPosition.Y, static (r, v) => r.AnchoredPosition = r.AnchoredPosition with { Y = v }, to, seconds);

    /// <summary>
    /// Sets both sides at once; to give width and height their own times or easings, use TweenWidth
    /// and TweenHeight instead.
    /// </summary>
    public static Tween TweenSize(this RectTransform rect, Vector2 to, double seconds) =>
        Tween.To(rect, static r => r.Size, static (r, v) => r.Size = v, to, seconds);

    public static Tween TweenWidth(this RectTransform rect, float to, double seconds) =>
        Tween.To(rect, static r => r.Width, static (r, v) => r.Width = v, to, seconds);

    public static Tween TweenHeight(this RectTransform rect, float to, double seconds) =>
        Tween.To(rect, static r => r.Height, static (r, v) => r.Height = v, to, seconds);

    public static Tween TweenPivot(this RectTransform rect, Vector2 to, double seconds) =>
        Tween.To(rect, static r => r.Pivot, static (r, v) => r.Pivot = v, to, seconds);

    /// <summary>Turns the object the shortest way to a rotation in the world.</summary>
    public static Tween TweenRotation(this Transform transform, Quaternion to, double seconds) =>
        Tween.To(transform, static t => t.Rotation, static (t, v) => t.Rotation = v, to, seconds);

    /// <inheritdoc cref="TweenRotation(Transform, Quaternion, double)"/>
    public static Tween TweenRotation(this Transform transform, Vector3 degrees, double seconds) =>
        transform.TweenRotation(Angles.ToRotation(degrees), seconds);

    /// <summary>Turns the object the shortest way to a rotation below the parent.</summary>
    public static Tween TweenLocalRotation(this Transform transform, Quaternion to, double seconds) =>
        Tween.To(transform, static t => t.LocalRotation, static (t, v) => t.LocalRotation = v, to, seconds);

    /// <inheritdoc cref="TweenLocalRotation(Transform, Quaternion, double)"/>
    public static Tween TweenLocalRotation(this Transform transform, Vector3 degrees, double seconds) =>
        transform.TweenLocalRotation(Angles.ToRotation(degrees), seconds);

    /// <summary>Changes the angles as plain numbers, the long way if need be: 720 makes two turns.</summary>
    public static Tween TweenLocalAngles(this Transform transform, Vector3 degrees, double seconds) =>
        Tween.To(transform, static t => t.LocalAngles, static (t, v) => t.LocalAngles = v, degrees, seconds);

    /// <summary>Turns the object on from where it stands, as far as wanted.</summary>
    public static Tween TurnBy(this Transform transform, Vector3 degrees, double seconds)
    {
        // Both functions below share this variable, so they cannot be static like the others; each
        // call of TurnBy has its own.
        var from = Quaternion.Identity;
        return Tween.To(transform, t =>
        {
            // The getter does more than read: as the tween begins it keeps the rotation of that
            // moment and reports zero degrees. The tween then counts plain angles from 0 to the
            // wanted degrees, so a Y of 720 passes through 360 and makes two turns. Each step
            // multiplies the kept rotation by the whole turn so far, so rounding errors do not
            // pile up.
            from = t.LocalRotation;
            return Vector3.Zero;
        }, (t, turned) => t.LocalRotation = from * Angles.ToRotation(turned), degrees, seconds);
    }

    public static Tween TweenScale(this Transform transform, Vector3 to, double seconds) =>
        Tween.To(transform, static t => t.LocalScale, static (t, v) => t.LocalScale = v, to, seconds);

    /// <summary>
    /// Gives all three axes the same scale and does not keep proportions: (1, 2, 1) with a target
    /// of 3 ends at (3, 3, 3).
    /// </summary>
    public static Tween TweenScale(this Transform transform, float to, double seconds) => transform.TweenScale(new Vector3(to, to, to), seconds);

    /// <summary>
    /// Swings Offset and writes neither Position nor LocalPosition, so a move can run at the same
    /// time without both setting the same property.
    /// </summary>
    public static Tween PunchPosition(this Transform transform, Vector3 strength, double seconds, int vibrations = 10, float elasticity = 1) =>
        Tween.Punch(transform, static t => t.Offset, static (t, v) => t.Offset = v, strength, seconds, vibrations, elasticity);

    /// <summary>
    /// The degrees are added to the local angles axis by axis, and an elasticity of 0 lets them
    /// return to the start without swinging past it.
    /// </summary>
    public static Tween PunchRotation(this Transform transform, Vector3 degrees, double seconds, int vibrations = 10, float elasticity = 1) =>
        Tween.Punch(transform, static t => t.LocalAngles, static (t, v) => t.LocalAngles = v, degrees, seconds, vibrations, elasticity);

    /// <summary>
    /// The strength is added to the scale, not multiplied: 0.2 on a scale of 1 peaks at 1.2, then
    /// at about 0.82 with the default vibrations and elasticity. Kill leaves the scale where the
    /// swing stands, while Complete puts the start back.
    /// </summary>
    public static Tween PunchScale(this Transform transform, Vector3 strength, double seconds, int vibrations = 10, float elasticity = 1) =>
        Tween.Punch(transform, static t => t.LocalScale, static (t, v) => t.LocalScale = v, strength, seconds, vibrations, elasticity);

    /// <summary>
    /// With a randomness of 0 the jumps in X and Y go to and fro along one line; Z still gets its
    /// own chance value.
    /// </summary>
    public static Tween ShakePosition(this Transform transform, Vector3 strength, double seconds, int vibrations = 10, float randomness = 90, bool fadesOut = true) =>
        Tween.Shake(transform, static t => t.Offset, static (t, v) => t.Offset = v, strength, seconds, vibrations, randomness, fadesOut);

    /// <summary>
    /// X and Y share one chance direction, while Z is drawn apart from them: degrees of (0, 0, 5)
    /// shake only about Z, by at most 5 either way.
    /// </summary>
    public static Tween ShakeRotation(this Transform transform, Vector3 degrees, double seconds, int vibrations = 10, float randomness = 90, bool fadesOut = true) =>
        Tween.Shake(transform, static t => t.LocalAngles, static (t, v) => t.LocalAngles = v, degrees, seconds, vibrations, randomness, fadesOut);

    public static Tween ShakeScale(this Transform transform, Vector3 strength, double seconds, int vibrations = 10, float randomness = 90, bool fadesOut = true) =>
        Tween.Shake(transform, static t => t.LocalScale, static (t, v) => t.LocalScale = v, strength, seconds, vibrations, randomness, fadesOut);
}
