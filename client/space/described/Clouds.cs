namespace KelmSpace;

/// <summary>A planet's clouds, which turn by themselves.</summary>
public sealed class Clouds : Component, ISheet
{
    private const int Queue = 3001;
    private const int FaceSize = 640;
    private const float Height = 1.006f;

    private static readonly Shader _shader = Shader.ForSpace("planet_weather");

    private readonly Material _cover = new(_shader) { Queue = Queue, WritesDepth = false };
    private CubeSheet? _picture;

    public float Seed { get; set; }

    /// <summary>Degrees a second, over the ground.</summary>
    public float CloudSpeed { get; set; } = 0.1f;

    /// <summary>From 0, a clear sky, to 1, a closed one.</summary>
    public float CloudDensity { get; set; } = 0.45f;

    public Color CloudColor { get; set; } = Color.White;

    protected override void OnCreated()
    {
        var planet = Object.GetInParents<PlanetBody>(includeInactive: true);
        if (planet is null) return;
        Transform.LocalScale = Vector3.One * Height;
        var renderer = Object.GetOrAdd<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (PlanetMeshes.Ball, _cover);
        renderer.OnDrawing.Add(_ =>
        {
            planet.SetSun(_cover);
            _cover.Set("tint", CloudColor);
            if (_picture is null) Draw();
        });
    }

    protected override void OnFrame() => Transform.LocalRotation = Angles.ToRotation(new(0, (float)(-CloudSpeed * Clock.Time % 360), 0));

    protected override void OnDestroyed() => Forget();

    public void Forget()
    {
        _picture?.Dispose();
        _picture = null;
    }

    private void Draw()
    {
        _picture = CubeSheet.Draw("planet_clouds", "#include \"planet_clouds\"", FaceSize, clouds => _cover.Set("skin", clouds), m =>
        {
            m.Set("seed", Seed);
            m.Set("density", CloudDensity);
        });
    }
}
