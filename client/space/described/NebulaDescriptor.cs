using System.Collections;

namespace KelmSpace;

/// <summary>The backdrop of a place: clouds of light and dust, drawn once. Its fog also tints the air of planets.</summary>
public sealed partial class NebulaDescriptor : Component, ISheet
{
    public const int Layer = 16;

    private const int FaceSize = 640;
    private const int MostClouds = 4;

    private static readonly Shader _sky = Shader.ForSpace("sky");

    private static NebulaDescriptor? _instance;
    private static Mesh? _box;

    private readonly Material _clouds = new(_sky) { Blend = BlendMode.Solid, Queue = 2500, WritesDepth = false, IsTwoSided = true };
    private CubeSheet? _picture;

    public static NebulaDescriptor? instance => _instance.Live();

    public float Seed { get; set; }

    /// <summary>The dark between the clouds.</summary>
    public Color backgroundColor { get; set; } = new(0.012f, 0.022f, 0.05f);

    public Color fogColor { get; set; }

    /// <summary>How thick the fog is, from 0 to 1.</summary>
    public float fogAlpha { get; set; }
    public float fogStartDistance { get; set; } = 80;

    /// <summary>Dark clouds before the bright ones; alpha is how much there is of them.</summary>
    public Color dustColor { get; set; } = new(0.004f, 0.008f, 0.018f, 0.65f);

    /// <summary>The haze among the debris.</summary>
    public Color mistColor { get; set; }
    public float mistAlpha { get; set; } = 0.28f;

    /// <summary>How small the clouds are, as a share of the usual.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>From smoke, 0, to threads, 1.</summary>
    public float Distortion { get; set; } = 0.7f;

    /// <summary>At most four.</summary>
    public List<Entry> Shells { get; } = [];

    /// <summary>Gives a colour the hue of the place's fog.</summary>
    public static Color Tint(Color color)
    {
        if (instance is not { } nebula || HsbColor.From(nebula.fogColor) is not { Saturation: > 0 } fog) return color;
        Colorx.Hue(ref color, fog.Hue);
        return color;
    }

    /// <summary>Draws it anew the next time it is seen, after its record has changed.</summary>
    public void Apply()
    {
        Forget();
        if (_instance != this) return;
        Shader.SetGlobal("_gMistColor", mistColor.WithAlpha(mistAlpha));
        StartRoutine(SetFog());
    }

    protected override void OnCreated()
    {
        // The sky of a small view has a layer already, and is nobody's place.
        if (Object.Layer == 0) (_instance, Object.Layer) = (this, Layer);
        var renderer = Object.GetOrAdd<MeshRenderer>();
        (renderer.Mesh, renderer.Material, renderer.IsSky) = (_box ??= MakeBox(), _clouds, true);
        renderer.OnDrawing.Add(_ =>
        {
            if (_picture is null) Draw();
        });
    }

    protected override void OnStarted() => Apply();

    protected override void OnDestroyed() => Forget();

    public void Forget()
    {
        _picture?.Dispose();
        _picture = null;
    }

    private void Draw()
    {
        _picture = CubeSheet.Draw("nebula", "#include \"nebula\"", FaceSize, sky => _clouds.Set("sheet", sky), m =>
        {
            m.Set("seed", Seed);
            m.Set("scale", Scale);
            m.Set("threads", Distortion);
            m.Set("background", backgroundColor);
            m.Set("dust", dustColor);
            for (var i = 0; i < MostClouds; i++)
            {
                var shell = i < Shells.Count ? Shells[i] : new() { Brightness = 0 };
                m.Set($"color{i}", shell.Color.WithAlpha(shell.Brightness));
                m.Set($"place{i}", new Vector4(shell.Toward.Normalized, shell.Spread));
            }
        });
    }

    /// <summary>Waits for the camera and gives it the place's fog and dark.</summary>
    private IEnumerator SetFog()
    {
        while (Camera.Main is null) yield return null;
        var camera = Camera.Main;
        if (camera.Get<AlphaSortedGlobalFog>() is { } fog)
        {
            var range = GeneratorRange.Nebula.fogDensityMinMax;
            (fog.startDistance, fog.clearColor) = (fogStartDistance, fogColor);
            fog.globalDensity = float.Lerp(range.X, range.Y, Math.Clamp(fogAlpha, 0, 1));
        }
        camera.Background = backgroundColor;
    }

    private static Mesh MakeBox()
    {
        var mesh = new MeshBuilder();
        mesh.Ball(1, 1);
        return mesh.Build();
    }
}
