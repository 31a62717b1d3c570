/*
 * Renders the arena as a scene in two layers. What lies under "arena" is drawn again once IsStale
 * is set, and OnDrawing tints it; the ship, rib lights and flashes under "ring" are moved and
 * tinted in OnFrame. Build makes the objects that the other methods rely on and reads HasTunnel,
 * which must be set before. ShowShip, Launch and Return steer the ship through Distance and
 * Flight, which PlaceShip turns into a place, and share _motion so that one can take over from
 * another.
 */
using KelmSpace;
using ShipBattle;
using Space;
using static Space.WorldParts;

namespace Pvp;

/// <summary>
/// The arena, full of people. It is drawn when something there has changed, and kept; the player's ship in the tunnel, the lights round
/// it and the flashes on the stands have a picture of their own, which lies over it.
/// </summary>
public sealed class ArenaStage : StillView
{
    private const int FlashGroups = 5, FlashesInGroup = 7;
    /// <summary>
    /// Depth is how far from the camera the ship's berth is projected, ShipLength the length by
    /// which the berth's width is divided to get the ship's scale, and Nearer how much the whole
    /// view grows during a launch.
    /// </summary>
    private const float Depth = 9.5f, ShipLength = 5, Nearer = 1.45f;
    private const double ArriveTime = 0.6, LaunchTime = 1.4, RibTime = 0.2, RibInterval = 0.08;

    /// <summary>
    /// From the far end to the near one. _lit and _ribLights use the same order, so an index means
    /// the same rib in all three.
    /// </summary>
    private static readonly float[] _ribs = [7.9f, 6.9f, 6];
    private static readonly Vector3 _aside = new(0.76f, 0.1f, 0.62f), _light = new(0, 4, 120);

    private readonly Material _rails = new(SpaceShaders.Plain) { Blend = BlendMode.Solid, IsTwoSided = true };
    private readonly Material _people = Glow(), _lamps = Glow(), _haze = Glow();
    private readonly Material _beams = new(Shader.ForSpace("harbour_beam")) { Blend = BlendMode.Add, Queue = 3030, WritesDepth = false, IsTwoSided = true };
    private readonly List<Material> _ribLights = [];
    private readonly List<Material> _flashes = [];
    /// <summary>
    /// How far each rib is lit, from 0 to 1. LightUp tweens the values and OnFrame reads them.
    /// </summary>
    private readonly float[] _lit = new float[_ribs.Length];
    private Sequence? _motion;

    /// <summary>The colour of the league.</summary>
    public Color Tone
    {
        get;
        set
        {
            // Or-ed in, so that setting the same colour again doesn't cancel a redraw that is
            // still due.
            IsStale |= field != value;
            field = value;
        }
    } = UIConfig.UIColor.BlueHighlight;

    /// <summary>How many lights are on, from 0 to 1: few while the arena is closed.</summary>
    public float Life
    {
        get;
        set
        {
            // A step of 0.001 or less is stored but asks for no redraw by itself.
            IsStale |= MathF.Abs(field - value) > 0.001f;
            field = value;
        }
    } = 1;

    /// <summary>Whether one stands in the tunnel, and not on the stands.</summary>
    public bool HasTunnel { get; set; } = true;

    /// <summary>Where on the screen the ship lies, and how wide it is.</summary>
    public SceneObject? Berth { get; set; }

    protected override float Angle => 40;

    /// <summary>
    /// The eye's height is built into the meshes of the stands and the places of the flashes, so a
    /// later change of HasTunnel doesn't move what is already there.
    /// </summary>
    private float Height => HasTunnel ? 2 : 7;
    private float Pitch => HasTunnel ? -3 : -4;
    private ShipModel Ship { get; set; } = null!;
    private MeshRenderer Stands { get; set; } = null!;
    private MeshRenderer People { get; set; } = null!;

    /// <summary>How far the ship is from its berth, for its way in.</summary>
    private float Distance { get; set; }

    /// <summary>From 0, at its berth, to 1, out in the light.</summary>
    private float Flight { get; set; }

    /// <summary>The ribs of the tunnel light up, from the far end on.</summary>
    public void LightUp()
    {
        // The ribs start 0.08 s apart and take 0.2 s each, so the last of the three is lit after
        // 0.36 s. The sequence isn't kept in _motion, so ShowShip doesn't stop it.
        Array.Clear(_lit);
        var motion = new Sequence().For(Object);
        for (var i = 0; i < _ribs.Length; i++)
        {
            // The lambdas run later and would otherwise share i, which is 3 by then and outside
            // _lit.
            var rib = i;
            motion.Insert(i * RibInterval, Tween.To(() => _lit[rib], value => _lit[rib] = value, 1, RibTime));
        }
    }

