namespace KelmSpace;

/// <summary>Dust and ice round a planet, with the planet's shadow on them.</summary>
public sealed class RingDescriptor : Component
{
    private const int Queue = 3005;

    private static readonly Shader _shader = Shader.ForSpace("planet_ring");

    private readonly Material _dust = new(_shader) { Queue = Queue, WritesDepth = false, IsTwoSided = true };
    private Mesh? _mesh;

    public float Seed { get; set; }

    /// <summary>From the inner edge to the outer one; alpha is how dense it is.</summary>
    public Gradient Colors { get; set; } = new();

    /// <summary>To the inner edge, in radii of the planet.</summary>
    public float Radius { get; set; } = 1.35f;
    public float Width { get; set; } = 0.9f;

    protected override void OnCreated()
    {
        var planet = Object.GetInParents<PlanetBody>(includeInactive: true);
        if (planet is null) return;
        _mesh = PlanetMeshes.MakeRing(Radius, Radius + Width);
        var renderer = Object.GetOrAdd<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (_mesh, _dust);
        // Four of them are enough for the shader to mix.
        for (var i = 0; i < 4; i++) _dust.Set($"color{i}", Colors.At(i / 3f));
        _dust.Set("seed", Seed);
        renderer.OnDrawing.Add(_ => planet.SetSun(_dust));
    }

    protected override void OnDestroyed() => _mesh?.Dispose();
}
