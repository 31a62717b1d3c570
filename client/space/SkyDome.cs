/*
 * Draws the sky in two layers: a shell that shows a nebula picture, and over it stars as
 * billboards in several meshes. The stars are made once, at creation, while the picture is made at
 * the first drawing and again when Seed has changed. The dome owns its meshes and its picture and
 * disposes them at the end.
 */
namespace Space;

/// <summary>Stars and the clouds between them, around every camera.</summary>
public sealed class SkyDome : Component
{
    private const int FaceSize = 640;
    private const int StarCount = 9000;
    private const int Parts = 4;

    private static readonly Shader _sky = Shader.ForSpace("sky");

    private readonly Material _clouds = new(_sky) { Blend = BlendMode.Solid, Queue = 2500, WritesDepth = false, IsTwoSided = true };
    private readonly Material _lights = new(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 2510, WritesDepth = false, IsTwoSided = true };
    /// <summary>
    /// Show enters each mesh here, so that OnDestroyed can dispose it; unlike the planets' meshes,
    /// these belong to one dome alone.
    /// </summary>
    private readonly List<Mesh> _meshes = [];
    private RenderTarget? _picture;
    private int _drawn = int.MinValue;

    public int Seed { get; set; }

    /// <summary>The dark between the clouds.</summary>
    public Color Deep { get; set; } = new(0.012f, 0.022f, 0.05f);

    // The clouds; alpha is how strong each is.
    public Color First { get; set; } = new(0.09f, 0.2f, 0.46f, 1);
    public Color Second { get; set; } = new(0.44f, 0.13f, 0.46f, 1);
    public Color Third { get; set; } = new(0.02f, 0.38f, 0.42f, 1);

    protected override void OnCreated()
    {
        Show(Object, MakeBox(), _clouds).OnDrawing.Add(_ => Draw());
        // The stars follow the Seed of this moment, so set it before creation.
        foreach (var (number, stars) in MakeStars(Seed).Index()) Show(Object.Part($"stars {number}"), stars, _lights);
        _lights.Set("tint", Color.White);
    }

    protected override void OnDestroyed()
    {
        _picture?.Dispose();
        foreach (var mesh in _meshes) mesh.Dispose();
    }

    private MeshRenderer Show(SceneObject o, Mesh mesh, Material material)
    {
        _meshes.Add(mesh);
        var renderer = o.GetOrAdd<MeshRenderer>();
        (renderer.Mesh, renderer.Material, renderer.IsSky) = (mesh, material, true);
        return renderer;
    }

    private void Draw()
    {
        // Only Seed is compared, so the colours must be set before the first drawing to show in
        // the picture.
        if (_drawn == Seed) return;
        _drawn = Seed;
        _picture?.Dispose();
        _picture = CubeSheet.Draw("nebula", "#include \"nebula\"", FaceSize, m =>
        {
            m.Set("seed", Seed % 1000 * 1.71f);
            m.Set("deep", Deep);
            m.Set("first", First);
            m.Set("second", Second);
            m.Set("third", Third);
        });
        _clouds.Set("sheet", _picture.Color);
    }

    private static Mesh MakeBox()
    {
        var mesh = new MeshBuilder();
        mesh.Ball(1, 1);
        return mesh.Build();
    }

    /// <summary>One mesh for each part of the sky, so that a camera draws only what lies before it.</summary>
    private static IEnumerable<Mesh> MakeStars(int seed)
    {
        // A fixed seed gives the same row of numbers, and so the same stars, each time. The order
        // of the draws below matters: one more or one fewer changes all stars after it.
        var random = new Random(seed);
        var parts = new MeshBuilder[Parts * Parts * Parts];
        for (var i = 0; i < parts.Length; i++) parts[i] = new();
        for (var i = 0; i < StarCount; i++)
        {
            float Side() => random.NextSingle() * 2 - 1;
            var way = new Vector3(Side(), Side(), Side());
            // Points in the corners of the cube would crowd the stars there, so only those within
            // the ball count; very short ones give a poor direction. A ball fills about 52% of its
            // cube, so 9000 tries leave some 4700 stars.
            if (way.Length is > 1 or < 0.1f) continue;
            way = way.Normalized;
            // A third of the stars crowd along a band.
            if (i % 3 == 0) way = new Vector3(way.X, way.Y * 0.25f + way.X * 0.35f, way.Z).Normalized;
            // Few stars are bright.
            var bright = MathF.Pow(random.NextSingle(), 7);
            var hue = random.NextSingle();
            // Runs from bluish over white to orange: a hue of 0.25 is halfway from blue to white,
            // 0.75 halfway from white to orange.
            var color = hue < 0.5f ? Color.Lerp(new(0.66f, 0.8f, 1), Color.White, hue * 2) : Color.Lerp(Color.White, new(1, 0.8f, 0.6f), hue * 2 - 1);
            // The three cell numbers become one index from 0 to 63: the direction (0.6, 0, 0.8)
            // lies in cells 3, 2 and 3, which gives (3 * 4 + 2) * 4 + 3 = 59.
            var mesh = parts[(Part(way.X) * Parts + Part(way.Y)) * Parts + Part(way.Z)];
            mesh.Color = color.WithAlpha(0.25f + random.NextSingle() * 0.4f + bright * 0.4f);
            mesh.Billboard(way, 2.4f + bright * 5, inPixels: true);
        }
        // Empty cells are left out. The eight innermost always are, since their farthest corner is
        // only 0.87 from the centre and the stars lie at 1. The meshes are built while the result
        // is walked through, so walk through it once.
        return parts.Select(static p => p.Build()).Where(static m => m.Radius > 0);

        // An x of exactly 1 would give cell 4, one too many, hence the limit.
        static int Part(float x) => Math.Min((int)((x + 1) / 2 * Parts), Parts - 1);
    }
}
