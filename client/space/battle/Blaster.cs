/*
 * Plays a shot in three phases: the front end travels to the target, the whole line stands for the
 * duration, then the rear end follows. OnLateFrame moves both ends as shares of the way, and Shine
 * draws between them. A shot without source or destination is idle.
 */
using Space;

/// <summary>A bolt: a line of light that grows out of the muzzle, stands, and runs out into its target.</summary>
public sealed class Blaster : Projectile
{
    private float timer;
    private int phase;
    private float _from, _to;

    public override void OnFireStart() => (timer, phase, _from, _to) = (0, 0, 0, 0);

    public override void Shine(LightSheet sheet)
    {
        if (source is null || destination is null) return;
        var (muzzle, target) = (source.Position, destination.Position);
        var (from, to) = (Vector3.Lerp(muzzle, target, _from), Vector3.Lerp(muzzle, target, _to));
        var width = Thickness * (IsStrong ? 1.8f : 1);
        sheet.Ray(from, to, width, Tint);
        sheet.Spot(to, width * 1.7f, Tint);
    }

    protected override void OnLateFrame()
    {
        if (source is null || destination is null) return;
        timer += Clock.Delta;
        if (phase == 0)
        {
            _to = Share;
            if (timer < speed) return;
            (phase, timer, _to) = (1, 0, 1);
            OnBeginHit?.Invoke();
        }
        if (phase == 1)
        {
            if (timer <= duration) return;
            (phase, timer) = (2, 0);
            OnEndHit?.Invoke();
        }
        _from = Share;
        if (timer <= speed) return;
        (phase, timer, source, destination) = (0, 0, null, null);
        // Source and destination are cleared before this call, so a handler may set them for the
        // next shot.
        OnFinished?.Invoke();
    }

    /// <summary>
    /// Here speed is the seconds a crossing takes: 0.05 of 0.2 gives 0.25.
    /// </summary>
    private float Share => speed > 0 ? Math.Clamp(timer / speed, 0, 1) : 1;
}
