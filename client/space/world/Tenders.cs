/*
 * Builds one mesh of coloured light points when created, shows it through the object's renderer,
 * and from then on only turns the whole object about its upright axis, so the lights keep their
 * places relative to each other.
 */
namespace KelmSpace;

/// <summary>The lights of small craft that swarm round a harbour.</summary>
public sealed class Tenders : Component
{
    private readonly Material _lights = new(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 3050, WritesDepth = false, IsTwoSided = true };
    private Mesh? _mesh;

    public int Count { get; set; } = 60;

    /// <summary>How far from the middle they fly, aside and up.</summary>
    public Vector2 Reach { get; set; } = new(3.6f, 0.9f);

    /// <summary>Degrees a second.</summary>
    public float Speed { get; set; } = 1.2f;

    protected override void OnCreated()
    {
        // Seeded with the count, so equal counts give the same swarm on every run.
        var random = new Random(Count);
        var mesh = new MeshBuilder();
        for (var i = 0; i < Count; i++)
        {
            mesh.Color = (random.Next(3) switch { 0 => new Color(1, 0.75f, 0.4f), 1 => new(0.5f, 0.85f, 1), _ => Color.White }).WithAlpha(random.Range(0.4f, 1));
            mesh.Billboard(new(random.Variance(Reach.X), random.Variance(Reach.Y), random.Variance(Reach.X)), random.Range(0.03f, 0.085f));
        }
        _mesh = mesh.Build();
        _lights.Set("tint", Color.White);
        var renderer = Object.GetOrAdd<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (_mesh, _lights);
    }

    /// <summary>
    /// Worked out from the clock rather than added up, so frame rate doesn't matter; at 1.2 degrees
    /// a second a turn takes 300 seconds.
    /// </summary>
    protected override void OnFrame() => Transform.LocalRotation = Angles.ToRotation(new(0, (float)(Clock.Time * Speed % 360), 0));

    protected override void OnDestroyed() => _mesh?.Dispose();
}
