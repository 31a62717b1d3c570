namespace KelmSpace;

/// <summary>The disc of the sun with its halo and its rays. It comes towards the camera, so that ships hide it but not far things.</summary>
public sealed class SunFlare : Component
{
    private const float startLerp = 1000, endLerp = 40_000, center = 0.9f;
    private const float FadeDistanceMin = 1500, FadeDistanceMax = 5000;
    private const int Queue = 3060;

    private static readonly Shader _fan = Shader.ForSpace("sun_fan");

    private readonly Material _spots = Light(SpaceShaders.Spot), _rays = Light(_fan);
    private Mesh? _mesh;

    /// <summary>How wide the halo is, as a share of how far away it is.</summary>
    public float Size { get; set; } = 0.42f;

    public Color Halo { get; set; } = new(1, 0.6f, 0.32f, 0.32f);
    public Color Heart { get; set; } = new(1, 0.8f, 0.55f, 0.9f);

    /// <summary>Alpha is how strong the rays are; 0 for none.</summary>
    public Color Rays { get; set; } = new(1, 0.78f, 0.5f, 0.32f);

    protected override void OnCreated()
    {
        var mesh = new MeshBuilder();
        foreach (var (size, color) in ((float, Color)[])[(1, Halo), (0.2f, Heart), (0.085f, Color.White)])
        {
            mesh.Color = color;
            mesh.Billboard(default, size * Size);
        }
        (mesh.Part, mesh.Color) = (1, Color.White);
        if (Rays.A > 0) mesh.Billboard(default, Size * 2.6f);
        _mesh = mesh.Build();
        _spots.Set("tint", Color.White);
        _rays.Set("tint", Rays);
        var renderer = Object.GetOrAdd<MeshRenderer>();
        renderer.Mesh = _mesh;
        renderer.Materials.AddRange([_spots, _rays]);
        renderer.OnDrawing.Add(Follow);
    }

    protected override void OnDestroyed() => _mesh?.Dispose();

    private void Follow(Camera camera)
    {
        if (!SunLight.exists) return;
        var (sun, eye) = (SunLight.instance.Transform.Position, camera.Transform.Position);
        var distance = Vector3.Distance(sun, eye);
        var share = Math.Clamp(MathF.Max(distance - startLerp, 0) / endLerp, 0, 1);
        Transform.Position = Vector3.Lerp(sun, eye, Math.Clamp(share * center, 0, 1));
        // As large as if it had stayed where the sun is.
        var size = Math.Clamp((distance - FadeDistanceMin) / FadeDistanceMax, 0, 1);
        Transform.LocalScale = Vector3.One * (size * Vector3.Distance(Transform.Position, eye));
    }

    private static Material Light(Shader shader) => new(shader) { Blend = BlendMode.Add, Queue = Queue, WritesDepth = false, IsTwoSided = true };
}
