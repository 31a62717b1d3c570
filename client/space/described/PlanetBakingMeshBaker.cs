namespace KelmSpace;

/// <summary>
/// Spreads a ball out flat, each corner with the direction that it had: a camera over it takes a picture of a planet's whole ground,
/// which <see cref="TexturedPlanet"/> wraps round the ball again.
/// </summary>
public sealed class PlanetBakingMeshBaker : Component
{
    private readonly Mesh _mesh = new();

    /// <summary>How many corners go round, and how many rings lie between the poles.</summary>
    public int width { get; set; } = 64;
    public int height { get; set; } = 32;

    /// <summary>The rows of the picture. What lies beyond the first and the last ring is missing, so there are several rings for each row.</summary>
    public int Rows { set => height = 4 * value - 1; }

    /// <summary>What is drawn on it: a function of the shader planet_baking.</summary>
    public string Kind { get; set; } = "agate";

    private MeshRenderer Filter => Object.GetOrAdd<MeshRenderer>();

    protected override void OnStarted()
    {
        Filter.Mesh = null;
        var paint = new Material(Shader.ForSpace("planet_baking", $"#define KIND {Kind}\n#include \"planet_baking\"")) { Blend = BlendMode.Solid };
        paint.Set("random", CubeSheet.Chances);
        paint.Set("most", 1000f);
        Filter.Material = paint;
    }

    protected override void OnFrame()
    {
        if (Filter.Mesh is not null) return;
        Build(_mesh, width, height);
        Filter.Mesh = _mesh;
    }

    protected override void OnDestroyed() => _mesh.Dispose();

    private static void Build(Mesh mesh, int width, int height)
    {
        var vertices = new MeshVertex[height * (width + 1) + 2];
        Put(0, default, Vector3.Up, new(0, 1));
        Put(vertices.Length - 1, default, -Vector3.Up, default);
        for (var ring = 0; ring < height; ring++)
        {
            var (sin, cos) = MathF.SinCos((ring + 1) * MathF.PI / (height + 1));
            for (var column = 0; column <= width; column++)
            {
                // The last column is the first one again.
                var (y, x) = MathF.SinCos(column % width * MathF.Tau / width);
                Put(1 + ring * (width + 1) + column, new((float)ring / height, 0, (float)column / width), new(sin * x, cos, sin * y), new((float)column / width, 1 - (ring + 1f) / (height + 1)));
            }
        }
        mesh.Set(vertices, Indices(width, height, vertices.Length));

        void Put(int index, Vector3 at, Vector3 way, Vector2 uv) => vertices[index] = new(at, way, uv, new(way.X * 0.5f + 0.5f, way.Y * 0.5f + 0.5f, way.Z * 0.5f + 0.5f));
    }

    private static int[] Indices(int width, int height, int count)
    {
        var indices = new int[count * 6];
        var next = 0;
        void Add(int a, int b, int c) => (indices[next++], indices[next++], indices[next++]) = (a, b, c);

        for (var column = 0; column < width; column++) Add(column + 2, column + 1, 0);
        for (var ring = 0; ring < height - 1; ring++)
        {
            for (var column = 0; column < width; column++)
            {
                var at = 1 + ring * (width + 1) + column;
                Add(at, at + 1, at + width + 2);
                Add(at, at + width + 2, at + width + 1);
            }
        }
        for (var column = 0; column < width; column++) Add(count - 1, count - 3 - column, count - 2 - column);
        return indices;
    }
}
