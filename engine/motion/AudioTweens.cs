/*
 * Starts tweens that carry an audio source's volume or pitch to a target value, handing Tween.To
 * static accessors that capture nothing.
 */
namespace Engine;

/// <summary>Tweens for sounds.</summary>
public static class AudioTweens
{
    public static Tween TweenVolume(this AudioSource source, float to, double seconds) =>
        Tween.To(source, static s => s.Volume, static (s, v) => s.Volume = v, to, seconds);

    public static Tween TweenPitch(this AudioSource source, float to, double seconds) =>
        Tween.To(source, static s => s.Pitch, static (s, v) => s.Pitch = v, to, seconds);
}
