/*
 * Shows one ship at its berth, before a harbour with up to four others and the ship that is
 * planned next. Build makes the two as separate worlds, so that the berth can move while the
 * harbour is kept, and has to run before ships are shown. Show and Launch start sequences that
 * mostly change plain values such as Way, Brightness and LaunchStrength, and OnFrame carries these
 * into the scene. ShowOthers sets the harbour directly. _shown holds the state aimed at, by which
 * Show, Launch and EndLaunch agree.
 */
using KelmSpace;
using Space;
using static Space.WorldParts;

namespace Game.ShipCollection;

/// <summary>
/// A harbour above the clouds at evening: one ship in the light of its berth, and others that wait behind it. The harbour is drawn when
/// something there has changed, and kept. The ship in the light has a picture of its own, which lies over it.
/// </summary>
public sealed class EveningHarbour : StillView
{
    private const double LeaveTime = 0.25, ComeTime = 0.35, LampInterval = 0.06, LampTime = 0.25;
    // How far a ship has to go until nobody sees it any more.
    private const float OutOfSight = 9;

    private static readonly Vector3 _berth = new(1.95f, -0.1f, 9.2f);
    private static readonly Color _lampLight = new(1, 0.86f, 0.64f), _night = new(0.34f, 0.36f, 0.46f), _unbuilt = new(0.2f, 0.22f, 0.28f);

    // Where the others wait, how they lie there, and how large they are.
    private static readonly (Vector3 At, float Turn, float Size)[] _moorings =
        [(new(3.2f, 0.6f, 30), -0.8f, 1.2f), (new(14.4f, 1.3f, 31), -0.9f, 1.15f), (new(-3.4f, 0.5f, 40), 0.8f, 1.4f), (new(4, 1, 54), 0.7f, 1.6f)];
    private static readonly (Vector3 At, float Turn, float Size) _dock = (new(-1.35f, 2.25f, 22), 0.9f, 0.95f);

    private readonly List<Material> _beams = [];
    /// <summary>
    /// The queues put the fan in order, rays, heart and spot, after the sky at 2500 and before the
    /// halos at 3020 and the beams at 3030.
    /// </summary>
    private readonly Material _rays = Light("sun_fan", 2900), _heart = Light("sun_fan", 2901);
    private readonly Material _spot = new(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 2902, WritesDepth = false, IsTwoSided = true };
    /// <summary>
    /// Kept with _plan to notice when nothing in the harbour has changed.
    /// </summary>
    private IReadOnlyList<ShipInfo> _waiting = [];
    private (string? Model, float Share) _plan;
    private Sequence? _change;
    private Sequence? _launch;
    /// <summary>
    /// What the berth is to show in the end, even while the ship before is still leaving. The model
    /// is null before the first ship and after the view was disabled.
    /// </summary>
    private (string? Model, bool IsBuilt) _shown;

    protected override float Angle => 40;

    private LensDirtiness Lens { get; set; } = null!;
    private List<ShipModel> Others { get; } = [];
    private ShipModel Dock { get; set; } = null!;
    private ShipModel Ship { get; set; } = null!;
    private SceneObject Fan { get; set; } = null!;

    /// <summary>From -1, still to come, over 0, at its berth, to 1, gone.</summary>
    private float Way { get; set; }

    /// <summary>From a dark hull, at 0, to one that is built.</summary>
    private float Brightness { get; set; } = 1;

    /// <summary>Of the light behind a ship that has just been built or improved: its strength, its size and how far it has turned.</summary>
    private float LaunchStrength { get; set; }
    private float LaunchSize { get; set; } = 1;
    private float LaunchTurn { get; set; }
    private float LaunchThrust { get; set; }
    private Color LaunchColor { get; set; }

