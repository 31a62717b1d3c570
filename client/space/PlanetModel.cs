/*
 * Builds a planet from a ball for the ground, a slightly larger one for clouds, a billboard rim
 * for the air and a flat disc for the ring. Creation only sets up meshes and materials; the
 * pictures are made in the body's drawing callback, which compares Kind and Seed with what was
 * drawn last. A change to either therefore shows at the next drawing. Each planet owns its
 * pictures and disposes them when they are replaced or when it is destroyed.
 */
namespace Space;

/// <summary>A planet of radius 1, to be scaled. Its ground is drawn once, when a camera first sees it.</summary>
public sealed class PlanetModel : Component
{
    private const int FaceSize = 640;
    private const float AirReach = 0.16f;

    private static readonly Shader _ground = Shader.ForSpace("planet"), _sky = Shader.ForSpace("planet_air"), _weather = Shader.ForSpace("planet_weather"), _dust = Shader.ForSpace("planet_ring");
    /// <summary>
    /// Made by the first planet and shared by those after it, so OnDestroyed must leave them alone.
    /// </summary>
    private static Mesh? _ball, _rim, _disc;

    private readonly Material _skin = new(_ground) { Blend = BlendMode.Solid };
    /// <summary>
    /// The queue numbers put clouds before air and air before the ring. None of the three writes
    /// depth, so none can cut away what is drawn after it.
    /// </summary>
    private readonly Material _air = new(_sky) { Queue = 3000, WritesDepth = false, IsTwoSided = true };
    private readonly Material _clouds = new(_weather) { Queue = 2990, WritesDepth = false };
    private readonly Material _ring = new(_dust) { Queue = 3005, WritesDepth = false, IsTwoSided = true };
    private RenderTarget? _skinPicture, _cloudPicture;
    private SceneObject? _cover, _belt;
    /// <summary>
    /// The seed here is one that a planet is not expected to have, so the first drawing finds a
    /// difference and makes the pictures.
    /// </summary>
    private (PlanetKind, int) _drawn = (default, int.MinValue);

    public PlanetKind Kind { get; set; } = PlanetKind.Gas;

    /// <summary>The number that the ground is drawn from. Planets of one kind and seed look the same.</summary>
    public int Seed { get; set; }

    /// <summary>The planet's turn, in degrees a second.</summary>
    public float Spin { get; set; } = 0.4f;

    protected override void OnCreated()
    {
        _ball ??= MakeBall();
        _rim ??= MakeRim();
        _disc ??= MakeDisc();
        var body = Object.GetOrAdd<MeshRenderer>();
        (body.Mesh, body.Material) = (_ball, _skin);
        body.OnDrawing.Add(_ => Draw());

        var air = Object.Part("air").GetOrAdd<MeshRenderer>();
        (air.Mesh, air.Material) = (_rim, _air);
        _belt = Object.Part("ring");
        var ring = _belt.GetOrAdd<MeshRenderer>();
        (ring.Mesh, ring.Material) = (_disc, _ring);

        _cover = Object.Part("clouds");
        // Lifts the clouds just above the ground, since two surfaces at the same depth would
        // flicker.
        _cover.Transform.LocalScale = Vector3.One * 1.006f;
        var clouds = _cover.GetOrAdd<MeshRenderer>();
        (clouds.Mesh, clouds.Material) = (_ball, _clouds);
    }

