namespace KelmSpace;

/// <summary>
/// Where the camera and the two ships of a battle are during a shot, or a part of one. Each goes through the points that it is given,
/// evenly in time. The camera turns to the ships by itself.
/// </summary>
public sealed class BattleClip
{
    public string Name { get; set; } = "";

    /// <summary>In seconds.</summary>
    public float Length { get; set; } = 5;
    public Ease Ease { get; set; }

    /// <summary>How far the whole rig turns at its beginning, in degrees, so that it is seen before another part of the sky.</summary>
    public float Turn { get; set; }

    public Vector3[] Camera { get; set; } = [Vector3.Zero];
    public Vector3[] Player { get; set; } = [Vector3.Zero];
    public Vector3[] PlayerAngles { get; set; } = [Vector3.Zero];
    public Vector3[] Opponent { get; set; } = [Vector3.Zero];
    public Vector3[] OpponentAngles { get; set; } = [Vector3.Zero];

    /// <summary>Whom the camera looks at, from 0, the player's ship, to 1.</summary>
    public float[] Focus { get; set; } = [0.5f];

    // When the ships fire past each other, for show: from and to, as shares of its time.
    public Vector2[] PlayerBlasters { get; set; } = [];
    public Vector2[] PlayerTorpedos { get; set; } = [];
    public Vector2[] OpponentBlasters { get; set; } = [];
    public Vector2[] OpponentTorpedos { get; set; } = [];

    /// <summary>How wide the camera sees, in degrees.</summary>
    public float[] View { get; set; } = [42];

    /// <summary>Where a thing is at a moment from 0 to 1, on a smooth way through its points.</summary>
    public static Vector3 At(Vector3[] points, float moment)
    {
        var (i, share) = Find(points.Length, moment);
        if (points.Length < 3) return Vector3.Lerp(points[i], points[Math.Min(i + 1, points.Length - 1)], share);
        var (a, b, c, d) = (points[Math.Max(i - 1, 0)], points[i], points[Math.Min(i + 1, points.Length - 1)], points[Math.Min(i + 2, points.Length - 1)]);
        return 0.5f * (2 * b + (c - a) * share + (2 * a - 5 * b + 4 * c - d) * (share * share) + (3 * b - a - 3 * c + d) * (share * share * share));
    }

    /// <summary>The same for a number, which never leaves the room between its neighbours.</summary>
    public static float At(float[] values, float moment)
    {
        var (i, share) = Find(values.Length, moment);
        var (from, to) = (values[i], values[Math.Min(i + 1, values.Length - 1)]);
        if (values.Length < 3) return float.Lerp(from, to, share);
        var rest = 1 - share;
        return (1 + 2 * share) * rest * rest * from + share * rest * rest * Slope(values, i) + share * share * ((3 - 2 * share) * to - rest * Slope(values, i + 1));
    }

    /// <summary>Whether a moment lies in one of these spans.</summary>
    public static bool IsIn(Vector2[] spans, float moment)
    {
        foreach (var span in spans)
            if (moment >= span.X && moment < span.Y) return true;
        return false;
    }

    private static float Slope(float[] values, int i)
    {
        var (before, after) = (values[i] - values[Math.Max(i - 1, 0)], values[Math.Min(i + 1, values.Length - 1)] - values[i]);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    private static (int Index, float Share) Find(int count, float moment)
    {
        var way = moment * (count - 1);
        var index = Math.Clamp((int)way, 0, Math.Max(0, count - 2));
        return (index, way - index);
    }
}
