/*
 * Builds a pier with one chosen ship and two neighbours, and moves the chosen one on every frame.
 * Build makes two parts of the world, the pier with the neighbours and the berth with the chosen
 * ship, and hands both to Divide. Show, Approach and Retreat place nothing themselves: they set or
 * tween Way and Nearness, which OnFrame turns into a position. OnDisabled clears that state, so
 * the next ship shown counts as new.
 */
using KelmSpace;
using Space;

namespace Voyages;

/// <summary>A pier in the evening, with crates that wait to be loaded. The chosen ship lies there, and her neighbours at both sides are the ones that come next.</summary>
public sealed class VoyagePier : StillView
{
    private const double GlideTime = 0.4, ApproachTime = 0.8;
    // How far a ship has to go until nobody sees it any more.
    private const float OutOfSight = 12;

    private static readonly Vector3 _berth = new(-2.25f, 0.92f, 13.6f), _nearby = new(-0.2f, 1.5f, 11.2f);
    private static readonly Color _steel = Color.Parse("#566684"), _dark = Color.Parse("#3A4660"), _lamp = Color.Parse("#FFE2B0"), _warm = Color.Parse("#FFB45E");
    private static readonly Color _orange = Color.Parse("#F08A20"), _green = Color.Parse("#2C6A74"), _pale = Color.Parse("#C8C4B8");

    // What they take along: where it stands, how wide it is, how it is turned, and its colour.
    private static readonly (Vector3 At, float Size, float Turn, Color Color)[] _crates =
    [
        (new(-5, -0.56f, 11.9f), 0.5f, 8, _orange), (new(-4.4f, -0.56f, 12), 0.5f, -6, _green), (new(-4.72f, -0.16f, 11.95f), 0.44f, 20, _pale), (new(-3.4f, -0.6f, 11.7f), 0.34f, 30, _pale),
        (new(-0.1f, -0.56f, 11.9f), 0.56f, 4, _green), (new(0.6f, -0.56f, 11.9f), 0.5f, -12, _orange), (new(0.2f, -0.14f, 11.9f), 0.46f, 12, _pale), (new(1.5f, -0.6f, 11.6f), 0.36f, 40, _orange),
    ];

    /// <summary>
    /// Symbol of the ship shown last, by which Show tells a new ship from a repeated call.
    /// </summary>
    private string? _shown;

    protected override float Angle => 36;

    private ShipModel Ship { get; set; } = null!;
    private ShipModel Before { get; set; } = null!;
    private ShipModel After { get; set; } = null!;

    /// <summary>From 0, at the berth, to 1 or -1, out of sight.</summary>
    private float Way { get; set; }

    /// <summary>From 0, among the others, to 1, filling the picture.</summary>
    private float Nearness { get; set; }

    /// <summary>Shows a ship and those beside her.</summary>
    /// <param name="direction">Where she comes from: 1 from the right, -1 from the left, 0 for one that is there already.</param>
    public void Show(ShipInfo? ship, ShipInfo? before, ShipInfo? after, int direction)
    {
        // The parent is the hold made by AddShip, so hiding it hides the ship with it.
        Ship.Object.Parent!.SetActive(ship is not null);
        foreach (var (neighbour, info) in ((ShipModel, ShipInfo?)[])[(Before, before), (After, after)])
        {
            neighbour.Object.Parent!.SetActive(info is not null);
            neighbour.Class = ShipModel.ClassOf(info?.model, ShipClass.Freighter);
        }
        Ship.Class = ShipModel.ClassOf(ship?.model, ShipClass.Cruiser);
        WaitForModels([Before.Class, After.Class]).Forget();
        // For the same ship again, the classes and neighbours above are renewed but the glide
        // doesn't start anew.
        if (ship?.symbol == _shown) return;
        _shown = ship?.symbol;
        // Way jumps to the side she comes from and then runs back to 0. With 1 she starts 12 to
        // the right and reaches the berth in 0.4 seconds; with 0 she is there at once.
        Way = direction;
        if (direction != 0) Tween.To(this, static pier => pier.Way, static (pier, way) => pier.Way = way, 0, GlideTime).Ease(Ease.OutCubic);
    }

    /// <summary>The ship comes nearer, and the others are left behind.</summary>
    public void Approach() => GoNear(1);

    public void Retreat() => GoNear(0);

    protected override void Build()
    {
        var pier = World.Part("pier");
        Templates.Create("PierSky", pier);
        AddSun(pier);
        AddBlocks(pier);
        AddLamps(pier);
        Before = AddShip(pier, new(-9.6f, 1.9f, 19), new(-2, 70, 0));
        After = AddShip(pier, new(5.2f, 2.2f, 20), new(-2, 74, 0));
        foreach (var neighbour in (ReadOnlySpan<ShipModel>)[Before, After])
        {
            (neighbour.Paint, neighbour.Thrust) = (Color.Parse("#7F8CA8"), 0.05f);
            neighbour.LightBy(Color.Parse("#FFC890"), _warm, new(0.1f, -1, -0.2f));
        }

        // The berth gets the same sun as the pier, so a change in AddSun alters the light on the
        // chosen ship and on her neighbours alike.
        var berth = World.Part("berth");
        AddSun(berth);
        Ship = AddShip(berth, _berth, new(-3, 74, 0));
        Ship.Thrust = 0.08f;
        Ship.LightBy(Color.Parse("#FFC890").WithAlpha(1.2f), _warm.WithAlpha(2.2f), new(0.1f, -1, -0.2f));
        Divide(pier, berth);
    }

