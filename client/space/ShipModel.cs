/*
 * Shows the hull that ShipYard delivers for a class, and sets its colours anew at each drawing.
 * The hull is awaited, so the ship exists before it has a mesh, and a change of Class keeps the
 * old hull until the new one is there.
 */
using KelmSpace;

namespace Space;

/// <summary>Shows a ship of a class, about five units long, its bow along +Z.</summary>
public sealed class ShipModel : Component
{
    private static readonly Shader _hull = Shader.ForSpace("hull"), _plume = Shader.ForSpace("plume");

    private readonly Material _skin = new(_hull) { Blend = BlendMode.Solid };
    private readonly Material _lights = new(SpaceShaders.Plain) { Blend = BlendMode.Solid };
    private readonly Material _fire = new(_plume) { Blend = BlendMode.Add, Queue = 3010, WritesDepth = false, IsTwoSided = true };
    private readonly Material _flares = new(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 3020, WritesDepth = false, IsTwoSided = true };
    /// <summary>
    /// Null until OnCreated; a Class set before then is only stored, and OnCreated builds it.
    /// </summary>
    private MeshRenderer _renderer = null!;

    public ShipClass Class
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (_renderer is not null) Build().Forget();
        }
    } = ShipClass.Cruiser;

    /// <summary>How hard the engines work, from 0 to 1.</summary>
    public float Thrust { get; set; } = 0.7f;

    public Color Fire { get; set; } = new(0.3f, 0.75f, 1);

    protected override void OnCreated()
    {
        _renderer = Object.GetOrAdd<MeshRenderer>();
        _renderer.Materials.Clear();
        // The hull's material must stay first, since LightBy changes Materials[0].
        _renderer.Materials.AddRange([_skin, _lights, _fire, _flares]);
        _renderer.OnDrawing.Add(_ => Paint());
        Build().Forget();
    }

    private async Task Build()
    {
        var kind = Class;
        var mesh = await ShipYard.Get(kind);
        // Class may have changed during the wait. If Cruiser became Scout, a cruiser's hull that
        // arrives late is dropped, and the scout's own Build sets the right one.
        if (!IsDestroyed && Class == kind) _renderer.Mesh = mesh;
    }

    private void Paint()
    {
        _skin.Set("plating", HullPlating.Texture);
        FeatureDescriptor.Light(_skin);
        _lights.Set("tint", Color.White);
        _fire.Set("tint", Fire.WithAlpha(Thrust));
        // The flares never go out entirely: alpha is 0.35 at rest, 0.56 at a Thrust of 0.7 and
        // 0.65 at full.
        _flares.Set("tint", Color.White.WithAlpha(0.35f + 0.3f * Thrust));
    }
}
