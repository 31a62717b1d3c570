/*
 * Plays a shot that gathers light at the source for the duration, then strikes and fades over
 * DieTime. Shine and OnLateFrame both measure from the start time, while _hasHit, set by
 * OnLateFrame, switches the picture from gathering to ray.
 */
using Space;

/// <summary>The great ray of a boss: it gathers, strikes, and dies away.</summary>
public sealed class HivexBossAttack : Projectile
{
    private const int Sparks = 14;
    private const float DieTime = 0.8f;

    private bool _isActive, _hasHit;
    private double startHitTime;

    public override void OnFireStart() => (_isActive, _hasHit, startHitTime) = (true, false, Clock.Time);

    public override void Shine(LightSheet sheet)
    {
        if (!_isActive || source is null || destination is null) return;
        var age = (float)(Clock.Time - startHitTime);
        var (from, to) = (source.Position, destination.Position);
        var gathered = Math.Clamp(age / duration, 0, 1);
        sheet.Spot(from, Thickness * 6 * gathered, Tint);
        if (!_hasHit)
        {
            // Light runs together at the muzzle.
            sheet.Burst(from, Thickness * 9, Sparks, 0, 1 - gathered, Tint);
            return;
        }
        // With a duration of 2, an age of 2.4 leaves half the strength.
        var left = Math.Clamp(1 - (age - duration) / DieTime, 0, 1);
        sheet.Ray(from, to, Thickness * 3 * left, Tint.WithAlpha(0.6f));
        sheet.Ray(from, to, Thickness * 1.3f * left, Tint);
        sheet.Spot(to, Thickness * 8 * left, Tint);
    }

    protected override void OnLateFrame()
    {
        if (!_isActive || Clock.Time < startHitTime + duration) return;
        if (!_hasHit)
        {
            // Set first, so that the hit is reported once per shot.
            _hasHit = true;
            OnBeginHit?.Invoke();
        }
        if (Clock.Time < startHitTime + duration + DieTime) return;
        // Cleared before the callbacks, so a handler that fires again is not undone. A long frame
        // can pass through hit and end at once, still in order.
        _isActive = false;
        OnEndHit?.Invoke();
        OnFinished?.Invoke();
    }
}
