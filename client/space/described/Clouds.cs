/*
 * Lays a slowly turning ball of clouds just above a planet's surface. The cloud picture is drawn
 * only when the ball is first drawn, either by chance from the seed or from the two pictures given
 * to Setup, and is then kept in _picture. Forget drops it, and the next drawing makes another.
 */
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
    private (Texture First, Texture Second, float Tiling)? _pictures;

    /// <summary>
    /// Goes into the picture, as CloudDensity does: a change shows only after Forget. Colour and
    /// speed are read anew and take effect at once.
    /// </summary>
    public float Seed { get; set; }

    /// <summary>Degrees a second, over the ground.</summary>
    public float CloudSpeed { get; set; } = 0.1f;

    /// <summary>From 0, a clear sky, to 1, a closed one.</summary>
    public float CloudDensity { get; set; } = 0.45f;

    public Color CloudColor { get; set; } = Color.White;

    /// <summary>Makes them of two pictures, one drawn over the other, rather than by chance.</summary>
    /// <param name="tiling">How often the second goes round.</param>
    public void Setup(float cloudDensity, Texture cloudTexture1, Texture cloudTexture2, float cloudSpeed, Color cloudColor, float tiling)
    {
        (CloudDensity, CloudSpeed, CloudColor) = (cloudDensity, cloudSpeed, cloudColor);
        _pictures = (cloudTexture1, cloudTexture2, tiling);
        // Drops the picture made with the earlier settings; otherwise the drawing callback would
        // keep it and ignore the new ones.
        Forget();
    }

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
            // A TexturedPlanet gets no clouds by chance; its picture waits until Setup has
            // supplied textures.
            if (_picture is null && (_pictures is not null || planet is not TexturedPlanet)) Draw();
        });
    }

    /// <summary>
    /// The angle comes from the clock rather than from adding up steps, and is cut to one turn
    /// before it becomes a float, which keeps it fine after a long time. At a speed of 0.1, 3700
    /// seconds give -370, which becomes -10.
    /// </summary>
    protected override void OnFrame() => Transform.LocalRotation = Angles.ToRotation(new(0, (float)(-CloudSpeed * Clock.Time % 360), 0));

    protected override void OnDestroyed() => Forget();

    public void Forget()
    {
        _picture?.Dispose();
        _picture = null;
    }

    private void Draw()
    {
        var kind = _pictures is null ? "by_chance" : "pictured";
        _picture = CubeSheet.Draw("planet_clouds", $"#define KIND {kind}\n#include \"planet_clouds\"", FaceSize, clouds => _cover.Set("skin", clouds), m =>
        {
            m.Set("seed", Seed);
            m.Set("density", CloudDensity);
            if (_pictures is not var (first, second, tiling)) return;
            m.Set("cloudTexture1", first);
            m.Set("cloudTexture2", second);
            m.Set("tiling", tiling);
        });
    }
}
