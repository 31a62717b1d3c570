/*
 * Gives the engine its own pair of floats with arithmetic by component, and converts it implicitly
 * to and from the System.Numerics type, so that it can go straight into library calls. Two kinds
 * of equality live side by side: the operators allow a small distance, while Equals and
 * GetHashCode go by the exact values.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A pair of floats. Two of them are equal when they lie closer than a hundred-thousandth.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vector2(float x, float y) : IEquatable<Vector2>
{
    /// <summary>
    /// Also the length that Normalized has to exceed, here and in Vector3, before it divides.
    /// </summary>
    internal const float Tolerance = 1e-5f;

    public float X = x;
    public float Y = y;

    public static Vector2 Zero => default;
    public static Vector2 One => new(1, 1);
    public static Vector2 Half => new(0.5f, 0.5f);
    public static Vector2 Up => new(0, 1);
    public static Vector2 Right => new(1, 0);

    /// <summary>X for axis 0, Y for axis 1.</summary>
    public readonly float this[int axis] => axis == 0 ? X : Y;

    public readonly float SqrLength => X * X + Y * Y;
    public readonly float Length => MathF.Sqrt(SqrLength);

    /// <summary>The same direction with length 1, or zero when there is hardly a direction.</summary>
    public readonly Vector2 Normalized => Length is var length && length > Tolerance ? this / length : Zero;

    public static Vector2 operator +(Vector2 a, Vector2 b) => new(a.X + b.X, a.Y + b.Y);
    public static Vector2 operator -(Vector2 a, Vector2 b) => new(a.X - b.X, a.Y - b.Y);
    public static Vector2 operator -(Vector2 a) => new(-a.X, -a.Y);
    public static Vector2 operator *(Vector2 a, Vector2 b) => new(a.X * b.X, a.Y * b.Y);
    public static Vector2 operator *(Vector2 a, float s) => new(a.X * s, a.Y * s);
    public static Vector2 operator *(float s, Vector2 a) => a * s;
    public static Vector2 operator /(Vector2 a, float s) => new(a.X / s, a.Y / s);
    /// <summary>
    /// A zero in b gives infinity or NaN, not an exception.
    /// </summary>
    public static Vector2 operator /(Vector2 a, Vector2 b) => new(a.X / b.X, a.Y / b.Y);
    /// <summary>
    /// Comparing squares saves the root. Such equality doesn't carry over: a can equal b, and b
    /// equal c, while a and c differ.
    /// </summary>
    public static bool operator ==(Vector2 a, Vector2 b) => (a - b).SqrLength < Tolerance * Tolerance;
    public static bool operator !=(Vector2 a, Vector2 b) => !(a == b);

    public static implicit operator System.Numerics.Vector2(Vector2 v) => new(v.X, v.Y);
    public static implicit operator Vector2(System.Numerics.Vector2 v) => new(v.X, v.Y);
    public static implicit operator Vector3(Vector2 v) => new(v.X, v.Y, 0);

    public static float Dot(Vector2 a, Vector2 b) => a.X * b.X + a.Y * b.Y;
    public static float Distance(Vector2 a, Vector2 b) => (a - b).Length;
    public static Vector2 Min(Vector2 a, Vector2 b) => new(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y));
    public static Vector2 Max(Vector2 a, Vector2 b) => new(MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y));
    /// <summary>
    /// A share outside 0 to 1 stops at the nearer end instead of running past it.
    /// </summary>
    public static Vector2 Lerp(Vector2 a, Vector2 b, float share) => a + (b - a) * Math.Clamp(share, 0, 1);

    /// <summary>
    /// Exact, so that equal values have equal hash codes, which a tolerance could not promise. Sets
    /// and dictionaries go by this one, not by the operator.
    /// </summary>
    public readonly bool Equals(Vector2 other) => X.Equals(other.X) && Y.Equals(other.Y);
    public override readonly bool Equals(object? other) => other is Vector2 v && Equals(v);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y);
    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"({X}, {Y})");
}
