using System.Collections;
using Core.Extensions;

namespace KelmSpace;

/// <summary>A planet whose ground and clouds are pictures of the content, made once: see content-builder/planets.</summary>
public sealed class TexturedPlanet : PlanetBody
{
    private readonly List<Texture> _pictures = [];
    private Texture? _surface;

    /// <summary>The picture of its ground, such as "planets/agate".</summary>
    public string SurfaceTex { get; set; } = "";

    // Two pictures of clouds, one drawn over the other.
    public string cloudTex1 { get; set; } = "";
    public string cloudTex2 { get; set; } = "";

    public float cloudSpeed { get; set; } = 0.1f;

    /// <summary>From 0, a clear sky, to 1, a closed one.</summary>
    public float cloudDensity { get; set; } = 0.45f;

    /// <summary>How often the second picture goes round.</summary>
    public float cloudTiling { get; set; } = 1;
    public Color CloudColor { get; set; } = Color.White;

    /// <summary>How much the height shows in the light: what is bright lies high.</summary>
    public float Relief { get; set; } = 0.02f;

    /// <summary>Degrees a second.</summary>
    public float RotationSpeed { get; set; }

    protected override bool IsReady => _surface is not null;

    protected override void OnStarted() => StartRoutine(Load());

    protected override void OnFrame() => Transform.Rotation = Quaternion.Normalize(Angles.ToRotation(new(0, RotationSpeed * Clock.Delta, 0)) * Transform.Rotation);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (var picture in _pictures) picture.Dispose();
    }

    protected override CubeSheet Draw(Texture gradient) => DrawSkin("pictured", m =>
    {
        m.Set("gradient", gradient);
        m.Set("surface", _surface);
    });

    protected override void Fill(Material skin)
    {
        skin.Set("relief", Relief * Transform.LocalScale.X);
        foreach (var name in (string[])["water", "heat"]) skin.Set(name, 0f);
        skin.Set("nightLight", default(Color));
    }

    private IEnumerator Load()
    {
        yield return Read(SurfaceTex, picture => _surface = picture);
        if (Object.GetInChildren<Clouds>() is not { } clouds) yield break;
        Texture? first = null, second = null;
        yield return Read(cloudTex1, picture => first = picture);
        yield return Read(cloudTex2, picture => second = picture);
        if (first is not null && second is not null) clouds.Setup(cloudDensity, first, second, cloudSpeed, CloudColor, cloudTiling);
    }

    /// <summary>Makes a texture of a picture. Its bundle is needed no longer than that.</summary>
    private IEnumerator Read(string name, Action<Texture> use)
    {
        if (name.Length == 0 || !AssetBundleManager.CanLoad) yield break;
        new ImageRef(name).GetAssetBundleNames(out var asset, out var bundle);
        AssetBundleManager.instance.LoadAssetBundle(bundle);
        try
        {
            LoadedAssetBundle? loaded;
            string error;
            while ((loaded = AssetBundleManager.instance.GetLoadedAssetBundle(bundle, out error)) is null && error.Length == 0) yield return null;
            if (loaded?.m_AssetBundle.Bytes(asset) is not { } file)
            {
                Log.Error($"The planet has no picture '{name}': {error}");
                yield break;
            }
            var reading = Task.Run(() => Picture.Decode(file));
            while (!reading.IsCompleted) yield return null;
            var picture = Texture.From(reading.Result, repeat: true);
            _pictures.Add(picture);
            use(picture);
        }
        finally
        {
            if (AssetBundleManager.exists) AssetBundleManager.instance.UnloadAssetBundle(bundle);
        }
    }
}
