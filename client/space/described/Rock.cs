namespace KelmSpace;

/// <summary>Uneven stones, many in one mesh.</summary>
internal static class Rock
{
    private static readonly Shader _stone = Shader.ForSpace("stone");

    // The corners and sides of a ball of twenty triangles.
    private static readonly Vector3[] _corners = MakeCorners();
    private static readonly (int A, int B, int C)[] _sides =
    [
        (0, 11, 5), (0, 5, 1), (0, 1, 7), (0, 7, 10), (0, 10, 11), (1, 5, 9), (5, 11, 4), (11, 10, 2), (10, 7, 6), (7, 1, 8),
        (3, 9, 4), (3, 4, 2), (3, 2, 6), (3, 6, 8), (3, 8, 9), (4, 9, 5), (2, 4, 11), (6, 2, 10), (8, 6, 7), (9, 8, 1),
    ];

    public static Material MakeMaterial()
    {
        var material = new Material(_stone) { Blend = BlendMode.Solid };
        material.Set("ownSun", default(Vector4));
        return material;
    }

    public static void Add(MeshBuilder mesh, Random random, Vector3 at, float size)
    {
        var turn = Angles.ToRotation(new(random.Variance(180), random.Variance(180), random.Variance(180)));
        var form = new Vector3(1, random.Range(0.55f, 0.9f), random.Range(0.6f, 1));
        Span<Vector3> corners = stackalloc Vector3[_corners.Length];
        for (var i = 0; i < corners.Length; i++) corners[i] = at + turn * (_corners[i] * form * (size * random.Range(0.72f, 1.15f)));
        foreach (var (a, b, c) in _sides) mesh.Triangle(corners[a], corners[c], corners[b]);
    }

    private static Vector3[] MakeCorners()
    {
        const float t = 1.618034f;
        Vector3[] corners =
        [
            new(-1, t, 0), new(1, t, 0), new(-1, -t, 0), new(1, -t, 0), new(0, -1, t), new(0, 1, t),
            new(0, -1, -t), new(0, 1, -t), new(t, 0, -1), new(t, 0, 1), new(-t, 0, -1), new(-t, 0, 1),
        ];
        return Array.ConvertAll(corners, static c => c.Normalized);
    }
}
