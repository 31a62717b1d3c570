/*
 * Does for points and directions in space what Vector2 does in the plane, and borrows its
 * tolerance. Plain arithmetic is done here, while the cross product, rotations and matrices are
 * left to System.Numerics, with the implicit conversions taking values there and back. As with
 * Vector2, the operators forgive a small distance and Equals does not.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Three floats, Y up and +Z forward. Two of them are equal when they lie closer than a hundred-thousandth.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vector3(float x, float y, float z) : IEquatable<Vector3>
{
    public float X = x;
    public float Y = y;
    public float Z = z;

    public static Vector3 Zero => default;
    public static Vector3 One => new(1, 1, 1);
    public static Vector3 Up => new(0, 1, 0);
    public static Vector3 Right => new(1, 0, 0);
    public static Vector3 Forward => new(0, 0, 1);

    /// <summary>
    /// Drops Z; the way back, the implicit conversion in Vector2, puts 0 in its place.
    /// </summary>
    public readonly Vector2 XY => new(X, Y);
    public readonly float SqrLength => X * X + Y * Y + Z * Z;
    public readonly float Length => MathF.Sqrt(SqrLength);

    /// <summary>The same direction with length 1, or zero when there is hardly a direction.</summary>
    public readonly Vector3 Normalized => Length is var length && length > Vector2.Tolerance ? this / length : Zero;

    public static Vector3 operator +(Vector3 a, Vector3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static Vector3 operator -(Vector3 a, Vector3 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static Vector3 operator -(Vector3 a) => new(-a.X, -a.Y, -a.Z);
    public static Vector3 operator *(Vector3 a, Vector3 b) => new(a.X * b.X, a.Y * b.Y, a.Z * b.Z);
    public static Vector3 operator *(Vector3 a, float s) => new(a.X * s, a.Y * s, a.Z * s);
    public static Vector3 operator *(float s, Vector3 a) => a * s;
    public static Vector3 operator /(Vector3 a, float s) => new(a.X / s, a.Y / s, a.Z / s);
    /// <summary>
    /// Turns the vector by the quaternion, which needs length 1 for the vector to keep its own
    /// length.
    /// </summary>
    public static Vector3 operator *(Quaternion q, Vector3 v) => System.Numerics.Vector3.Transform(v, q);
    /// <summary>
    /// (0, 0, 0) and (0.000005, 0, 0) are equal here, though not for Equals.
    /// </summary>
    public static bool operator ==(Vector3 a, Vector3 b) => (a - b).SqrLength < Vector2.Tolerance * Vector2.Tolerance;
    public static bool operator !=(Vector3 a, Vector3 b) => !(a == b);

    public static implicit operator System.Numerics.Vector3(Vector3 v) => new(v.X, v.Y, v.Z);
    public static implicit operator Vector3(System.Numerics.Vector3 v) => new(v.X, v.Y, v.Z);

    public static float Dot(Vector3 a, Vector3 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;
    /// <summary>
    /// The order matters, as swapping a and b flips the sign. Up with Forward gives Right, and
    /// Angles.Look builds its axes on that.
    /// </summary>
    public static Vector3 Cross(Vector3 a, Vector3 b) => System.Numerics.Vector3.Cross(a, b);
    public static float Distance(Vector3 a, Vector3 b) => (a - b).Length;
    public static Vector3 Min(Vector3 a, Vector3 b) => new(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Min(a.Z, b.Z));

    public static Vector3 Max(Vector3 a, Vector3 b) => new(MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y), MathF.Max(a.Z, b.Z));

    /// <summary>
    /// The clamp keeps the result between a and b: a share of 1.5 ends at b.
    /// </summary>
    public static Vector3 Lerp(Vector3 a, Vector3 b, float share) => a + (b - a) * Math.Clamp(share, 0, 1);

    /// <summary>The point moved through a matrix.</summary>
    public readonly Vector3 Transform(in Matrix4x4 matrix) => System.Numerics.Vector3.Transform(this, matrix);

    /// <summary>
    /// Keeps in step with GetHashCode. NaN counts as equal to NaN here, while the operator says
    /// that it differs even from itself.
    /// </summary>
    public readonly bool Equals(Vector3 other) => X.Equals(other.X) && Y.Equals(other.Y) && Z.Equals(other.Z);
    public override readonly bool Equals(object? other) => other is Vector3 v && Equals(v);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z);
    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"({X}, {Y}, {Z})");
}