    /// <summary>Brings another ship to the berth; a dark one when it has not been built.</summary>
    public void Show(ShipInfo ship, bool isBuilt)
    {
        var before = _shown;
        _shown = (ship.model, isBuilt);
        // The same ship in the same state must not leave and come again.
        if (before == _shown) return;
        _change?.Kill();
        _change = new Sequence().For(Object);
        // Only a ship that was there has to leave.
        if (before.Model is not null) _change.Append(Go(1, LeaveTime).Ease(Ease.InCubic));
        // The exchange happens out of sight: the ship that left at 1 gets its new class and comes
        // back from -1, on the other side. The first ship starts at 0, already at its berth. The
        // state is read from _shown only when this runs, so a launch in the meantime counts. The
        // lamps go out to be lit again.
        _change.AppendCallback(() =>
        {
            (Ship.Class, Brightness, Way) = (ClassOf(_shown.Model), _shown.IsBuilt ? 1 : 0, before.Model is null ? 0 : -1);
            foreach (var beam in _beams) beam.Set("tint", Color.Clear);
        });
        // The moment of the exchange: 0.25 seconds, or 0 for the first ship.
        var start = _change.Length;
        _change.Append(Go(0, ComeTime).Ease(Ease.OutCubic));
        // The lamps go on one after the other while the ship still arrives. After a ship that had
        // to leave, the third one starts at 0.25 + 0.175 + 0.12 = 0.545 seconds.
        foreach (var (i, beam) in _beams.Index())
            _change.Insert(start + ComeTime / 2 + i * LampInterval, Tween.To(beam, static _ => 0f, static (beam, light) => beam.Set("tint", _lampLight.WithAlpha(light)), 0.42f, LampTime));
    }

    /// <summary>Shows who waits there.</summary>
    /// <param name="ships">The captain's others, of which some find a mooring.</param>
    /// <param name="plan">The ship that is to be built next.</param>
    /// <param name="share">How much of it there is already.</param>
    public void ShowOthers(IEnumerable<ShipInfo> ships, ShipInfo? plan, float share)
    {
        // The first four in the order given; the caller decides by it who is seen.
        var waiting = ships.Take(_moorings.Length).ToArray();
        // Compares models and their order, not the objects, so new objects for the same ships do
        // not cause another drawing.
        if (_plan == (plan?.model, share) && waiting.Select(ship => ship.model).SequenceEqual(_waiting.Select(ship => ship.model))) return;
        (_waiting, _plan) = (waiting, (plan?.model, share));
        // There is one model for each mooring, in the same order. A mooring without a ship is
        // hidden and keeps its old class.
        for (var i = 0; i < Others.Count; i++)
        {
            Others[i].Object.Parent!.SetActive(i < waiting.Length);
            if (i < waiting.Length) Others[i].Class = ClassOf(waiting[i].model);
        }
        // The planned ship looks less like a drawing the more of it there is: Blueprint is 1 at a
        // share of 0, 0.7 at a half and 0.4 from 1 on.
        Dock.Object.Parent!.SetActive(plan is not null);
        (Dock.Class, Dock.Blueprint) = (ClassOf(plan?.model), 1 - 0.6f * Math.Clamp(share, 0, 1));
        // Nobody waits for this here. The classes of hidden ships are among those asked for.
        WaitForModels([.. Others.Append(Dock).Select(ship => ship.Class)]).Forget();
    }

