namespace KelmSpace;

/// <summary>
/// What rocky planets and gas giants have in common: a ball of radius 1, to be scaled, whose skin is drawn once when a camera
/// first sees it. <see cref="Atmosphere"/>, <see cref="Clouds"/>, <see cref="RingDescriptor"/> and
/// <see cref="AsteroidDescriptor"/> are its children.
/// </summary>
public abstract class PlanetBody : Component, ISheet
{
    private const int FaceSize = 640;

    private static readonly Shader _ground = Shader.ForSpace("planet");

    private readonly Material _skin = new(_ground) { Blend = BlendMode.Solid };
    private CubeSheet? _picture;
    private Texture? _gradient;
    private bool _isApplied;

    /// <summary>Planets of one record and seed look the same.</summary>
    public float Seed { get; set; }

    /// <summary>From the lowest or darkest places to the highest.</summary>
    public Gradient SurfaceGradient { get => SurfaceColors.gradient; set => SurfaceColors.gradient = value; }

    /// <summary>The same, or a picture in its place.</summary>
    public TextureOrGrad SurfaceColors { get; } = new();

    /// <summary>Haze before the planet, towards its edge; alpha is how thick it is.</summary>
    public Color AtmosphereNear { get; set; } = new(0.6f, 0.8f, 1, 0.4f);

    /// <summary>The glow beyond its edge. It takes on the hue of the place's fog.</summary>
    public Color AtmosphereFar { get; set; } = new(0.6f, 0.8f, 1, 0.5f);

    public float AtmosphereHeight { get; set; } = 1;

    /// <summary>Where a sun of its own stands, and in W how bright that is; the place's sun shines on it while W is 0.</summary>
    public Vector4 OwnSun { get; set; }

    /// <summary>Draws it anew the next time it is seen, after its record has changed.</summary>
    public void Apply() => _isApplied = false;

    /// <summary>Whether all is there that its skin is made of.</summary>
    protected virtual bool IsReady => true;

    /// <summary>Draws the ground as it is lit.</summary>
    protected virtual Shader Ground => _ground;

    protected override void OnCreated()
    {
        _skin.Shader = Ground;
        var body = Object.GetOrAdd<MeshRenderer>();
        (body.Mesh, body.Material) = (PlanetMeshes.Ball, _skin);
        body.OnDrawing.Add(_ => Prepare());
    }

    protected override void OnDestroyed() => Forget();

    public void Forget()
    {
        _picture?.Dispose();
        if (_gradient != SurfaceColors.texture) _gradient?.Dispose();
        _gradient = null;
        _picture = null;
        _isApplied = false;
    }

    /// <summary>Draws the skin; alpha is the height.</summary>
    protected abstract CubeSheet Draw(Texture gradient);

    /// <summary>Fills in what else the ground's shader asks for.</summary>
    protected abstract void Fill(Material skin);

    protected CubeSheet DrawSkin(string kind, Action<Material> setUp) =>
        CubeSheet.Draw($"planet_{kind}", $"#define KIND {kind}\n#include \"planet_skin\"", FaceSize, skin => _skin.Set("skin", skin), m =>
        {
            m.Set("seed", Seed);
            setUp(m);
        });

    /// <summary>Has what belongs to the planet lit as it is.</summary>
    internal void SetSun(Material material)
    {
        var from = new Vector3(OwnSun.X, OwnSun.Y, OwnSun.Z).Normalized;
        material.Set("ownSun", new Vector4(from, OwnSun.W));
    }

    private void Prepare()
    {
        SetSun(_skin);
        if (_isApplied || !IsReady) return;
        Forget();
        _isApplied = true;
        _picture = Draw(_gradient = SurfaceColors.Get());
        _skin.Set("air", AtmosphereNear);
        Fill(_skin);
    }
}