    /// <summary>Brings a ship into the tunnel; null for none.</summary>
    public void ShowShip(string? model)
    {
        // An arrival or launch that still runs would go on writing Distance or Flight over the
        // values set here.
        _motion?.Kill();
        Flight = 0;
        Ship.Object.Parent!.SetActive(model is not null);
        if (model is null) return;
        (Ship.Class, Distance) = (ShipModel.ClassOf(model, ShipClass.Cruiser), 1);
        _motion = new Sequence().For(Object).Append(Tween.To(this, static stage => stage.Distance, static (stage, value) => stage.Distance = value, 0, ArriveTime).Ease(Ease.OutCubic));
    }

    /// <summary>The ship flies out of the tunnel, into the light.</summary>
    public Sequence Launch()
    {
        // An arrival is brought to its end first, so the ship starts from its berth and Distance
        // is 0.
        _motion?.Complete();
        // Kept as well as returned: the caller can join its own fades to it, and Return can still
        // stop it.
        return _motion = new Sequence().For(Object).Append(Tween.To(this, static stage => stage.Flight, static (stage, value) => stage.Flight = value, 1, LaunchTime).Ease(Ease.InCubic))
            // One follows it out of the tunnel.
            .Join(Transform.TweenScale(new Vector3(Nearer, Nearer, 1), LaunchTime).Ease(Ease.InCubic));
    }

    /// <summary>The ship is back, as after a refusal.</summary>
    public void Return()
    {
        // Stopped where it is, and then put back by hand, with the scale that Launch enlarged.
        _motion?.Kill();
        (Flight, Distance, Transform.LocalScale) = (0, 0, Vector3.One);
    }

    /// <summary>The place on the deck that is seen right above so many units from the middle.</summary>
    public Vector2 DeckAbove(float x) => ShipDeck.Above(x, Camera, Ship);

    protected override void Build()
    {
        var (arena, ring) = (World.Part("arena"), World.Part("ring"));
        Templates.Create("QuietSky", arena);
        AddStands(arena);
        AddLamps(arena);
        Ship = AddShip(ring, default, _aside, Vector3.Up, 1);
        Ship.LightBy(new(0.6f, 0.8f, 1, 1.6f), new(0.5f, 0.7f, 1, 0.5f), new(0.5f, 0.3f, 0.8f));
        // Hidden until ShowShip names a model; PlaceShip does nothing until then.
        Ship.Object.Parent!.SetActive(false);
        // The ring has a sun of its own, from the same direction as that of the stands but far
        // stronger, 2.2 against 0.32, so the ship stands out from the dim arena.
        var sun = new SceneObject("sun", ring).Add<Light>();
        sun.Transform.LocalRotation = Angles.Look(new(0.2f, -0.8f, 0.5f));
        (sun.Color, sun.Intensity, sun.Ambient) = (new(0.88f, 0.94f, 1), 2.2f, new(0.34f, 0.4f, 0.52f));
        if (HasTunnel) AddTunnel(arena, ring);
        AddFlashes(ring);
        Divide(arena, ring, new(Pitch, 0, 0));
        var lens = Camera.Object.Add<LensDirtiness>();
        (lens.Iterations, lens.Dirtiness, lens.BloomIntensity, lens.threshold) = (2, 0.25f, 0.42f, 0.66f);
    }

    protected override void OnFrame()
    {
        // Folded to an hour, since a float grows coarser with size: just below 3600 its steps are
        // still only about 0.00024 s.
        var time = (float)(Clock.Time % 3600);
        PlaceShip(time);
        // Nearer ribs are dimmer: fully lit and at Life 1 they get 1, 1 / 2.3 = 0.43 and 1 / 3.6 =
        // 0.28 of the tone. At Life 0.1 the factor before that division is 0.235, so they don't go
        // out altogether.
        for (var i = 0; i < _ribLights.Count; i++)
            _ribLights[i].Set("tint", Color.Lerp(Color.Black, Tone, _lit[i] * (0.15f + 0.85f * Life) / (1 + i * 1.3f)));
        // The power of 60 leaves only the peak of the sine: at 0.95 it is down to about 0.05. Max
        // cuts off the negative half, which an even power would turn into a second flash. Speed
        // and phase differ by group, so the groups don't flash in step.
        for (var i = 0; i < _flashes.Count; i++)
            _flashes[i].Set("tint", Color.White.WithAlpha(Life * MathF.Pow(MathF.Max(0, MathF.Sin(time * (0.9f + i * 0.13f) + i * 2.1f)), 60)));
    }

