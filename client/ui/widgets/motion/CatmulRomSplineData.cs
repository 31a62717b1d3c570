/// <summary>A smooth way through some points, for whatever travels along it.</summary>
public sealed class CatmulRomSplineData
{
    private Vector3[] _points = [];

    // The length of the way from the first point to each.
    private float[] _distances = [];

    public IReadOnlyList<Vector3> Points => _points;

    public float totalDistance => _distances.Length > 0 ? _distances[^1] : 0;

    public void SetPoints(IReadOnlyList<Vector3> controlPoints, int samplesPerSegment)
    {
        _points = controlPoints.Count < 2 ? [] : [.. Sample(controlPoints, samplesPerSegment)];
        _distances = new float[_points.Length];
        var way = 0.0;
        for (var i = 1; i < _points.Length; i++) _distances[i] = (float)(way += Vector3.Distance(_points[i - 1], _points[i]));
    }

    /// <summary>Finds the stretch that a distance lies on. The search begins where the last one ended, which the caller keeps.</summary>
    public void PointsForDistance(float distance, out Vector3 start, out Vector3 end, out float fraction, ref int searchIndex)
    {
        (start, end, fraction) = (Vector3.Zero, Vector3.Zero, 0);
        if (_points.Length < 2) return;
        if (distance <= 0 || distance >= totalDistance)
        {
            start = end = distance <= 0 ? _points[0] : _points[^1];
            return;
        }
        var last = _points.Length - 2;
        searchIndex = Math.Clamp(searchIndex, 0, last);
        while (searchIndex > 0 && distance < _distances[searchIndex]) searchIndex--;
        while (searchIndex < last && distance > _distances[searchIndex + 1]) searchIndex++;
        var (from, to) = (_distances[searchIndex], _distances[searchIndex + 1]);
        (start, end, fraction) = (_points[searchIndex], _points[searchIndex + 1], to > from ? (distance - from) / (to - from) : 0);
    }

    public Vector3 GetPointForDistance(float distance, ref int searchIndex)
    {
        PointsForDistance(distance, out var start, out var end, out var fraction, ref searchIndex);
        return Vector3.Lerp(start, end, fraction);
    }

    /// <summary>The place of a traveller on the way, where it looks, and how many degrees it turns: below zero to the right.</summary>
    public void GetPositionWithRotationBanking(float distance, ref int searchIndex, float lookAheadDistance, Vector3 forward,
        out Vector3 position, ref Quaternion rotation, out float bankingVelocity)
    {
        position = GetPointForDistance(distance, ref searchIndex);
        bankingVelocity = 0;
        if (_points.Length < 2) return;
        var ahead = searchIndex;
        GetPointForDistance(distance + lookAheadDistance, ref ahead);
        // On a single stretch, its own ends give the direction.
        var direction = (ahead > searchIndex ? _points[ahead] - _points[searchIndex] : _points[searchIndex + 1] - _points[searchIndex]).Normalized;
        if (direction == Vector3.Zero) return;
        rotation = Angles.ToRotation(Angles.FromRotation(Angles.Look(direction)) with { Z = 0 });
        forward = forward.Normalized;
        if (forward == Vector3.Zero) return;
        var turn = MathF.Acos(Math.Clamp(Vector3.Dot(forward, direction), -1, 1)) * Angles.ToDegrees;
        bankingVelocity = forward.Z * direction.X - forward.X * direction.Z > 0 ? -turn : turn;
    }

    private static IEnumerable<Vector3> Sample(IReadOnlyList<Vector3> points, int samples)
    {
        for (var i = 0; i < points.Count - 1; i++)
            for (var j = 0; j < samples; j++)
                yield return At(points[Math.Max(0, i - 1)], points[i], points[i + 1], points[Math.Min(i + 2, points.Count - 1)], j / (float)samples);
        yield return points[^1];
    }

    private static Vector3 At(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float t)
    {
        var (t2, t3) = (t * t, t * t * t);
        return (before * (-t3 + 2 * t2 - t) + from * (3 * t3 - 5 * t2 + 2) + to * (-3 * t3 + 4 * t2 + t) + after * (t3 - t2)) * 0.5f;
    }
}
