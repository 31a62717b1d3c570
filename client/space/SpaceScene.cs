using KelmSpace;

namespace Space;

/// <summary>
/// A ship before a planet, under a sun from the upper left. Without a target it shows in the window, behind the interface.
/// It is a scene of its own, best put on a root.
/// </summary>
public sealed class SpaceScene : Component
{
    /// <summary>Where all of it lies, so that the camera of the place where the player's ship is does not see it.</summary>
    public const int Layer = 30;

    private const float ZoomPerSize = 0.35f;

    private static readonly string[] _unseen = ["AnyPlanet", "AnyPlanet", "AnyGasGiant"];
    private static readonly ShipClass[] _mooredClasses = [ShipClass.Freighter, ShipClass.Courier, ShipClass.Scout, ShipClass.Warship];

    public ShipClass Ship { get; set { field = value; if (ShipBody is not null) ShipBody.Class = value; } } = ShipClass.Cruiser;

    /// <summary>The template of the planet.</summary>
    public string Planet { get; set { field = value; if (Camera is not null) Show(value, "QuietSky"); } } = "PlanetOstra";

    // Where they are at the beginning.
    public Vector3 PlanetAt { get; set; } = new(172, -34, 420);
    public float PlanetSize { get; set; } = 104;
    public Vector3 ShipAt { get; set; } = new(-0.45f, -0.15f, 11);

    /// <summary>Where others lie at rest beside it.</summary>
    public List<Vector3> Moored { get; set; } = [];

    /// <summary>The way that the light goes.</summary>
    public Vector3 SunTo { get; set; } = new(0.7f, -0.6f, 0.26f);

    public Camera Camera { get; private set; } = null!;

    /// <summary>Whether all ships are seen: each appears once its hull has been built.</summary>
    public bool IsComplete => Object.GetAllInChildren<ShipModel>().All(ship => ship.Skin.Length > 0);

    // Properties, since fields would count as parts that a scene file brings.
    private ShipModel ShipBody { get; set; } = null!;
    private SceneObject Hold { get; set; } = null!;
    private RotatingCameraScript? Circling { get; set; }

    /// <summary>Has the camera circle the ship when somebody pulls at the picture, or rest where it is.</summary>
    public void ToggleCircling()
    {
        if (Circling is not null)
        {
            Circling.Toggle();
            return;
        }
        var around = new SceneObject("around", Object);
        Circling = around.Add<RotatingCameraScript>();
        (Circling.target, Circling.distance) = (Hold.Transform, ShipAt.Z);
        Camera.Object.SetParent(around);
        Camera.Transform.ResetPlacement();
        Camera.Object.Add<CameraLerp>();
    }

    /// <summary>Shows a planet and a sky that nobody has seen before.</summary>
    public void Discover()
    {
        Object.Find("AnySky")?.DestroyNow();
        Show(Chance.Pick(_unseen), "AnySky");
    }

    /// <param name="middle">From the middle of the picture; both are shares of its height.</param>
    public void MovePlanet(Vector2 middle, float radius)
    {
        var height = 2 * PlanetAt.Z * MathF.Tan(Camera.FieldOfView / 2 * Angles.ToRadians);
        (PlanetAt, PlanetSize) = (new(middle.X * height, middle.Y * height, PlanetAt.Z), radius * height);
        ShowPlanet(Planet);
    }

    protected override void OnCreated()
    {
        Object.Layer = Layer;
        Camera = Object.Part("camera").GetOrAdd<Camera>();
        (Camera.Scope, Camera.FieldOfView) = (Object, 34);

        var sun = Object.Part("sun").GetOrAdd<Light>();
        sun.Transform.LocalRotation = Angles.Look(SunTo);
        (sun.Color, sun.Intensity, sun.Ambient) = (new(1, 0.96f, 0.9f), 1.9f, new(0.22f, 0.28f, 0.4f));

        Show(Planet, "QuietSky");

        Hold = Object.Part("hold");
        Hold.Transform.LocalPosition = ShipAt;
        ShipBody = Hold.Part("ship").GetOrAdd<ShipModel>();
        ShipBody.Class = Ship;
        ShipBody.Transform.LocalAngles = new(4, 122, -14);
        foreach (var (i, place) in Moored.Index())
        {
            var ship = Object.Part($"moored {i}").GetOrAdd<ShipModel>();
            ship.Class = _mooredClasses[i % _mooredClasses.Length];
            (ship.Transform.LocalPosition, ship.Transform.LocalAngles) = (place, new(-6, 112 + 8 * i, 0));
        }
    }

    private void Show(string planet, string sky)
    {
        if (Object.Find(sky) is null)
        {
            Object.Find("QuietSky")?.DestroyNow();
            Object.Find("AnySky")?.DestroyNow();
            Templates.Create(sky, Object);
        }
        ShowPlanet(planet);
    }

    private void ShowPlanet(string template)
    {
        Object.Find("planet")?.DestroyNow();
        var planet = Templates.Create(template, Object);
        planet.Name = "planet";
        (planet.Transform.LocalPosition, planet.Transform.LocalScale, planet.Transform.LocalAngles) = (PlanetAt, Vector3.One * PlanetSize, new(8, 20, -18));
    }

    protected override void OnFrame()
    {
        // A ship is never quite at rest.
        var time = (float)(Clock.Time % 3600);
        Hold.Transform.LocalAngles = new(MathF.Sin(time * 0.31f) * 1.6f - 13, MathF.Sin(time * 0.17f) * 3, MathF.Sin(time * 0.23f) * 1.8f + 13);
        // Larger ships are seen from farther away.
        if (Circling is not null) Camera.Get<CameraLerp>()!.offset = CameraLerp.CalculateZOffset(ShipBody.Extent.Half.Length * ZoomPerSize);
        else Camera.Transform.LocalPosition = new Vector3(MathF.Sin(time * 0.11f) * 0.25f, MathF.Sin(time * 0.13f) * 0.12f, 0);
    }
}
