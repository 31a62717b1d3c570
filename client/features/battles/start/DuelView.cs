using KelmSpace;
using Space;
using static Space.WorldParts;

namespace ShipBattle;

/// <summary>Two ships face each other before a fight, with a star just beyond the rim of a burnt planet.</summary>
public sealed class DuelView : WorldView
{
    private static readonly Vector3 _planetAt = new(226, -128, 470);
    private static readonly Vector3 _oursAt = new(-1.55f, 0.42f, 8.45f), _theirsAt = new(6.75f, 2.5f, 17);
    // Between the two bows.
    private static readonly Vector3 _goal = new(1.9f, 0.9f, 6.5f);
    private const float PlanetSize = 194;

    private readonly Material _ourGuns = Glow(), _theirGuns = Glow();

    protected override float Angle => 42;

    private ShipModel Ours { get; set; } = null!;
    private ShipModel Theirs { get; set; } = null!;

    /// <summary>From 0, both ships in view, to 1, the camera between them and all guns hot.</summary>
    public float Approach { get; set; }

    /// <summary>How far the two are from their places, for their way in.</summary>
    public float Distance { get; set; }

    /// <summary>How much of our hull is left, from 0 to 1: where it is open, it burns.</summary>
    public float Hull { set => HullFires.Show(Ours, value, new(0.9f, 0.2f, 0)); }

    public void Show(string? ourModel, string? theirModel)
    {
        (Ours.Class, Theirs.Class) = (ShipModel.ClassOf(ourModel, ShipClass.Cruiser), ShipModel.ClassOf(theirModel, ShipClass.Warship));
        PlaceGuns(Ours);
        PlaceGuns(Theirs);
    }

    /// <summary>The place on the deck of the player's ship that is seen right above so many units from the middle.</summary>
    public Vector2 DeckAbove(float x) => ShipDeck.Above(x, Camera, Ours);

    protected override void Build()
    {
        var (sin, cos) = MathF.SinCos(130 * Angles.ToRadians);
        var rim = _planetAt + new Vector3(cos, sin, 0) * (PlanetSize * 1.1f);
        var sun = new SceneObject("sun", World).Add<Light>();
        // From the star, and a little from above, or the nearer ship would be dark.
        sun.Transform.LocalRotation = Angles.Look(new(-0.35f, -0.75f, 0.35f));
        (sun.Color, sun.Intensity, sun.Ambient) = (new(1, 0.82f, 0.68f), 1.5f, new(0.2f, 0.27f, 0.42f));

        Templates.Create("QuietSky", World);
        var planet = Templates.Create("PlanetNeedle", World).Transform;
        (planet.LocalPosition, planet.LocalScale, planet.LocalAngles) = (_planetAt, Vector3.One * PlanetSize, new(20, 40, -24));
        foreach (var (size, color) in ((float, Color)[])[(420, new(1, 0.3f, 0.12f, 0.5f)), (120, new(1, 0.55f, 0.28f, 0.7f)), (38, new(1, 0.95f, 0.85f))])
            Spot(World, rim * 1.2f, size, color, Glow());
        Streak(World, rim * 0.98f, 300, 9, new(1, 0.45f, 0.25f, 0.6f), Glow());

        Ours = AddShip(World, _oursAt, new(0.86f, 0.1f, 0.42f), new(0, 1, -0.5f), 1.05f);
        Theirs = AddShip(World, _theirsAt, new(-0.86f, -0.14f, -0.5f), new(-0.2f, 1, -0.42f), 1.5f);
        Theirs.Fire = new(1, 0.42f, 0.2f, 1);
        (Ours.Paint, Theirs.Paint) = (SpaceShipModel.battlePaint, SpaceShipModel.enemyPaint);
        // The star burns along the edges of the far ship, and the planet throws its glow back.
        Ours.LightBy(new(1, 0.55f, 0.3f, 1.5f), new(0.88f, 0.93f, 1, 1.1f), new(-0.25f, 0.95f, -0.4f));
        Theirs.LightBy(new(1, 0.5f, 0.3f, 2.4f), new(1, 0.34f, 0.2f, 0.8f), new(-0.6f, -0.5f, 0.1f));

        AddGuns(Ours, new(0.25f, 0.65f, 1), _ourGuns);
        AddGuns(Theirs, new(1, 0.3f, 0.12f), _theirGuns);
    }

    protected override void OnFrame()
    {
        // Ships are never quite at rest, and their guns flicker.
        var time = (float)(Clock.Time % 3600);
        Sway(Ours, _oursAt + new Vector3(-9 * Distance, 0, 0), time);
        Sway(Theirs, _theirsAt + new Vector3(9 * Distance, 1.5f * Distance, 0), time + 40, 1.4f);
        Camera.Transform.LocalPosition = Vector3.Lerp(new(MathF.Sin(time * 0.11f) * 0.06f, MathF.Sin(time * 0.13f) * 0.04f, 0), _goal, Approach);
        Ours.Thrust = Theirs.Thrust = 0.8f + 0.2f * Approach;
        _ourGuns.Set("tint", Color.White.WithAlpha((0.55f + 0.1f * MathF.Sin(time * 9.1f)) * (1 + Approach)));
        _theirGuns.Set("tint", Color.White.WithAlpha((0.55f + 0.1f * MathF.Sin(time * 7.3f)) * (1 + Approach)));
    }

    private static void AddGuns(ShipModel ship, Color color, Material material)
    {
        for (var i = 0; i < 2; i++)
        {
            var gun = new SceneObject("gun", ship.Object);
            Spot(gun, default, 1.1f, color.WithAlpha(0.8f), material);
            Spot(gun, default, 0.26f, Color.Lerp(color, Color.White, 0.8f), material);
        }
    }

    private static void PlaceGuns(ShipModel ship)
    {
        // On the player's left; the other one lies opposite.
        Vector3 place = ShipModel.FrameOf(ship.Class) switch
        {
            ShipClass.Scout => new(1.5f, -0.12f, -0.95f),
            ShipClass.Freighter => new(0.75f, 0.5f, 1.7f),
            ShipClass.Warship => new(0.66f, -0.06f, 2.75f),
            ShipClass.Courier => new(1.08f, 0, 0.62f),
            ShipClass.Explorer => new(1.4f, -0.75f, 0.3f),
            _ => new(1.2f, -0.17f, -0.45f),
        };
        foreach (var (i, gun) in ship.Object.Children.Where(child => child.Name == "gun").Index())
            gun.Transform.LocalPosition = i == 0 ? place : place with { X = -place.X };
    }
}