    protected override void OnFrame()
    {
        // The step is multiplied onto the present rotation, so a tilt given when the planet was
        // placed stays. Normalising keeps the rounding errors of many frames from adding up.
        Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * Angles.ToRotation(new(0, -Spin * Clock.Delta, 0)));
        // This comes on top of the planet's own turn, as the clouds are its child: with a Spin of
        // 0.4 they gain 0.16 degrees a second on the ground. The angle is brought below 360 before
        // it becomes a float, which would lose small steps in a large number.
        _cover!.Transform.LocalRotation = Angles.ToRotation(new(0, (float)(-Spin * 0.4 * Clock.Time % 360), 0));
    }

    protected override void OnDestroyed()
    {
        _skinPicture?.Dispose();
        _cloudPicture?.Dispose();
    }

    private void Draw()
    {
        if (_drawn == (Kind, Seed)) return;
        _drawn = (Kind, Seed);
        _skinPicture?.Dispose();
        _cloudPicture?.Dispose();
        // Kinds without clouds return early below, and OnDestroyed would then dispose the old
        // picture a second time.
        _cloudPicture = null;

        var look = PlanetLook.Of(Kind, Seed);
        _skinPicture = CubeSheet.Draw("planet_skin", $"#define KIND {Kind.ToString().ToLowerInvariant()}\n#include \"planet_skin\"", FaceSize, m =>
        {
            // The remainder keeps the number small enough for a shader's floats: seed 2345 gives
            // 345 * 1.37 = 472.65. Seeds 1000 apart share this number, though their palettes may
            // differ.
            m.Set("seed", Seed % 1000 * 1.37f);
            m.Set("low", look.Low);
            m.Set("middle", look.Middle);
            m.Set("high", look.High);
            m.Set("accent", look.Accent);
        });
        _skin.Set("skin", _skinPicture.Color);
        _skin.Set("air", look.Air);
        // Relief is a share of the radius, so a planet scaled to 104 with 0.05 gets 5.2. The scale
        // is read only here, so set it before the first drawing, and alike on all axes.
        _skin.Set("relief", look.Relief * Transform.LocalScale.X);
        _skin.Set("water", look.Water);
        _skin.Set("heat", look.Heat);
        _air.Set("air", look.Air);
        _air.Set("reach", AirReach);

        _ring.Set("tint", look.Ring);
        _ring.Set("seed", Seed % 1000 * 1.9f);
        _belt!.SetActive(look.Ring.A > 0);
        _cover!.SetActive(Kind == PlanetKind.Ocean);
        if (Kind != PlanetKind.Ocean) return;
        _cloudPicture = CubeSheet.Draw("planet_clouds", "#include \"planet_clouds\"", FaceSize, m => m.Set("seed", Seed % 1000 * 2.7f));
        _clouds.Set("skin", _cloudPicture.Color);
    }

    private static Mesh MakeBall()
    {
        var mesh = new MeshBuilder();
        mesh.Ball(1, 24);
        return mesh.Build(smoothAngle: 60);
    }

    /// <summary>The mesh for the air: a flat ring that always faces the camera, since the planet hides the rest anyway.</summary>
    private static Mesh MakeRim()
    {
        const int corners = 96;
        var vertices = new MeshVertex[corners * 2];
        var indices = new int[corners * 6];
        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            // Each vertex sits at the planet's centre and carries its offset beside it, for the
            // billboard to turn towards the camera. The inner edge at 0.9 lies within the planet's
            // radius of 1, so no gap shows between ground and air.
            vertices[i * 2] = new(default, new Vector3(cos, sin, 0) * 0.9f, default, Color.White, VertexKind.Billboard);
            vertices[i * 2 + 1] = new(default, new Vector3(cos, sin, 0) * 1.5f, default, Color.White, VertexKind.Billboard);
            // Each corner has two vertices, inner then outer. The remainder closes the circle: for
            // i = 95, a is 190 and b is 0.
            var (a, b) = (i * 2, (i + 1) % corners * 2);
            ReadOnlySpan<int> two = [a, a + 1, b + 1, a, b + 1, b];
            two.CopyTo(indices.AsSpan(i * 6));
        }
        var mesh = new Mesh();
        mesh.Set(vertices, indices);
        return mesh;
    }

    /// <summary>The mesh for the planet's ring, which is flat and lies round the equator; U runs outwards.</summary>
    private static Mesh MakeDisc()
    {
        const int corners = 128;
        const float inner = 1.35f, outer = 2.25f;
        var mesh = new MeshBuilder();
        for (var i = 0; i < corners; i++)
        {
            // The pattern always matches and only serves to name sine and cosine, so default is
            // never returned. Corner 128 needs no wrapping, as its angle is a full turn.
            Vector3 Point(int corner, float radius) => MathF.SinCos(corner * MathF.Tau / corners) is var (sin, cos) ? new(cos * radius, 0, sin * radius) : default;
            mesh.Quad(Point(i, inner), Point(i, outer), Point(i + 1, outer), Point(i + 1, inner), Vector2.Zero, Vector2.One);
        }
        return mesh.Build();
    }
}
