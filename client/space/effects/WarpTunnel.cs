/*
 * Builds two meshes once, when the component is created, and shows each on a child object: streaks
 * around the Z axis, and billboards of glow and cloud. After that OnFrame only slides the streaks
 * toward negative Z, while the glow stays where it is. The meshes belong to the component and are
 * freed with it.
 */
namespace KelmSpace;

/// <summary>What is seen around a ship in warp: light that rushes past, and a glow far ahead. It lights the ship, too.</summary>
public sealed class WarpTunnel : Component
{
    private const int Streaks = 620;
    private const float Round = 260, Speed = 420;

    private static readonly Shader _wake = Shader.ForSpace("wake");

    private readonly Material _light = new(_wake) { Blend = BlendMode.Add, Queue = 3005, WritesDepth = false, IsTwoSided = true };
    private readonly Material _glow = new(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 3000, WritesDepth = false, IsTwoSided = true };
    private Mesh? _streaks, _ends;

    private Transform Rushing { get; set; } = null!;

    protected override void OnCreated()
    {
        _light.Set("tint", new Color(0.25f, 0.55f, 1));
        _glow.Set("tint", Color.White);
        _streaks = BuildStreaks();
        _ends = BuildEnds();
        Rushing = Show("streaks", _streaks, _light);
        Show("ends", _ends, _glow);
        var sun = new SceneObject("light", Object).Add<Light>();
        sun.Transform.LocalAngles = new(50, 150, 0);
        (sun.Color, sun.Intensity, sun.Ambient) = (new(0.7f, 0.86f, 1), 1.5f, new(0.22f, 0.34f, 0.55f));
    }

    /// <summary>
    /// The shift runs from 0 down to -260 and then jumps back, about every 0.62 seconds. After 1
    /// second, 420 % 260 leaves 160, so the streaks stand at -160. The jump goes unseen only
    /// because BuildStreaks spaces its copies by the same Round.
    /// </summary>
    protected override void OnFrame() => Rushing.LocalPosition = new(0, 0, -(float)(Clock.Time * Speed % Round));

    protected override void OnDestroyed()
    {
        _streaks?.Dispose();
        _ends?.Dispose();
    }

    /// <summary>They come again after a <see cref="Round"/>, so that the way never ends.</summary>
    private static Mesh BuildStreaks()
    {
        // The fixed seed gives each tunnel the same streaks.
        var (mesh, random) = (new MeshBuilder(), new Random(23));
        for (var i = 0; i < Streaks; i++)
        {
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            // The power below 1 moves streaks outward: a draw of 0.5 becomes about 0.62, which is
            // 75 units from the axis and not 62. The 7 keeps the middle free.
            var away = 7 + 110 * MathF.Pow(random.NextSingle(), 0.7f);
            var (from, length) = (random.NextSingle() * Round, 25 + 70 * random.NextSingle());
            // Four copies of each streak start between -260 and 780, so the slide uncovers no gap
            // at either end.
            for (var round = -1; round <= 2; round++)
            {
                var at = new Vector3(cos * away, sin * away, from + round * Round);
                mesh.Line(at + new Vector3(0, 0, length), at, 0.12f + away * 0.008f);
            }
        }
        return mesh.Build();
    }

    private static Mesh BuildEnds()
    {
        var mesh = new MeshBuilder();
        foreach (var (z, size, color) in ((float, float, Color)[])
                 [(500, 1900, new(0.08f, 0.2f, 0.6f, 0.9f)), (500, 800, new(0.2f, 0.5f, 1, 0.8f)), (500, 260, Color.White), (-500, 2000, new(0.16f, 0.08f, 0.45f, 0.9f)), (-500, 800, new(0.4f, 0.2f, 0.8f, 0.6f))])
        {
            mesh.Color = color;
            mesh.Billboard(new(0, 0, z), size);
        }
        // Clouds of light on all sides, bluer ahead.
        for (var i = 0; i < 14; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, keep clouds that follow each other in
            // depth apart around the axis.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var ahead = i / 13f;
            mesh.Color = Color.Lerp(new(0.22f, 0.1f, 0.5f, 0.5f), new(0.08f, 0.3f, 0.75f, 0.5f), ahead);
            mesh.Billboard(new(cos * 420, sin * 420, float.Lerp(-420, 420, ahead)), 620);
        }
        return mesh.Build();
    }

    private Transform Show(string name, Mesh mesh, Material material)
    {
        var renderer = new SceneObject(name, Object).Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, material);
        return renderer.Transform;
    }
}