    /// <summary>
    /// The clock is wrapped at 3600 before it is used as a float, which keeps the sines below
    /// smooth however long the game has run.
    /// </summary>
    protected override void OnFrame()
    {
        // A ship is never quite at rest.
        var time = (float)(Clock.Time % 3600);
        // This writes the hold's place anew each frame, so a move made elsewhere would be lost.
        // With Nearness 0.5 and Way 0 she is halfway, at about (-1.23, 1.21, 12.4), and Way 1 adds
        // 12 to x. The sine lets her bob by 0.02.
        Ship.Object.Parent!.Transform.LocalPosition = Vector3.Lerp(_berth, _nearby, Nearness) + new Vector3(Way * OutOfSight, MathF.Sin(time * 0.4f) * 0.02f, 0);
        Ship.Transform.LocalAngles = new(MathF.Sin(time * 0.31f) * 0.3f, MathF.Sin(time * 0.17f) * 0.3f, MathF.Sin(time * 0.23f) * 0.5f);
    }

    protected override void OnDisabled()
    {
        // The tweens must end before the reset, or one still running would write Way or Nearness
        // again.
        Tweens.Kill(this);
        (Way, Nearness, _shown) = (0, 0, null);
        base.OnDisabled();
    }

    private static void AddSun(SceneObject world)
    {
        var sun = world.Part("sun").GetOrAdd<Light>();
        sun.Transform.LocalAngles = new(28, 58, 0);
        (sun.Color, sun.Intensity, sun.Ambient) = (Color.Parse("#FFCB94"), 1.9f, Color.Parse("#24304E"));
    }

    /// <summary>
    /// Nests the ship in a hold that carries her place and heading. OnFrame can then overwrite the
    /// ship's own angles with a slight sway without losing the heading of 74 degrees.
    /// </summary>
    private static ShipModel AddShip(SceneObject world, Vector3 at, Vector3 angles)
    {
        var hold = new SceneObject("hold", world).Transform;
        (hold.LocalPosition, hold.LocalAngles) = (at, angles);
        return new SceneObject("ship", hold.Object).Add<ShipModel>();
    }

    private static void AddBlocks(SceneObject world)
    {
        // All blocks go into one mesh with two parts: 0 for plain surfaces and 1 for those that
        // shine.
        var mesh = new MeshBuilder();
        Add(new(0, -0.86f, 13), new(44, 0.22f, 5.4f), _steel);
        Add(new(0, -0.78f, 11.28f), new(44, 0.36f, 0.1f), Color.Parse("#33405C"));
        Add(new(0, -3.9f, 11.6f), new(44, 6, 0.2f), Color.Parse("#202A40"));
        for (var x = -18f; x <= 18; x += 4) Add(new(x, -3.9f, 11.4f), new(0.5f, 6, 0.3f), _dark);
        for (var x = -18f; x <= 18; x++) Add(new(x, -0.74f, 11.2f), new(0.5f, 0.06f, 0.03f), _lamp, shines: true);
        // Five lamp posts, at x -7.6, -3.5, 0.6, 4.7 and 8.8. AddLamps runs the same loop for
        // their glow, so both must change together.
        for (var x = -7.6f; x < 9; x += 4.1f)
        {
            Add(new(x, 0.37f, 15.4f), new(0.08f, 2.4f, 0.08f), _dark);
            Add(new(x, 1.57f, 15.3f), new(0.3f, 0.1f, 0.2f), _lamp, shines: true);
        }
        // A crate is 0.8 times as high as it is wide: one of size 0.5 is 0.4 high.
        foreach (var crate in _crates) Add(crate.At, new(crate.Size, crate.Size * 0.8f, crate.Size), crate.Color, turn: crate.Turn);

        WorldParts.Plates(world, mesh, Color.Parse("#FFB46A"), Color.Parse("#FFA850").WithAlpha(1.2f), new(0, 1, -0.4f));

        void Add(Vector3 at, Vector3 size, Color color, bool shines = false, float turn = 0)
        {
            (mesh.Color, mesh.Part) = (color, shines ? 1 : 0);
            // The left matrix acts first, so a box is turned about its own origin and then moved.
            // The other way round, it would swing about the origin of the world.
            mesh.Placement = Matrix4x4.CreateFromQuaternion(Angles.ToRotation(new(0, turn, 0))) * Matrix4x4.CreateTranslation(at);
            mesh.Box(default, size, uvScale: 0.35f);
        }
    }

    /// <summary>The light round the lamps, and that of the sun behind them.</summary>
    private static void AddLamps(SceneObject world)
    {
        var mesh = new MeshBuilder();
        for (var x = -7.6f; x < 9; x += 4.1f)
        {
            // Each lamp has a wide, faint glow and a small, bright one, 0.1 in front of the lamp
            // head in AddBlocks.
            Add(new(x, 1.57f, 15.2f), 1.7f, _warm.WithAlpha(0.6f));
            Add(new(x, 1.57f, 15.2f), 0.4f, Color.Parse("#FFF0D0"));
        }
        Add(new(-150, -24, 400), 420, Color.Parse("#FF8A4A").WithAlpha(0.26f));
        Add(new(-150, -24, 400), 90, Color.Parse("#FFD09A").WithAlpha(0.5f));
        var renderer = new SceneObject("lamps", world).Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh.Build(), WorldParts.Glow());

        void Add(Vector3 at, float size, Color color)
        {
            mesh.Color = color;
            mesh.Billboard(at, size);
        }
    }

    /// <summary>
    /// Starts from the present Nearness, so a retreat in the middle of an approach turns back
    /// without a jump.
    /// </summary>
    private void GoNear(float to) => Tween.To(this, static pier => pier.Nearness, static (pier, near) => pier.Nearness = near, to, ApproachTime).Ease(Ease.InOutCubic);
}
