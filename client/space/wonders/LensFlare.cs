namespace KelmSpace;

/// <summary>A bright light as a lens sees it: its heart and its rays. The sun has one of its own, <see cref="SunFlare"/>.</summary>
public sealed class LensFlare : Component
{
    private const int Queue = 3055;

    private static readonly Shader _fan = Shader.ForSpace("sun_fan");

    private readonly Material _spots = Light(SpaceShaders.Spot), _rays = Light(_fan);
    private Mesh? _mesh;

    public Color Color { get; set; } = new(1, 0.72f, 0.36f);

    /// <summary>From 0, when it is not seen, to 1.</summary>
    public float Brightness { get; set; } = 1;

    public float Scale { get; set; } = 1;

    /// <summary>How far it comes towards the camera, so that nothing around it cuts into it.</summary>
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
        // Towards the eye, and as large as if it had stayed.
        var place = Object.Parent!.Transform;
        var (at, eye) = (place.Position, camera.Transform.Position);
        var across = place.World;
        var share = Math.Clamp(Forward * new Vector3(across.M11, across.M12, across.M13).Length / MathF.Max(Vector3.Distance(at, eye), 0.001f), 0, 0.9f);
        Transform.Position = Vector3.Lerp(at, eye, share);
        Transform.LocalScale = Vector3.One * (Scale * (1 - share));
    }

    private static Material Light(Shader shader) => new(shader) { Blend = BlendMode.Add, Queue = Queue, WritesDepth = false, IsTwoSided = true };
}