    protected override void OnDrawing()
    {
        // The rails keep a tenth of the tone at Life 0, whereas the tints below fade out with
        // Life. A change of Tone or Life gets here by way of IsStale.
        _rails.Set("tint", Color.Lerp(Color.Black, Tone, 0.1f + 0.9f * Life));
        _people.Set("tint", Color.White.WithAlpha(Life));
        _lamps.Set("tint", Color.White.WithAlpha(Life));
        _haze.Set("tint", Tone.WithAlpha(Life));
        _beams.Set("tint", Color.Lerp(Tone, Color.White, 0.5f).WithAlpha(0.2f * Life));
        Tweens.Complete(Camera.Object.Get<LensDirtiness>()!);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Not awaited: the view runs without stands and people until their meshes arrive.
        FillStands().Forget();
    }

    protected override void OnDisabled()
    {
        _motion?.Complete();
        // They would take room while nobody looks.
        People.Mesh?.Dispose();
        Stands.Mesh?.Dispose();
        // FillStands takes a null mesh to mean that there is nothing yet, so the next OnEnabled
        // can fill the stands again.
        People.Mesh = Stands.Mesh = null;
        base.OnDisabled();
    }

    /// <summary>Brings the people, who take too long to come within a frame.</summary>
    private async Task FillStands()
    {
        // Read before the work moves to another thread, which then needs nothing from this object.
        var height = Height;
        var (stands, people) = await Task.Run(() => (ArenaStands.Build(height), ArenaStands.BuildPeople(height)));
        // The view may have been disabled during the wait, or disabled and enabled again, so that
        // another call has filled the stands already. Otherwise IsStale brings the new meshes into
        // the kept picture.
        if (!IsRunning || Stands.Mesh is not null) return;
        (Stands.Mesh, People.Mesh, IsStale) = (stands, people, true);
    }

    private void PlaceShip(float time)
    {
        var hold = Ship.Object.Parent!.Transform;
        // Without a berth the ship stays where it was last put.
        if (Berth is null || !hold.Object.ActiveSelf) return;
        var rect = Berth.Rect.LocalRect;
        var middle = Transform.ToLocal(Berth.Transform.ToWorld(rect.Center.xy0()));
        // The left and right edges of the berth are projected into the scene at Depth. Their
        // middle is the ship's place and their distance sets its size: 7.5 units apart gives a
        // scale of 7.5 / 5 = 1.5. Done each frame, so the ship follows the layout.
        var (left, right) = (Camera.ToWorld(new(middle.X - rect.Width / 2, middle.Y, Depth)), Camera.ToWorld(new(middle.X + rect.Width / 2, middle.Y, Depth)));
        var (at, size) = ((left + right) / 2, (right - left).Length / ShipLength);
        // At Distance 1 the ship is 6 units to the side and 3 back from its berth. Flight then
        // carries it from there to _light, and the sine adds a slow bob of 0.03 at most.
        hold.LocalPosition = Vector3.Lerp(at + new Vector3(-6 * Distance, 0, -3 * Distance), _light, Flight) + new Vector3(0, MathF.Sin(time * 0.31f) * 0.03f, 0);
        // The turn from sideways to straight ahead is over at a third of Flight, which the cubic
        // ease reaches after about 0.97 of the 1.4 s.
        hold.LocalRotation = Angles.Look(Vector3.Lerp(_aside, Vector3.Forward, MathF.Min(1, Flight * 3)), new(0, 1, -0.35f));
        hold.LocalScale = Vector3.One * size;
        // The sway goes on the ship and the placing on its parent, so neither overwrites the
        // other.
        Ship.Transform.LocalAngles = new(MathF.Sin(time * 0.27f) * 0.5f, MathF.Sin(time * 0.17f) * 0.6f, MathF.Sin(time * 0.23f) * 0.9f);
        // Idles at 0.3 and is at full power from a quarter of Flight on.
        Ship.Thrust = 0.3f + 0.7f * MathF.Min(1, Flight * 4);
    }

