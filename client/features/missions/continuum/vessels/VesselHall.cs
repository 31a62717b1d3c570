using Space;

namespace Game.Continuum;

/// <summary>
/// The light in the hall of the five vessels, over the picture of that hall. Both have been made for one camera, from where 400 units
/// of the interface are one of this world.
/// </summary>
public sealed class VesselHall : WorldView
{
    public const int Count = 5;

    private const float Away = 8, Eye = 1.35f, Step = 0.88f, Radius = 0.2675f, Floor = 0.7f, Bottom = 0.9625f, Top = 2.1125f;
    private const int Facets = 20;
    private const double RunTime = 0.5;

    // Along the gutter of a vessel to the great wheel: its share of the vessel's place, and how far in.
    private static readonly (float Share, float Depth)[] _gutter = [(1, 0.45f), (0.93f, 2.2f), (0.5f, 6), (0.2f, 10)];

    private readonly List<Vessel> _vessels = [];
    private readonly Material _runner = WorldParts.Glow();
    private readonly Material _wheel = WorldParts.Glow();

    /// <summary>Where the light of a container that was opened runs, from 0 at its foot to 1 at the wheel.</summary>
    private float _run;
    private SceneObject Spark { get; set; } = null!;

    public Vessel this[int index] => _vessels[index];

    protected override float Angle => 2 * MathF.Atan(Eye / Away) * Angles.ToDegrees;

    /// <summary>Lets the light of a vessel run out, along the floor to the wheel.</summary>
    public async Task Open(int index)
    {
        await _vessels[index].Drain();
        _vessels[index].CoolDown();
        _run = 0;
        Spark.SetActive(true);
        await Tween.To(this, static hall => hall._run, (hall, way) => hall.Run(index, way), 1, RunTime).Ease(Ease.InCubic).For(Object);
        Spark.SetActive(false);
        _ = Tween.To(this, static hall => hall._wheel.GetColor("tint").A, static (hall, alpha) => hall._wheel.Set("tint", Color.Parse("#F285CF").WithAlpha(alpha)), 0, RunTime * 2).For(Object);
    }

    protected override void Build()
    {
        (Camera.Clear, Camera.Background) = (CameraClear.Color, Color.Clear);
        _wheel.Set("tint", Color.Clear);
        WorldParts.Spot(World, At(0, 1.9f, 10.6f), 7, Color.White, _wheel);
        Spark = new SceneObject("spark", World);
        _runner.Set("tint", Color.Parse("#FFC9EA"));
        WorldParts.Spot(Spark, Vector3.Zero, 0.55f, Color.White, _runner);
        Spark.SetActive(false);
        for (var i = 0; i < Count; i++) _vessels.Add(Make(i, (i - 2) * Step));
    }

    protected override void OnFrame()
    {
        var seconds = (float)(Clock.Time % 3600);
        foreach (var vessel in _vessels) vessel.Draw(seconds);
    }

    // The picture was made with height and depth the other way round.
    private static Vector3 At(float x, float height, float depth) => new(x, height - Eye, depth + Away);

    private void Run(int index, float way)
    {
        _run = way;
        var place = way * (_gutter.Length - 1);
        var (leg, share) = ((int)Math.Min(place, _gutter.Length - 2), place - (int)Math.Min(place, _gutter.Length - 2));
        var (from, to) = (_gutter[leg], _gutter[leg + 1]);
        Spark.Transform.LocalPosition = At((index - 2) * Step * (from.Share + (to.Share - from.Share) * share), Floor, from.Depth + (to.Depth - from.Depth) * share);
        if (way >= 1) _wheel.Set("tint", Color.Parse("#F285CF").WithAlpha(0.8f));
    }

    private Vessel Make(int number, float x)
    {
        var (halo, pool) = (WorldParts.Glow(), WorldParts.Glow());
        WorldParts.Spot(World, At(x, 1.5f, 0.4f), 2.1f, Color.White, halo);
        var light = new MeshBuilder();
        light.Quad(At(x - 0.75f, Floor, -0.75f), At(x + 0.75f, Floor, -0.75f), At(x + 0.75f, Floor, 0.75f), At(x - 0.75f, Floor, 0.75f), Vector2.Zero, Vector2.One);
        Add("pool", light, pool);

        var glass = new Material(Shader.ForSpace("vessel")) { Blend = BlendMode.Normal, Queue = 3070, WritesDepth = false, IsTwoSided = true };
        var front = new MeshBuilder();
        // The half that is turned to the camera.
        var turn = MathF.Atan2(x, Away);
        for (var i = 0; i < Facets; i++)
        {
            var (a, b) = (Side(i), Side(i + 1));
            front.Quad(At(a.X, Bottom, a.Y), At(b.X, Bottom, b.Y), At(b.X, Top, b.Y), At(a.X, Top, a.Y), new(a.Z, 0), new(b.Z, 1));
        }
        Add("glass", front, glass);
        return new(Object, glass, halo, pool, number);

        Vector3 Side(int facet)
        {
            var angle = MathF.PI * facet / Facets - MathF.PI / 2;
            return new(x + Radius * MathF.Sin(angle - turn), -Radius * MathF.Cos(angle - turn), 0.5f + 0.5f * MathF.Sin(angle));
        }
    }

    private void Add(string name, MeshBuilder mesh, Material material)
    {
        var renderer = new SceneObject(name, World).Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh.Build(), material);
    }
}
