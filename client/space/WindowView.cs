namespace Space;

/// <summary>What is seen through the window of a room: a planet behind whoever stands there, and a ship that passes.</summary>
public sealed class WindowView : Component
{
    private const float PixelsPerUnit = 4.2f;
    private const float Distance = 420;

    // Behind a room and a figure nobody sees how sharp it is.
    private const float Sharpness = 0.75f;

    private RenderTarget? _target;

    public PlanetKind Planet { get; set; } = PlanetKind.Gas;
    public int PlanetSeed { get; set; } = 1;
    public ShipClass Ship { get; set; } = ShipClass.Freighter;

    /// <summary>The planet's middle and radius, in units from the middle of the view.</summary>
    public Vector3 PlanetAt { get; set; } = new(-190, 190, 300);
    public Vector2 ShipAt { get; set; } = new(0, 103);

    // Properties, since fields would count as parts that a scene file brings.
    private SceneObject World { get; set; } = null!;
    private SceneObject Hold { get; set; } = null!;
    private Camera Camera { get; set; } = null!;
    private View3D View { get; set; } = null!;

    protected override void OnCreated()
    {
        View = Object.GetOrAdd<View3D>();
        View.CatchesPointer = false;
        // The world has no place among rectangles.
        World = new SceneObject("behind the window");
        Camera = World.Part("camera").GetOrAdd<Camera>();
        (Camera.Scope, Camera.FieldOfView) = (World, 34);
        var sun = World.Part("sun").GetOrAdd<Light>();
        sun.Transform.LocalRotation = Angles.Look(new(-0.62f, -0.55f, 0.42f));
        (sun.Color, sun.Intensity, sun.Ambient) = (new(1, 0.97f, 0.92f), 2, new(0.18f, 0.24f, 0.42f));
        World.Part("sky").GetOrAdd<SkyDome>().Seed = 3;

        var planet = World.Part("planet").GetOrAdd<PlanetModel>();
        (planet.Kind, planet.Seed) = (Planet, PlanetSeed);
        planet.Transform.LocalPosition = new(PlanetAt.X / PixelsPerUnit, PlanetAt.Y / PixelsPerUnit, Distance);
        planet.Transform.LocalScale = Vector3.One * (PlanetAt.Z / PixelsPerUnit);
        planet.Transform.LocalAngles = new(8, 20, -18);

        Hold = World.Part("hold");
        Hold.Transform.LocalPosition = new Vector3(ShipAt.X / PixelsPerUnit, ShipAt.Y / PixelsPerUnit, Distance) * 0.25f;
        var ship = Hold.Part("ship").GetOrAdd<ShipModel>();
        ship.Class = Ship;
        ship.Transform.LocalAngles = new(4, 122, -14);
    }

    protected override void OnEnabled() => World.SetActive(true);

    protected override void OnFrame()
    {
        // A ship is never quite at rest.
        var time = (float)(Clock.Time % 3600);
        Hold.Transform.LocalAngles = new(MathF.Sin(time * 0.31f) * 0.8f, MathF.Sin(time * 0.17f) * 1.5f, MathF.Sin(time * 0.23f) * 0.9f);
    }

    protected override void OnLateFrame()
    {
        var size = Vector2.Max(Rect.Size * Canvas.Scale * Sharpness, Vector2.One);
        var (width, height) = ((int)size.X, (int)size.Y);
        if (_target?.Width == width && _target.Height == height) return;
        _target?.Dispose();
        _target = new(width, height, isSmooth: true);
        Camera.Target = View.Target = _target;
    }

    protected override void OnDisabled() => World.Live()?.SetActive(false);

    protected override void OnDestroyed()
    {
        World.Live()?.Destroy();
        _target?.Dispose();
    }
}