    private void AddStands(SceneObject arena)
    {
        var sun = new SceneObject("sun", arena).Add<Light>();
        sun.Transform.LocalRotation = Angles.Look(new(0.2f, -0.8f, 0.5f));
        (sun.Color, sun.Intensity, sun.Ambient) = (new(0.8f, 0.9f, 1), 0.32f, new(0.05f, 0.07f, 0.13f));
        Stands = AddSteel(arena, shine: 1, _rails);
        People = new SceneObject("people", arena).Add<MeshRenderer>();
        People.Materials.Clear();
        // Only the second material follows Life in OnDrawing; the first isn't dimmed there.
        People.Materials.AddRange([Glow(), _people]);
    }

    /// <summary>Lamps high above the stands, and their light in the dust.</summary>
    private void AddLamps(SceneObject arena)
    {
        var beams = new MeshBuilder();
        // Seven lamps in an arc, the middle one highest and farthest: i = 0 is at (0, 31, 66), i =
        // 3 at (52.5, 27.4, 53.4).
        for (var i = -3; i <= 3; i++)
        {
            var at = new Vector3(i * 17.5f, 31 - MathF.Abs(i) * 1.2f, 66 - i * i * 1.4f);
            Spot(arena, at, 9, new(0.85f, 0.93f, 1, 0.8f), _lamps);
            Spot(arena, at, 2.4f, Color.White, _lamps);
            var to = new Vector3(i * 6, -8, 40);
            // At right angles to the beam and to the line from the origin to its middle (at + to
            // is twice that point), so the flat quad faces the origin. It reaches 10 to either
            // side.
            var side = Vector3.Cross(to - at, at + to).Normalized * 10;
            beams.Quad(at - side, at + side, to + side, to - side, Vector2.Zero, Vector2.One);
        }
        Spot(arena, new(0, -8, 52), 90, Color.White.WithAlpha(0.26f), _haze);
        var renderer = new SceneObject("beams", arena).Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (beams.Build(), _beams);
    }

    private void AddTunnel(SceneObject arena, SceneObject ring)
    {
        foreach (var distance in _ribs)
        {
            // With Pitch at -3 the slope is tan 3°, about 0.052; Divide gets the same Pitch.
            var (rib, light) = ArenaStands.BuildRib(distance, MathF.Tan(-Pitch * Angles.ToRadians));
            AddSteel(arena, shine: 0.25f).Mesh = rib;
            // A material for each rib, since OnFrame gives each its own tint. The light goes under
            // the ring because it changes by the frame, while the steel stays in the kept picture.
            var shine = new Material(SpaceShaders.Plain) { Blend = BlendMode.Solid, IsTwoSided = true };
            _ribLights.Add(shine);
            var renderer = new SceneObject("rib light", ring).Add<MeshRenderer>();
            (renderer.Mesh, renderer.Material) = (light, shine);
        }
    }

    private void AddFlashes(SceneObject ring)
    {
        // The fixed seed puts the flashes in the same places at each Build with the same Height.
        var random = new Random(5);
        for (var group = 0; group < FlashGroups; group++)
        {
            // One mesh and one material for each group: its seven points flash together, and 35
            // points need only five tints a frame.
            var mesh = new MeshBuilder();
            for (var i = 0; i < FlashesInGroup; i++) mesh.Billboard(ArenaStands.Flash(random, Height), 2.6f);
            var light = Glow();
            _flashes.Add(light);
            var renderer = new SceneObject("flashes", ring).Add<MeshRenderer>();
            (renderer.Mesh, renderer.Material) = (mesh.Build(), light);
        }
    }

    private static MeshRenderer AddSteel(SceneObject parent, float shine, params ReadOnlySpan<Material> others)
    {
        var steel = new Material(Shader.ForSpace("hull")) { Blend = BlendMode.Solid, IsTwoSided = true };
        steel.Set("glow", Color.Clear);
        steel.Set("blueprint", 0f);
        steel.Set("paint", Color.White);
        // Shine scales only the strength of the rim and the bounce: the stands, at 1, get 0.3 and
        // 0.2, the ribs, at 0.25, get 0.075 and 0.05.
        steel.Set("rim", new Color(0.49f, 0.69f, 0.91f, 0.3f * shine));
        steel.Set("bounce", new Color(0.49f, 0.69f, 0.91f, 0.2f * shine));
        steel.Set("bounceFrom", new Vector4(new Vector3(0, 0.3f, 1).Normalized, 0));
        var renderer = new SceneObject("steel", parent).Add<MeshRenderer>();
        renderer.Materials.Clear();
        renderer.Materials.AddRange([steel, .. others]);
        // Read at each drawing and not once here, so the steel gets the texture that is there at
        // that time.
        renderer.OnDrawing.Add(_ => steel.Set("plating", HullPlating.Texture));
        return renderer;
    }
}
