/*
 * Steers a projectile towards a destination that may move, a step in each late frame. OnFireStart
 * picks a random side to stray to and empties the tail; OnLateFrame then records the tail, moves,
 * and on arrival raises the hit events before the finish. A camera cut only sets a mark, which the
 * next late frame acts on. Without a destination it neither moves nor shines.
 */
using Space;

/// <summary>A missile that finds its target on a way of its own, with a tail of light.</summary>
public sealed class Torpedo : Projectile
{
    private const float Arrival = 0.1f, TailStep = 0.03f;

    private readonly Vector3[] _tail = new Vector3[12];
    private int _tailLength;
    private float _tailAge;
    private float _previousProgress;
    private bool _fixUpPosition;
    private Vector3 _targetOffsetDir;

    /// <summary>How far it strays, from 0 to 1.</summary>
    public float spreadCoefficient { get; set; }

    public override void OnFireStart() => (_targetOffsetDir, _tailLength, _tailAge, _fixUpPosition) = (Chance.OnSphere(), 0, 0, false);

    public override void OnCameraCut()
    {
        if (source is null || destination is null) return;
        var way = Vector3.Distance(source.Position, destination.Position);
        _previousProgress = way > 0 ? MathF.Min(Vector3.Distance(Transform.Position, destination.Position) / way, 1) : 0;
        _fixUpPosition = true;
    }

    public override void Shine(LightSheet sheet)
    {
        if (destination is null) return;
        var at = Transform.Position;
        var width = Thickness * (IsStrong ? 1.6f : 1);
        var from = at;
        for (var i = 0; i < _tailLength; i++)
        {
            // Fades over the full array length, not the filled part: 1 at the head, 1/12 for the
            // twelfth place.
            var left = 1 - (float)i / _tail.Length;
            sheet.Ray(from, _tail[i], width * (0.25f + 0.5f * left), Tint.WithAlpha(left * left * 0.8f));
            from = _tail[i];
        }
        sheet.Spot(at, width * 2.6f, Tint);
        sheet.Spot(at, width * 0.9f, Color.White);
    }

    protected override void OnLateFrame()
    {
        if (destination is null) return;
        var to = destination.Position;
        if (_fixUpPosition)
        {
            _fixUpPosition = false;
            if (source is not null) Transform.Position = Vector3.Lerp(source.Position, to, _previousProgress);
            // Old places would draw a streak across the jump.
            _tailLength = 0;
        }
        var at = Transform.Position;
        Trail(at);
        // The stray shrinks with the distance, so the path bends in to the target. With speed 20
        // and spread 0.5 it aims 10 aside from 30 away, but 2 aside from 4 away.
        var aim = to + _targetOffsetDir * (spreadCoefficient * MathF.Min(speed, Vector3.Distance(at, to)));
        var (way, step) = (aim - at, speed * Clock.Delta);
        // Stops at the aim instead of overshooting, which also keeps a zero way from being
        // normalized.
        at = way.Length <= step ? aim : at + way.Normalized * step;
        (Transform.Position, Transform.Rotation) = (at, Angles.Look(way));
        if (Vector3.Distance(at, to) >= Arrival) return;
        OnBeginHit?.Invoke();
        OnEndHit?.Invoke();
        (source, destination) = (null, null);
        // Comes after the clearing, so a target that a handler sets for a new flight isn't wiped.
        OnFinished?.Invoke();
    }

    /// <summary>Remembers where it was, the latest place first.</summary>
    private void Trail(Vector3 at)
    {
        _tailAge += Clock.Delta;
        if (_tailLength > 0 && _tailAge < TailStep) return;
        _tailAge = 0;
        _tailLength = Math.Min(_tailLength + 1, _tail.Length);
        // Runs from the back, so each place is copied before it is overwritten.
        for (var i = _tailLength - 1; i > 0; i--) _tail[i] = _tail[i - 1];
        _tail[0] = at;
    }
}