    /// <summary>Light in the colour of its rarity turns behind a ship that has been built or improved.</summary>
    public Sequence Launch(Color color, bool isFirst, float duration)
    {
        // Comes before IsBuilt is set: if a launch is still running, its end sets the brightness
        // by the old state, and a dark ship would otherwise be bright before it wakes up.
        EndLaunch();
        LaunchColor = color;
        // A later Show of the same ship as built then finds nothing new and leaves it at its
        // berth.
        _shown.IsBuilt = true;
        // An eighth to rise, three quarters to stay, and the last eighth to fade. With a duration
        // of 4 seconds that is 0.5, 3 and 0.5, and the fan turns by 480 degrees, once in three
        // seconds.
        var (rise, stay) = (duration * 0.125, duration * 0.75);
        _launch = new Sequence().For(Object)
            .Insert(0, Tween.To(this, static h => h.LaunchStrength, static (h, value) => h.LaunchStrength = value, 0.7f, rise))
            .Insert(0, Tween.To(this, static h => h.LaunchSize, static (h, value) => h.LaunchSize = value, 1.2f, rise))
            .Insert(0, Tween.To(this, static h => h.LaunchTurn, static (h, value) => h.LaunchTurn = value, 360 * duration / 3, duration).Ease(Ease.Linear))
            .Insert(rise + stay, Tween.To(this, static h => h.LaunchStrength, static (h, value) => h.LaunchStrength = value, 0, rise))
            .Insert(rise + stay, Tween.To(this, static h => h.LaunchSize, static (h, value) => h.LaunchSize = value, 1, rise));
        // An improved ship is bright already and needs only the light behind it.
        if (!isFirst) return _launch;
        // She wakes up: the hull gets bright, and the engines flare up.
        return _launch.Insert(0, Tween.To(this, static h => h.Brightness, static (h, value) => h.Brightness = value, 1, duration * 0.25))
            .Insert(0, Tween.To(this, static h => h.LaunchThrust, static (h, value) => h.LaunchThrust = value, 1, duration * 0.2))
            .Insert(rise + stay, Tween.To(this, static h => h.LaunchThrust, static (h, value) => h.LaunchThrust = value, 0, rise));
    }

    /// <summary>
    /// Stopping a sequence leaves its values where they are, so they are put back here. Can be
    /// called without a launch.
    /// </summary>
    public void EndLaunch()
    {
        _launch?.Kill();
        (LaunchStrength, LaunchSize, LaunchTurn, LaunchThrust) = (0, 1, 0, 0);
        // A launch may stop while the hull is half bright. If another ship is just coming, that
        // sequence sets the brightness itself and must not be disturbed.
        if (_launch is not null && _change is not { IsPlaying: true }) Brightness = _shown.IsBuilt ? 1 : 0;
        _launch = null;
    }

    /// <summary>
    /// Makes all that the other methods change later: the lens, the ships, the beams and the fan.
    /// </summary>
    protected override void Build()
    {
        var harbour = World.Part("harbour");
        Lens = Camera.Object.Add<LensDirtiness>();
        (Lens.Iterations, Lens.Dirtiness, Lens.BloomIntensity, Lens.threshold) = (2, 0.25f, 0.42f, 0.66f);
        AddSun(harbour);
        AddSky(harbour);
        AddPiers(harbour);
        // ShowOthers relies on this list having the order of _moorings.
        foreach (var mooring in _moorings) Others.Add(AddShip(harbour, mooring.At, new(mooring.Turn, 0, -0.6f), Vector3.Up, mooring.Size));
        Dock = AddShip(harbour, _dock.At, new(_dock.Turn, 0, -0.6f), Vector3.Up, _dock.Size);
        // Those that wait lie dark, with cold engines, and stay hidden until ShowOthers has a ship
        // for them.
        foreach (var ship in Others.Append(Dock))
        {
            (ship.Paint, ship.Fire) = (_night, Color.Clear);
            ship.LightBy(new(1, 0.55f, 0.3f, 2.2f), new(1, 0.45f, 0.3f, 0.3f), new(0, -0.3f, 1));
            ship.Object.Parent!.SetActive(false);
        }

        var berth = World.Part("berth");
        // Each world has a sun of its own, with the same settings, so the ship and the harbour are
        // lit alike.
        AddSun(berth);
        Ship = AddShip(berth, _berth, new(0.86f, 0.02f, -0.5f), new(0, 1, -0.42f), 1);
        Ship.LightBy(new(1, 0.62f, 0.36f, 2), new(1, 0.72f, 0.5f, 0.7f), new(0.3f, -0.7f, 0.2f));
        AddBeams(berth);
        AddRays(berth);
        Divide(harbour, berth, new(4, 0, 0));
    }

