/*
 * Keeps a rectangle as its lower left corner and its size, and works out the other edges from them
 * on demand. The tests and combinations go axis by axis, and a combination gives a new rectangle.
 */
namespace Engine;

/// <summary>An upright rectangle, Y up.</summary>
public readonly record struct Rect(Vector2 Min, Vector2 Size)
{
    public Rect(float left, float bottom, float width, float height) : this(new(left, bottom), new(width, height)) { }

    public float Left => Min.X;
    public float Bottom => Min.Y;
    public float Right => Min.X + Size.X;
    public float Top => Min.Y + Size.Y;
    public float Width => Size.X;
    public float Height => Size.Y;
    public Vector2 Max => Min + Size;
    public Vector2 Center => Min + Size * 0.5f;

    /// <summary>
    /// The right and top edges are outside, so a point on the border of two neighbours belongs to
    /// just one.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Bottom && point.Y < Top;

    public bool Overlaps(Rect other) => Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;

    public Rect Intersect(Rect other)
    {
        var min = Vector2.Max(Min, other.Min);
        // Rectangles that lie apart would give a negative size: 0 to 1 and 3 to 5 make 1 - 3 = -2,
        // which becomes 0.
        return new(min, Vector2.Max(Vector2.Min(Max, other.Max) - min, Vector2.Zero));
    }

    /// <summary>The smallest one that holds both.</summary>
    public Rect Include(Rect other)
    {
        var min = Vector2.Min(Min, other.Min);
        return new(min, Vector2.Max(Max, other.Max) - min);
    }

    /// <summary>The rectangle moved outwards at each side, inwards when negative.</summary>
    public Rect Grow(float by) => new(Min - new Vector2(by, by), Size + new Vector2(by, by) * 2);
}
