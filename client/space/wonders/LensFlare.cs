namespace KelmSpace;

/// <summary>The light of another sky at the end of a wormhole: its heart, its rays, and a thin line to both sides in the lens.</summary>
public sealed class LensFlare : Component
{
    private const int Queue = 3055;

    private static readonly Shader _fan = Shader.ForSpace("sun_fan");

    private readonly Material _spots = Light(SpaceShaders.Spot), _rays = Light(_fan);
    private Mesh? _mesh;

    public Color Color { get; set; } = new(1, 0.72f, 0.36f);

    /// <summary>From 0, when it is not seen, to 1.</summary>
    public float Brightness { get; set; } = 1;

    /// <summary>How wide it is, in units, however large the hole is at present.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>How far it comes towards the camera, in radii of the hole, so that no wall of the throat cuts into it.</summary>
    public float Forward { get; set; }

    protected override void OnCreated()
    {
        var mesh = new MeshBuilder();
        foreach (var (size, color) in ((float, Color)[])[(1, Color.WithAlpha(0.35f)), (0.34f, Color.Lerp(Color, Color.White, 0.4f).WithAlpha(0.9f)), (0.16f, Color.White)])
        {
            mesh.Color = color;
            mesh.Billboard(default, size);
        }
        // The rays come last: a part of their own.
        (mesh.Part, mesh.Color) = (1, Color.White);
        mesh.Billboard(default, 1.5f);
        _mesh = mesh.Build();
        var renderer = Object.GetOrAdd<MeshRenderer>();
        renderer.Mesh = _mesh;
        renderer.Materials.AddRange([_spots, _rays]);
        renderer.OnDrawing.Add(Follow);
    }

    protected override void OnDestroyed() => _mesh?.Dispose();

    private void Follow(Camera camera)
    {
        _spots.Set("tint", Color.White.WithAlpha(Brightness));
        _rays.Set("tint", Color.WithAlpha(Brightness * 0.8f));
        var place = Object.Parent!.Transform;
        var (at, eye) = (place.Position, camera.Transform.Position);
        var distance = Vector3.Distance(at, eye);
        var around = place.World;
        var size = new Vector3(around.M11, around.M12, around.M13).Length;
        var share = distance > 0 ? Math.Clamp(Forward * size / distance, 0, 0.9f) : 0;
        Transform.Position = Vector3.Lerp(at, eye, share);
        // As large as if it had stayed there, whatever the hole does.
        Transform.LocalScale = Vector3.One * (size > 0 ? Scale * (1 - share) / size : 0);
    }

    private static Material Light(Shader shader) => new(shader) { Blend = BlendMode.Add, Queue = Queue, WritesDepth = false, IsTwoSided = true };
}