    /// <summary>
    /// Writes the current values into the scene at each frame, so the sequences need not touch it.
    /// The time starts again after an hour, which keeps it exact enough as a float.
    /// </summary>
    protected override void OnFrame()
    {
        // A ship is never quite at rest.
        var time = (float)(Clock.Time % 3600);
        // The parent takes the way and a slow rise and fall of 0.03, and the ship itself the
        // rocking below. At a Way of -1 it is 9 to the side of the berth.
        Ship.Object.Parent!.Transform.LocalPosition = _berth + new Vector3(Way * OutOfSight, MathF.Sin(time * 0.4f) * 0.03f, 0);
        // Three different speeds, so the rocking does not visibly repeat.
        Ship.Transform.LocalAngles = new(MathF.Sin(time * 0.27f) * 0.5f, MathF.Sin(time * 0.17f) * 0.6f, MathF.Sin(time * 0.23f) * 0.9f);
        Ship.Paint = Color.Lerp(_unbuilt, Color.White, Brightness);
        // Cold engines have no halo.
        var thrust = MathF.Max(0.12f * Brightness, LaunchThrust);
        // A built ship idles at 0.12 and a dark one at 0; a launch lifts either to as much as 1,
        // as the larger value counts.
        Ship.Fire = thrust > 0 ? new(0.3f, 0.75f, 1, thrust) : Color.Clear;

        // Without a launch the fan is not there at all, instead of being drawn with no strength.
        Fan.SetActive(LaunchStrength > 0);
        Fan.Transform.LocalAngles = new(0, 0, LaunchTurn);
        Fan.Transform.LocalScale = Vector3.One * LaunchSize;
        // LaunchStrength reaches 0.7 at most, so the rays get an alpha of 0.49, the heart 0.28 and
        // the spot about 0.25.
        _rays.Set("tint", LaunchColor.WithAlpha(LaunchStrength * 0.7f));
        _heart.Set("tint", Color.Lerp(LaunchColor, Color.White, 0.5f).WithAlpha(LaunchStrength * 0.4f));
        _spot.Set("tint", Color.Lerp(LaunchColor, Color.White, 0.3f).WithAlpha(LaunchStrength * 0.35f));
    }

    // It would come slowly, and there is only this one picture.
    protected override void OnDrawing() => Tweens.Complete(Lens);

    protected override void OnDisabled()
    {
        _change?.Complete();
        // Reads _shown to settle the brightness, so it comes before that is cleared.
        EndLaunch();
        // The next Show then counts as the first: its ship is at the berth at once, with none
        // leaving before.
        _shown = default;
        base.OnDisabled();
    }

    private static ShipClass ClassOf(string? model) => ShipModel.ClassOf(model, ShipClass.Cruiser);

    /// <summary>
    /// Light is added to what lies behind it and writes no depth, so the layers do not hide one
    /// another.
    /// </summary>
    private static Material Light(string shader, int queue) => new(Shader.ForSpace(shader)) { Blend = BlendMode.Add, Queue = queue, WritesDepth = false, IsTwoSided = true };

    private static void AddSun(SceneObject world)
    {
        var sun = world.Part("sun").GetOrAdd<Light>();
        sun.Transform.LocalRotation = Angles.Look(new(0.28f, -0.8f, 0.5f));
        (sun.Color, sun.Intensity, sun.Ambient) = (new(1, 0.93f, 0.82f), 1.45f, new(0.2f, 0.22f, 0.36f));
    }

    private static void AddSky(SceneObject world)
    {
        const float far = 30_000;
        var sky = new Material(Shader.ForSpace("harbour_evening")) { Queue = 2500, WritesDepth = false, IsTwoSided = true };
        sky.Set("sun", new Vector4(0.3f, 0.012f, 0.55f, 0));
        sky.Set("warm", new Color(1, 0.52f, 0.27f));
        var square = new MeshBuilder();
        // Twice as wide as it is far away, and as high to either side as it is far: from the
        // origin it reaches about 63 degrees to the left and right and 45 up and down.
        square.Quad(new(-far * 2, -far, far), new(far * 2, -far, far), new(far * 2, far, far), new(-far * 2, far, far), Vector2.Zero, Vector2.One);
        Add(world, square.Build(), sky);
    }

