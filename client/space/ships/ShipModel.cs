using KelmSpace;

namespace Space;

/// <summary>What a ship of a class looks like: about five units long, its bow along +Z.</summary>
public sealed class ShipModel : Component
{
    private const int SolidQueue = 2000, CloakedQueue = 3008;

    private static readonly Shader _hull = Shader.ForSpace("hull"), _cloaked = Shader.ForSpace("hull_cloaked"), _plume = Shader.ForSpace("plume");

    private readonly Material _skin = new(_hull) { Blend = BlendMode.Solid };
    private readonly Material _lights = new(SpaceShaders.Plain) { Blend = BlendMode.Solid };
    private readonly Material _fire = new(_plume) { Blend = BlendMode.Add, Queue = 3010, WritesDepth = false, IsTwoSided = true };
    private readonly Material _lamps = new(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 3020, WritesDepth = false, IsTwoSided = true };
    private readonly Material _engineGlow = new(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 3020, WritesDepth = false, IsTwoSided = true };
    private Vector3 _least, _most;
    private int _skinSize;

    // A property, since a field would count as a part that a scene file brings.
    private MeshRenderer? Renderer { get; set; }

    public ShipClass Class
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Renderer is not null) Build().Forget();
        }
    } = ShipClass.Cruiser;

    /// <summary>How hard the engines work, from 0 to 1.</summary>
    public float Thrust { get => Fire.A; set => Fire = Fire.WithAlpha(value); }

    /// <summary>The fire of the engines; alpha is <see cref="Thrust"/>.</summary>
    public Color Fire { get; set; } = new(0.3f, 0.75f, 1, 0.7f);

    /// <summary>The colour of an opponent, in which its edges shine; alpha is how strongly. None for everybody else.</summary>
    public Color? Side { get; set; }

    /// <summary>Laid over the colours of its plates.</summary>
    public Color Paint { get; set; } = Color.White;

    /// <summary>How the whole hull glows on its way into warp; alpha is how strongly.</summary>
    public Color Glow { get; set; } = Color.Clear;

    /// <summary>From 0, the ship itself, to 1, its plan in lines of light.</summary>
    public float Blueprint { get; set; }

    /// <summary>From 0, seen, to 1, hidden but for a shimmer.</summary>
    public float Cloak { get; set; }

    /// <summary>Whether the ship itself is drawn.</summary>
    public bool IsShown { get => Renderer!.Enabled; set => Renderer!.Enabled = value; }

    /// <summary>The middle of the hull, and how far it reaches from there to each side.</summary>
    public (Vector3 Middle, Vector3 Half) Extent => ((_least + _most) / 2, (_most - _least) / 2);

    /// <summary>The corners of its plates; none until the ship has been built.</summary>
    public ReadOnlySpan<MeshVertex> Skin => Renderer?.Mesh is { } mesh ? mesh.Vertices[.._skinSize] : [];

    /// <summary>The mouths of its engines; none until the ship has been built.</summary>
    public IReadOnlyList<(Vector3 Mouth, float Radius)> Engines => Renderer?.Mesh is { } mesh ? ShipHull.EnginesOf(mesh) : [];

    /// <summary>The class that a ship's model names; another one where it names none.</summary>
    public static ShipClass ClassOf(string? model, ShipClass otherwise) =>
        model?.Split('_') is [_, var name] && Enum.TryParse<ShipClass>(name, ignoreCase: true, out var kind) ? kind : otherwise;

    /// <summary>The class whose hull a class shares; itself for most.</summary>
    public static ShipClass FrameOf(ShipClass kind) => ShipYard.FrameOf(kind);

    /// <summary>Whether it stands in the way from one point of the world to another. It takes the ship for a box.</summary>
    public bool IsBetween(Vector3 from, Vector3 to)
    {
        if (!Matrix4x4.Invert(Transform.World, out var toOwn)) return false;
        var (start, end) = (from.Transform(toOwn), to.Transform(toOwn));
        var (enter, leave) = (0f, 1f);
        foreach (var (a, b, least, most) in ((float, float, float, float)[])[(start.X, end.X, _least.X, _most.X), (start.Y, end.Y, _least.Y, _most.Y), (start.Z, end.Z, _least.Z, _most.Z)])
        {
            var (near, far) = ((least - a) / (b - a), (most - a) / (b - a));
            (enter, leave) = (MathF.Max(enter, MathF.Min(near, far)), MathF.Min(leave, MathF.Max(near, far)));
        }
        return enter < leave;
    }

    protected override void OnCreated()
    {
        Renderer = Object.GetOrAdd<MeshRenderer>();
        Renderer.Materials.Clear();
        Renderer.Materials.AddRange([_skin, _lights, _fire, _lamps, _engineGlow]);
        Renderer.OnDrawing.Add(_ => ShowState());
        Build().Forget();
    }

    private async Task Build()
    {
        var kind = Class;
        var mesh = await ShipYard.Get(kind);
        if (IsDestroyed || Class != kind) return;
        Renderer!.Mesh = mesh;
        // A mesh lists the corners of its first part first.
        _skinSize = 0;
        foreach (var index in mesh.Indices[..mesh.Parts[0]]) _skinSize = Math.Max(_skinSize, index + 1);
        (_least, _most) = (mesh.Center, mesh.Center);
        foreach (var vertex in Skin) (_least, _most) = (Vector3.Min(_least, vertex.Position), Vector3.Max(_most, vertex.Position));
    }

    private void ShowState()
    {
        var isCloaked = Cloak > 0;
        // Through a plan the rooms are seen.
        var isClear = isCloaked || Blueprint > 0;
        (_skin.Shader, _skin.Blend, _skin.Queue) = (isCloaked ? _cloaked : _hull, isClear ? BlendMode.Normal : BlendMode.Solid, isClear ? CloakedQueue : SolidQueue);
        (_lights.Blend, _lights.Queue) = isClear ? (BlendMode.Add, CloakedQueue + 1) : (BlendMode.Solid, SolidQueue);
        _skin.Set("cloak", Cloak);
        _skin.Set("burned", 0f);
        _skin.Set("plating", HullPlating.Texture);
        _skin.Set("glow", Glow);
        _skin.Set("blueprint", Blueprint);
        FeatureDescriptor.Light(_skin, Side, Paint);
        _lights.Set("tint", Color.White.WithAlpha((1 - Cloak) * (1 - 0.7f * Blueprint)));
        var seen = (1 - Blueprint) * (1 - Cloak);
        _fire.Set("tint", Fire.WithAlpha(Thrust * seen));
        var strength = (0.35f + 0.3f * Thrust) * seen;
        _lamps.Set("tint", Color.White.WithAlpha(strength));
        _engineGlow.Set("tint", Fire.WithAlpha(strength));
    }
}
