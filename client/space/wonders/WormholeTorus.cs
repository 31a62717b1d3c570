/*
 * Builds two meshes when it is created, a narrowing throat and a flat ring around its mouth, and
 * hangs each on a child object with a material of its own. Both are made of bands from AddBand,
 * which winds the picture by shifting U and leaves the geometry straight. The thread picture is
 * drawn on a worker meanwhile and handed to both materials once it is ready. Meshes and texture
 * belong to this component and go when it is destroyed.
 */
namespace KelmSpace;

/// <summary>What is seen of a wormhole whose radius is 1: its throat, the burning rim, and the arms of light that it draws in.</summary>
public sealed class WormholeTorus : Component
{
    private const int Corners = 72;
    private const float Depth = 9;

    /// <summary>
    /// Radii in rising order, all above 0 because TwistOut takes their logarithm. They lie closest
    /// at the rim, 0.015 apart around 1, and 0.45 apart at the outer edge.
    /// </summary>
    private static readonly float[] _rings = [0.9f, 0.95f, 0.985f, 1, 1.015f, 1.05f, 1.12f, 1.25f, 1.45f, 1.75f, 2.15f, 2.6f];

    private static readonly Shader _throatShader = Shader.ForSpace("wormhole_throat"), _ringShader = Shader.ForSpace("wormhole_ring");

    private readonly Material _throat = new(_throatShader) { Blend = BlendMode.Solid, IsTwoSided = true };
    private readonly Material _ring = new(_ringShader) { Blend = BlendMode.Add, Queue = 3004, WritesDepth = false, IsTwoSided = true };
    private readonly List<Mesh> _meshes = [];
    private Texture? _threads;

    /// <summary>The colour that the changing one meets on the other side of the ring.</summary>
    public Color OtherColor { get; set; } = new(0.52f, 0.2f, 1);

    /// <summary>The light of the other side.</summary>
    public Color Beyond { get; set; } = new(1, 0.72f, 0.36f);

    protected override void OnCreated()
    {
        Add("throat", BuildThroat(), _throat);
        Add("ring", BuildRing(), _ring);
        // The colours are read only here, so a later change to the properties does not reach the
        // materials.
        foreach (var material in (Material[])[_throat, _ring]) material.Set("other", OtherColor);
        _throat.Set("beyond", Beyond);
        Object.GetOrAdd<GravityLens>();
        Spin().Forget();
    }

    protected override void OnDestroyed()
    {
        foreach (var mesh in _meshes) mesh.Dispose();
        _threads?.Dispose();
    }

    private async Task Spin()
    {
        var pixels = await Task.Run(WormholeThreads.Draw);
        // OnDestroyed may have run during the drawing; a texture made after it would never be
        // disposed.
        if (IsDestroyed) return;
        _threads = new(WormholeThreads.Width, WormholeThreads.Height, TextureFormat.Color, pixels, repeat: true);
        _throat.Set("threads", _threads);
        _ring.Set("threads", _threads);
    }

    private void Add(string name, Mesh mesh, Material material)
    {
        _meshes.Add(mesh);
        var renderer = new SceneObject(name, Object) { Layer = Object.Layer }.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, material);
    }

    /// <summary>A funnel along +Z that winds; V is how deep a place lies.</summary>
    private static Mesh BuildThroat()
    {
        const int rings = 26;
        var mesh = new MeshBuilder();
        for (var i = 0; i < rings; i++)
        {
            // Squaring makes the first band about 0.013 deep and the last about 0.68, which ends
            // exactly at Depth.
            var (near, far) = (DepthOf(i), DepthOf(i + 1));
            AddBand(mesh, Wall(near), Wall(far), near, far, near, far, TwistIn(near), TwistIn(far));
        }
        // Closes the far end: with an outer radius of 0 the band shrinks to a disc.
        AddBand(mesh, Wall(Depth), 0, Depth, Depth, Depth, Depth, 0, 0);
        return mesh.Build(smoothAngle: 90);

        // Closer rings where it is narrowing.
        static float DepthOf(int ring) => Depth * MathF.Pow((float)ring / rings, 2);
        // 1 at the mouth, where it meets the ring, about 0.41 at depth 1, and hardly more than
        // 0.17 at the end.
        static float Wall(float deep) => 0.17f + 0.83f * MathF.Exp(-deep * 1.25f);
        static float TwistIn(float deep) => (deep * 0.75f + 0.5f * MathF.Log(1 + deep * 6)) / MathF.Tau;
    }

    /// <summary>Flat around the mouth, wound the other way; V is how far out a place lies.</summary>
    private static Mesh BuildRing()
    {
        var mesh = new MeshBuilder();
        for (var i = 1; i < _rings.Length; i++)
        {
            var (inner, outer) = (_rings[i - 1], _rings[i]);
            AddBand(mesh, inner, outer, 0, 0, inner, outer, TwistOut(inner), TwistOut(outer));
        }
        return mesh.Build();

        // In turns: 0 at radius 1, slightly negative inside it, about 0.29 at 2.6.
        static float TwistOut(float radius) => 1.9f * MathF.Log(radius) / MathF.Tau;
    }

    private static void AddBand(MeshBuilder mesh, float radiusA, float radiusB, float zA, float zB, float vA, float vB, float twistA, float twistB)
    {
        for (var corner = 0; corner < Corners; corner++)
        {
            // The last corner ends at 1, not back at 0, so U runs on; with the twist it passes 1,
            // which needs the repeating texture.
            var (from, to) = ((float)corner / Corners, (corner + 1f) / Corners);
            var (a, b, c, d) = (Point(from, radiusA, zA), Point(to, radiusA, zA), Point(to, radiusB, zB), Point(from, radiusB, zB));
            var (uvA, uvB, uvC, uvD) = (new Vector2(from + twistA, vA), new Vector2(to + twistA, vA), new Vector2(to + twistB, vB), new Vector2(from + twistB, vB));
            mesh.Triangle(a, b, c, uvA, uvB, uvC);
            mesh.Triangle(a, c, d, uvA, uvC, uvD);
        }

        static Vector3 Point(float turn, float radius, float z) => MathF.SinCos(turn * MathF.Tau) is var (sin, cos) ? new(cos * radius, sin * radius, z) : default;
    }
}
