namespace Engine;

/// <summary>Euler angles in degrees, turned about Z first, then X, then Y.</summary>
public static class Angles
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    public static Vector3 FromRotation(Quaternion q)
    {
        var sinPitch = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var pitch = MathF.Asin(sinPitch);
        // Straight up or down, yaw and roll turn about the same axis: all of it counts as yaw.
        if (MathF.Abs(sinPitch) > 0.99999f)
            return Positive(new(pitch * ToDegrees, 2 * MathF.Atan2(q.Y, q.W) * ToDegrees, 0));
        var yaw = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
        var roll = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        return Positive(new Vector3(pitch, yaw, roll) * ToDegrees);
    }

    /// <summary>The signed way from one angle to another, never more than half a turn.</summary>
    public static float Between(float from, float to) => Repeat(to - from + 180, 360) - 180;

    public static float Repeat(float value, float length) => value - MathF.Floor(value / length) * length;

    /// <summary>The rotation that looks along a direction.</summary>
    public static Quaternion Look(Vector3 forward, Vector3? up = null)
    {
        var z = forward.Normalized;
        if (z == Vector3.Zero) return Quaternion.Identity;
        var x = Vector3.Cross(up ?? Vector3.Up, z).Normalized;
        if (x == Vector3.Zero) x = Vector3.Cross(Vector3.Forward, z).Normalized;
        var y = Vector3.Cross(z, x);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new(
            x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)));
    }

    private static Vector3 Positive(Vector3 v) => new(Repeat(v.X, 360), Repeat(v.Y, 360), Repeat(v.Z, 360));
}
