/*
 * Plays one shot as a steady ray between source and destination. OnFireStart rewinds the timer,
 * OnLateFrame moves it on and reports hit and end, and Shine only reads it to draw. Begin and end
 * of the hit are reported together, early in the burn.
 */
using Space;

namespace Kelm.Scripts.Space;

/// <summary>A ray that burns for a while. It arrives almost at once.</summary>
public sealed class Beam : Projectile
{
    private const float HitShare = 0.05f, FadeShare = 0.3f;

    private Phase phase = Phase.Finished;
    private float timer;

    private enum Phase { BeforeHit, ShowingEffect, Finished }

    public override void OnFireStart() => (phase, timer) = (Phase.BeforeHit, 0);

    public override void Shine(LightSheet sheet)
    {
        if (phase == Phase.Finished || source is null || destination is null) return;
        var share = timer / duration;
        // Swells over the first 5% of the duration and fades over the last 30%; at share 0.85 the
        // strength is 0.5.
        var strength = Math.Clamp(share / HitShare, 0, 1) * Math.Clamp((1 - share) / FadeShare, 0, 1);
        var width = Thickness * strength * (IsStrong ? 1.7f : 1) * (1 + 0.15f * MathF.Sin(timer * 70));
        var (from, to) = (source.Position, destination.Position);
        sheet.Ray(from, to, width * 2.2f, Tint.WithAlpha(0.45f));
        sheet.Ray(from, to, width, Tint);
        sheet.Spot(from, width * 2.5f, Tint);
        sheet.Spot(to, width * 4, Tint);
    }

    protected override void OnLateFrame()
    {
        if (phase == Phase.Finished) return;
        timer += Clock.Delta;
        // One step per frame, so even a frame longer than the duration reports the hit before the
        // finish.
        if (phase == Phase.BeforeHit && timer > duration * HitShare)
        {
            phase = Phase.ShowingEffect;
            OnBeginHit?.Invoke();
            OnEndHit?.Invoke();
        }
        else if (phase == Phase.ShowingEffect && timer > duration)
        {
            phase = Phase.Finished;
            OnFinished?.Invoke();
        }
    }
}
