namespace KelmSpace;

/// <summary>The forms that all planets share. Their radius is 1.</summary>
internal static class PlanetMeshes
{
    private const int EdgeCorners = 96, RingCorners = 128;

    public static Mesh Ball => field ??= MakeBall();

    /// <summary>A flat ring that always faces the camera: nothing is drawn where the planet hides its air anyway.</summary>
    public static Mesh Edge => field ??= MakeEdge();

    /// <summary>A flat ring round the equator; U runs outwards.</summary>
    public static Mesh MakeRing(float inner, float outer)
    {
        var mesh = new MeshBuilder();
        for (var i = 0; i < RingCorners; i++) mesh.Quad(Point(i, inner), Point(i, outer), Point(i + 1, outer), Point(i + 1, inner), Vector2.Zero, Vector2.One);
        return mesh.Build();

        static Vector3 Point(int corner, float radius) => MathF.SinCos(corner * MathF.Tau / RingCorners) is var (sin, cos) ? new(cos * radius, 0, sin * radius) : default;
    }

    private static Mesh MakeBall()
    {
        var mesh = new MeshBuilder();
        // In the few pixels of a machine without a graphics card nobody can tell.
        mesh.Ball(1, Camera.HasSampledEdges ? 32 : 20);
        return mesh.Build(smoothAngle: 60);
    }

    private static Mesh MakeEdge()
    {
        var vertices = new MeshVertex[EdgeCorners * 2];
        var indices = new int[EdgeCorners * 6];
        for (var i = 0; i < EdgeCorners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / EdgeCorners);
            vertices[i * 2] = new(default, new Vector3(cos, sin, 0) * 0.9f, default, Color.White, VertexKind.Billboard);
            vertices[i * 2 + 1] = new(default, new Vector3(cos, sin, 0) * 1.5f, default, Color.White, VertexKind.Billboard);
            var (a, b) = (i * 2, (i + 1) % EdgeCorners * 2);
            ReadOnlySpan<int> two = [a, a + 1, b + 1, a, b + 1, b];
            two.CopyTo(indices.AsSpan(i * 6));
        }
        var mesh = new Mesh();
        mesh.Set(vertices, indices);
        return mesh;
    }
}
