using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Puts meshes together in code. What is added goes through <see cref="Placement"/>, in the current <see cref="Color"/>, into
/// the current <see cref="Part"/>.
/// </summary>
public sealed class MeshBuilder
{
    private readonly List<MeshVertex> _corners = [];
    private readonly List<(int Part, bool IsRound)> _about = [];
    private bool _isMirrored;

    public Matrix4x4 Placement
    {
        get;
        set
        {
            field = value;
            _isMirrored = value.GetDeterminant() < 0;
        }
    } = Matrix4x4.Identity;

    public Color Color { get; set; } = Color.White;
    public int Part { get; set; }

    /// <summary>Corners that run against the clock, seen from the front.</summary>
    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Vector2 uvA = default, Vector2 uvB = default, Vector2 uvC = default)
    {
        (a, b, c) = (a.Transform(Placement), b.Transform(Placement), c.Transform(Placement));
        if (_isMirrored) (b, c, uvB, uvC) = (c, b, uvC, uvB);
        // As long as the triangle is large, so that small ones count less where they meet.
        var normal = Vector3.Cross(c - a, b - a);
        if (normal.SqrLength < 1e-14f) return;
        Add(a, normal, uvA);
        Add(b, normal, uvB);
        Add(c, normal, uvC);
    }

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 uvMin = default, Vector2 uvMax = default)
    {
        var (uvB, uvD) = (new Vector2(uvMax.X, uvMin.Y), new Vector2(uvMin.X, uvMax.Y));
        Triangle(a, b, c, uvMin, uvB, uvMax);
        Triangle(a, c, d, uvMin, uvMax, uvD);
    }

    /// <summary>A box whose texture has the same scale on all sides; the upper side may be smaller.</summary>
    public void Box(Vector3 center, Vector3 size, float taper = 0, float uvScale = 1)
    {
        var h = size * 0.5f;
        Vector3 Corner(int x, int y, int z) => center + new Vector3(h.X * x * (y > 0 ? 1 - taper : 1), h.Y * y, h.Z * z * (y > 0 ? 1 - taper : 1));
        void Side(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            // Each side shows another piece of the texture.
            var from = new Vector2(center.Z + a.Y, center.X + a.Z) * uvScale;
            Quad(a, b, c, d, from, from + new Vector2((b - a).Length, (d - a).Length) * uvScale);
        }
        Side(Corner(1, -1, -1), Corner(1, -1, 1), Corner(1, 1, 1), Corner(1, 1, -1));
        Side(Corner(-1, -1, 1), Corner(-1, -1, -1), Corner(-1, 1, -1), Corner(-1, 1, 1));
        Side(Corner(-1, 1, -1), Corner(1, 1, -1), Corner(1, 1, 1), Corner(-1, 1, 1));
        Side(Corner(-1, -1, 1), Corner(1, -1, 1), Corner(1, -1, -1), Corner(-1, -1, -1));
        Side(Corner(1, -1, 1), Corner(-1, -1, 1), Corner(-1, 1, 1), Corner(1, 1, 1));
        Side(Corner(-1, -1, -1), Corner(1, -1, -1), Corner(1, 1, -1), Corner(-1, 1, -1));
    }

    /// <summary>
    /// A skin over rings that have equally many points. Seen along the way from the first ring to the last, the points run
    /// against the clock. U follows the way, V goes round.
    /// </summary>
    /// <param name="paint">Gives the colour of the piece that begins at a ring and a corner.</param>
    public void Loft(IReadOnlyList<Vector3[]> rings, float uvScale = 1, bool closeStart = true, bool closeEnd = true, Func<int, int, Color>? paint = null)
    {
        var girth = rings.Max(Girth) * uvScale;
        var u = 0f;
        for (var i = 1; i < rings.Count; i++)
        {
            var (a, b) = (rings[i - 1], rings[i]);
            var nextU = u + (Middle(b) - Middle(a)).Length * uvScale;
            for (var j = 0; j < a.Length; j++)
            {
                var k = (j + 1) % a.Length;
                if (paint is not null) Color = paint(i - 1, j);
                Quad(a[j], b[j], b[k], a[k], new(u, girth * j / a.Length), new(nextU, girth * (j + 1) / a.Length));
            }
            u = nextU;
        }
        if (closeStart) Cap(rings[0], false, uvScale);
        if (closeEnd) Cap(rings[^1], true, uvScale);
    }

    /// <summary>Fills a ring of a loft.</summary>
    public void Cap(Vector3[] ring, bool isEnd, float uvScale = 1)
    {
        var middle = Middle(ring);
        for (var i = 0; i < ring.Length; i++)
        {
            var (a, b) = (ring[i], ring[(i + 1) % ring.Length]);
            if (isEnd) (a, b) = (b, a);
            Triangle(middle, a, b, middle.XY * uvScale, a.XY * uvScale, b.XY * uvScale);
        }
    }

    /// <summary>A ball made of a swollen cube, with the pieces of a <see cref="CubeSheet"/> on it.</summary>
    public void Ball(float radius, int steps)
    {
        for (var face = 0; face < 6; face++)
        {
            for (var i = 0; i < steps * steps; i++)
            {
                var from = new Vector2(i % steps, i / steps) / steps;
                var to = from + Vector2.One / steps;
                Vector3 Point(float x, float y) => CubeSheet.Direction(face, Even(x), Even(y)).Normalized * radius;
                Vector2 Uv(float x, float y) => CubeSheet.Uv(face, Even(x), Even(y));
                var (a, b, c, d) = (Point(from.X, from.Y), Point(to.X, from.Y), Point(to.X, to.Y), Point(from.X, to.Y));
                var (uvA, uvB, uvC, uvD) = (Uv(from.X, from.Y), Uv(to.X, from.Y), Uv(to.X, to.Y), Uv(from.X, to.Y));
                var first = _corners.Count;
                Triangle(a, b, c, uvA, uvB, uvC);
                Triangle(a, c, d, uvA, uvC, uvD);
                Round(first);
            }
        }

        // What is known exactly need not be found from the triangles around.
        void Round(int first)
        {
            for (var i = first; i < _corners.Count; i++)
            {
                _corners[i] = _corners[i] with { Normal = (_corners[i].Position - (Vector3)Placement.Translation).Normalized };
                _about[i] = (Part, true);
            }
        }

        // Equal angles rather than equal lengths make triangles of like size.
        static float Even(float share) => 0.5f + 0.5f * MathF.Tan((share - 0.5f) * MathF.PI / 2);
    }

    /// <summary>Something that always faces the camera.</summary>
    public void Billboard(Vector3 center, float size, bool inPixels = false)
    {
        var kind = inPixels ? VertexKind.PixelBillboard : VertexKind.Billboard;
        ReadOnlySpan<Vector2> corners = [new(0, 0), new(1, 0), new(1, 1), new(0, 0), new(1, 1), new(0, 1)];
        foreach (var uv in corners)
        {
            _corners.Add(new(center.Transform(Placement), (uv - Vector2.Half) * size, uv, Color, kind));
            _about.Add((Part, false));
        }
    }

    public void Line(Vector3 from, Vector3 to, float width, bool inPixels = false)
    {
        var kind = inPixels ? VertexKind.PixelLine : VertexKind.Line;
        (from, to) = (from.Transform(Placement), to.Transform(Placement));
        var along = (to - from).Normalized * (width / 2);
        ReadOnlySpan<Vector2> corners = [new(0, 0), new(1, 0), new(1, 1), new(0, 0), new(1, 1), new(0, 1)];
        foreach (var uv in corners)
        {
            _corners.Add(new(uv.X > 0 ? to : from, along, uv, Color, kind));
            _about.Add((Part, false));
        }
    }

    /// <summary>The mesh so far. Sides that meet at less than the given angle look like one round surface.</summary>
    public Mesh Build(float smoothAngle = 0)
    {
        var normals = Smooth(MathF.Cos(smoothAngle * Angles.ToRadians));
        // Most corners are shared, and room for all would be cleared in vain.
        var vertices = new List<MeshVertex>(_corners.Count / 3);
        var indices = new List<int>(_corners.Count);
        var known = new Dictionary<MeshVertex, int>(_corners.Count);
        var parts = new int[_about.Count == 0 ? 1 : _about.Max(static a => a.Part) + 1];
        for (var part = 0; part < parts.Length; part++)
        {
            for (var i = 0; i < _corners.Count; i++)
            {
                if (_about[i].Part != part) continue;
                var vertex = _corners[i] with { Normal = normals[i] };
                if (!known.TryGetValue(vertex, out var index))
                {
                    known[vertex] = index = vertices.Count;
                    vertices.Add(vertex);
                }
                indices.Add(index);
            }
            parts[part] = indices.Count;
        }
        var mesh = new Mesh();
        mesh.Set(CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(indices), parts);
        return mesh;
    }

    private Vector3[] Smooth(float limit)
    {
        var normals = new Vector3[_corners.Count];
        var places = new Dictionary<(int, int, int), List<int>>();
        for (var i = 0; i < _corners.Count; i++)
        {
            normals[i] = _corners[i].Normal;
            if (_corners[i].Kind != VertexKind.Surface || _about[i].IsRound) continue;
            var p = _corners[i].Position * 4096;
            var place = ((int)MathF.Round(p.X), (int)MathF.Round(p.Y), (int)MathF.Round(p.Z));
            if (!places.TryGetValue(place, out var here)) places[place] = here = new(6);
            here.Add(i);
        }
        foreach (var here in places.Values)
        {
            foreach (var i in here)
            {
                var own = Direction(_corners[i].Normal);
                var sum = Vector3.Zero;
                foreach (var j in here)
                    if (i == j || Vector3.Dot(own, Direction(_corners[j].Normal)) > limit) sum += _corners[j].Normal;
                normals[i] = Direction(sum);
            }
        }
        return normals;
    }

    // Unlike Normalized it also serves the tiny normals of tiny triangles.
    private static Vector3 Direction(Vector3 v) => v.Length is var length && length > 0 ? v / length : v;

    private void Add(Vector3 position, Vector3 normal, Vector2 uv)
    {
        _corners.Add(new(position, normal, uv, Color));
        _about.Add((Part, false));
    }

    private static float Girth(Vector3[] ring)
    {
        var sum = 0f;
        for (var i = 0; i < ring.Length; i++) sum += Vector3.Distance(ring[i], ring[(i + 1) % ring.Length]);
        return sum;
    }

    private static Vector3 Middle(Vector3[] ring)
    {
        var sum = Vector3.Zero;
        foreach (var point in ring) sum += point;
        return sum / ring.Length;
    }
}
