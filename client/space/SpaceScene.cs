namespace Space;

/// <summary>
/// A ship before a planet, under a sun from the upper left. Without a target it shows in the window, behind the interface.
/// It is a scene of its own, best put on a root.
/// </summary>
public sealed class SpaceScene : Component
{
    private const float PlanetDistance = 420;

    private ShipModel _ship = null!;
    private PlanetModel _planet = null!;
    private SceneObject _hold = null!;

    public ShipClass Ship { get; set { field = value; if (_ship is not null) _ship.Class = value; } } = ShipClass.Cruiser;
    public PlanetKind Planet { get; set { field = value; if (_planet is not null) _planet.Kind = value; } } = PlanetKind.Gas;
    public int PlanetSeed { get; set { field = value; if (_planet is not null) _planet.Seed = value; } }

    public Camera Camera { get; private set; } = null!;

    protected override void OnCreated()
    {
        Camera = Object.Part("camera").GetOrAdd<Camera>();
        (Camera.Scope, Camera.FieldOfView) = (Object, 34);

        var sun = Object.Part("sun").GetOrAdd<Light>();
        sun.Transform.LocalRotation = Angles.Look(new(0.7f, -0.6f, 0.26f));
        (sun.Color, sun.Intensity, sun.Ambient) = (new(1, 0.96f, 0.9f), 1.9f, new(0.22f, 0.28f, 0.4f));

        Object.Part("sky").GetOrAdd<SkyDome>().Seed = 3;

        _planet = Object.Part("planet").GetOrAdd<PlanetModel>();
        (_planet.Kind, _planet.Seed) = (Planet, PlanetSeed);
        _planet.Transform.LocalPosition = new(172, -34, PlanetDistance);
        _planet.Transform.LocalScale = Vector3.One * 104;
        _planet.Transform.LocalAngles = new(8, 20, -18);

        _hold = Object.Part("hold");
        _hold.Transform.LocalPosition = new(-0.45f, -0.15f, 11);
        _ship = _hold.Part("ship").GetOrAdd<ShipModel>();
        _ship.Class = Ship;
        _ship.BounceFrom = _planet.Transform.LocalPosition;
        _ship.Transform.LocalAngles = new(4, 122, -14);
    }

    protected override void OnFrame()
    {
        // A ship is never quite at rest.
        var time = (float)(Clock.Time % 3600);
        _hold.Transform.LocalAngles = new(MathF.Sin(time * 0.31f) * 1.6f - 13, MathF.Sin(time * 0.17f) * 3, MathF.Sin(time * 0.23f) * 1.8f + 13);
        Camera.Transform.LocalPosition = new Vector3(MathF.Sin(time * 0.11f) * 0.25f, MathF.Sin(time * 0.13f) * 0.12f, 0);
    }
}
