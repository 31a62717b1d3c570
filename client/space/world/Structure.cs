using Space;

namespace KelmSpace;

/// <summary>A station, harbour or beacon. It is built beside the game's own thread.</summary>
public sealed class Structure : Component
{
    private static readonly Shader _hull = Shader.ForSpace("hull");

    private readonly Material _skin = new(_hull) { Blend = BlendMode.Solid };
    private readonly Material _lights = new(SpaceShaders.Plain) { Blend = BlendMode.Solid };
    private readonly Material _flares = new(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 3020, WritesDepth = false, IsTwoSided = true };
    private readonly Material _stone = Rock.MakeMaterial(grain: 2.5f);
    private Mesh? _mesh;

    public StructurePlan Plan { get; set; }
    public int Seed { get; set; } = 11;

    /// <summary>Multiplies all of the paint.</summary>
    public Color Coat { get; set; } = new(0.66f, 0.74f, 0.92f);

    /// <summary>How bright its lamps and windows are: 0 for out, and more than 1 for a moment when they come on.</summary>
    public float Light { get; set; } = 1;

    /// <summary>Degrees a second.</summary>
    public float Spin { get; set; }

    protected override void OnCreated()
    {
        var renderer = Object.GetOrAdd<MeshRenderer>();
        renderer.Materials.AddRange([_skin, _lights, _flares, _stone]);
        renderer.OnDrawing.Add(_ => Paint());
        Build(renderer).Forget();
    }

    protected override void OnFrame()
    {
        if (Spin != 0) Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * Angles.ToRotation(new(0, Spin * Clock.Delta, 0)));
    }

    protected override void OnDestroyed() => _mesh?.Dispose();

    private async Task Build(MeshRenderer renderer)
    {
        var (plan, seed, coat) = (Plan, Seed, Coat);
        var mesh = await Task.Run(() => StructurePlans.Get(plan, seed, coat));
        if (!IsDestroyed) renderer.Mesh = _mesh = mesh;
    }

    private void Paint()
    {
        _skin.Set("plating", HullPlating.Texture);
        FeatureDescriptor.Light(_skin);
        _lights.Set("tint", new Color(Light, Light, Light));
        _flares.Set("tint", Color.White.WithAlpha(0.5f * Light));
    }
}
