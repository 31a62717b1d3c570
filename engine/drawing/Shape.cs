using System.Runtime.InteropServices;

namespace Engine;

[StructLayout(LayoutKind.Sequential)]
public struct UiVertex
{
    public Vector2 Position;
    public Vector2 Uv;
    public uint Color;

    /// <summary>The atlas page, or -1 for plain colour.</summary>
    public int Page;

    /// <summary>Read by materials alone, as "place"; zero unless an <see cref="IShapeModifier"/> sets it.</summary>
    public Vector2 Place;
}

/// <summary>Triangles in the space of one interface element. A graphic fills it anew when it has changed.</summary>
public sealed class Shape
{
    public List<UiVertex> Vertices { get; } = [];
    public List<int> Indices { get; } = [];

    /// <summary>What the triangles cover at most.</summary>
    internal Rect Area
    {
        get
        {
            var vertices = CollectionsMarshal.AsSpan(Vertices);
            if (vertices.IsEmpty) return default;
            var (min, max) = (vertices[0].Position, vertices[0].Position);
            foreach (ref var vertex in vertices) (min, max) = (Vector2.Min(min, vertex.Position), Vector2.Max(max, vertex.Position));
            return new(min, max - min);
        }
    }

    public void Clear()
    {
        Vertices.Clear();
        Indices.Clear();
    }

    public int Vertex(Vector2 position, Color color, Vector2 uv = default, int page = -1)
    {
        Vertices.Add(new() { Position = position, Uv = uv, Color = color.Packed, Page = page });
        return Vertices.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        Indices.Add(a);
        Indices.Add(b);
        Indices.Add(c);
    }

    public void Quad(Rect rect, Color color, Sprite? sprite = null) =>
        Quad(rect, color, sprite?.UvMin ?? default, sprite?.UvMax ?? default, sprite?.Page ?? -1);

    public void Quad(Rect rect, Color color, Vector2 uvMin, Vector2 uvMax, int page)
    {
        // Letters are most of what is drawn, so this goes past the lists' own bookkeeping.
        var first = Vertices.Count;
        CollectionsMarshal.SetCount(Vertices, first + 4);
        var vertices = CollectionsMarshal.AsSpan(Vertices)[first..];
        var packed = color.Packed;
        vertices[0] = new() { Position = rect.Min, Uv = uvMin, Color = packed, Page = page };
        vertices[1] = new() { Position = new(rect.Left, rect.Top), Uv = new(uvMin.X, uvMax.Y), Color = packed, Page = page };
        vertices[2] = new() { Position = rect.Max, Uv = uvMax, Color = packed, Page = page };
        vertices[3] = new() { Position = new(rect.Right, rect.Bottom), Uv = new(uvMax.X, uvMin.Y), Color = packed, Page = page };

        var at = Indices.Count;
        CollectionsMarshal.SetCount(Indices, at + 6);
        var indices = CollectionsMarshal.AsSpan(Indices)[at..];
        (indices[0], indices[1], indices[2]) = (first, first + 1, first + 2);
        (indices[3], indices[4], indices[5]) = (first, first + 2, first + 3);
    }

    /// <summary>Leads a line with soft edges on to a place, from where it was led last.</summary>
    /// <param name="side">From its middle to its edge.</param>
    /// <param name="core">How much of its width has the whole colour.</param>
    public void SoftLine(Vector2 at, Vector2 side, float core, Color color, bool isFirst)
    {
        ReadOnlySpan<(float Way, float Alpha)> rows = [(-1, 0), (-core, 1), (core, 1), (1, 0)];
        foreach (var (way, alpha) in rows)
        {
            var vertex = Vertex(at + side * way, color.WithAlpha(alpha * color.A));
            if (isFirst || way == -1) continue;
            Triangle(vertex, vertex - 1, vertex - 5);
            Triangle(vertex, vertex - 5, vertex - 4);
        }
    }

    /// <summary>A band of triangles between two closed rings of vertices.</summary>
    internal void Band(int ringA, int ringB, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var next = i + 1 == count ? 0 : i + 1;
            Triangle(ringA + i, ringA + next, ringB + i);
            Triangle(ringB + i, ringA + next, ringB + next);
        }
    }

    /// <summary>Fills a ring of vertices that has no dents.</summary>
    internal void Fan(int ring, int count)
    {
        for (var i = 2; i < count; i++) Triangle(ring, ring + i - 1, ring + i);
    }
}