    private static void AddPiers(SceneObject world)
    {
        var steel = new Material(Shader.ForSpace("hull")) { Blend = BlendMode.Solid, IsTwoSided = true };
        var panes = new Material(SpaceShaders.Plain) { Blend = BlendMode.Solid, IsTwoSided = true };
        var halos = new Material(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 3020, WritesDepth = false, IsTwoSided = true };
        panes.Set("tint", Color.White);
        halos.Set("tint", Color.White);
        // The steel gets its settings when the harbour is drawn, so the plating is fetched then
        // and not already while the scene is built.
        Add(world, HarbourPlans.Build(_berth), steel, panes, halos).OnDrawing.Add(_ =>
        {
            steel.Set("plating", HullPlating.Texture);
            steel.Set("paint", Color.White);
            steel.Set("rim", new Color(1, 0.58f, 0.3f, 1.5f));
            steel.Set("bounce", new Color(1, 0.5f, 0.3f, 0.15f));
            steel.Set("bounceFrom", new Vector4(new Vector3(0.2f, 0, 1).Normalized, 0));
            steel.Set("glow", Color.Clear);
            steel.Set("blueprint", 0f);
        });
    }

    private static MeshRenderer Add(SceneObject world, Mesh mesh, params ReadOnlySpan<Material> materials)
    {
        var renderer = new SceneObject("part", world).Add<MeshRenderer>();
        // Emptied first, so the materials given are the only ones and keep their order.
        renderer.Materials.Clear();
        renderer.Materials.AddRange(materials);
        renderer.Mesh = mesh;
        return renderer;
    }

    /// <summary>The light of the lamps over the ship, seen from the side.</summary>
    private void AddBeams(SceneObject world)
    {
        foreach (var x in HarbourPlans.Lamps)
        {
            // The beam starts above the ship and ends below it, a little wider apart than the
            // lamps: one at 2 ends at 2.3.
            var (from, to) = (_berth + new Vector3(x, 2.28f, 0.9f), _berth + new Vector3(x * 1.15f, -2.6f, 0.6f));
            // The sum of both ends points from the origin towards the middle of the beam. Crossed
            // with the direction of the beam it gives a side square to both, so the flat beam
            // turns its face to the origin. It is 1.7 to each side, 3.4 in all.
            var side = Vector3.Cross(to - from, from + to).Normalized * 1.7f;
            var mesh = new MeshBuilder();
            mesh.Quad(from - side, from + side, to + side, to - side, Vector2.Zero, Vector2.One);
            var beam = Light("harbour_beam", 3030);
            // Dark until Show lights it; the list keeps the order of the lamps, in which they go
            // on.
            beam.Set("tint", Color.Clear);
            _beams.Add(beam);
            Add(world, mesh.Build(), beam);
        }
    }

    private void AddRays(SceneObject world)
    {
        Fan = world.Part("fan");
        // The fan has its own object, 5 behind the berth, so that OnFrame can turn and scale it
        // about its middle.
        Fan.Transform.LocalPosition = _berth + new Vector3(0, 0.1f, 5);
        // The sizes are half the edge: the rays cover a square of 26, and the smaller heart and
        // spot lie in its middle.
        foreach (var (size, material) in ((float, Material)[])[(13, _rays), (7.5f, _heart), (5.5f, _spot)])
        {
            var mesh = new MeshBuilder();
            mesh.Quad(new(-size, -size, 0), new(size, -size, 0), new(size, size, 0), new(-size, size, 0), Vector2.Zero, Vector2.One);
            Add(Fan, mesh.Build(), material);
        }
    }

    /// <summary>
    /// Moves only the value of Way; the ship follows when OnFrame reads it.
    /// </summary>
    private Tween Go(float way, double seconds) => Tween.To(this, static h => h.Way, static (h, value) => h.Way = value, way, seconds);
}
