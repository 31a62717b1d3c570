/*
 * Draws the bridge of an encounter as a 3D scene and moves the camera along it from contest to
 * contest. Build makes the sky, the sun, the red glow and an empty part for the gates, which has
 * to exist before Show fills it. Show jumps to a contest, WalkTo glides to one and ComeNearer
 * plays a short approach, and all three work through Way, which OnDrawing copies to the camera.
 * Deck, pillars and stones go into one mesh, while the lamps are objects of their own, so that
 * Light can switch them.
 */
using KelmSpace;
using Space;

namespace Voyages;

/// <summary>A narrow bridge over an abyss, with a gate for each contest of an encounter, and a large one at its end.</summary>
public sealed class EncounterBridge : StillView
{
    private const double StepTime = 0.9;
    private const float FirstGate = 17, BetweenGates = 14, BeforeLast = 26, HalfStep = 3, PastGate = 4.2f;
    private const int Stones = 60;

    private static readonly Color _stone = Color.Parse("#6A5A86"), _far = Color.Parse("#4E4470"), _last = Color.Parse("#3A2434"), _rail = Color.Parse("#A898D0"), _deck = Color.Parse("#5C5280");
    private static readonly Color _lamp = Color.Parse("#FFC98A"), _now = Color.Parse("#FFB45E"), _later = Color.Parse("#8FA6FF"), _red = Color.Parse("#FF5A4A");

    /// <summary>
    /// Both lamps of a gate hang at the same spot and Light shows one of them. The position in the
    /// list is the index of the contest.
    /// </summary>
    private readonly List<(SceneObject Now, SceneObject Later)> _gates = [];
    private int _contests;

    protected override float Angle => 40;

    // Parts of the world, and how far along the bridge the player stands.
    private SceneObject Gates { get; set; } = null!;
    private SceneObject Far { get; set; } = null!;
    private float Way { get; set; }

    /// <summary>Builds as many gates as there are contests, and stands before one of them.</summary>
    public void Show(int contests, int current)
    {
        // The field is set before the call, because PlaceOf and AddGate read it to tell which gate
        // is the last.
        if (contests != _contests) BuildGates(_contests = contests);
        // A walk that is still running would go on writing Way and undo the jump below.
        Tweens.Kill(this);
        Way = WayTo(current);
        // Light also marks the view stale, which covers the new Way as well.
        Light(current);
    }

    /// <summary>Goes on through the gates before it.</summary>
    public void WalkTo(int current)
    {
        // The lamps change before the walk, so the gate ahead is already warm while the camera
        // moves.
        Light(current);
        Tween.To(this, static bridge => bridge.Way, static (bridge, way) => (bridge.Way, bridge.IsStale) = (way, true), WayTo(current), StepTime).Ease(Ease.InOutCubic);
    }

    /// <summary>Half a step towards whoever waits there.</summary>
    public void ComeNearer()
    {
        // The present place is kept as the goal, then the camera is set back by 3 and glides up to
        // it again: from 18.2 it jumps to 15.2 and returns to 18.2.
        var way = Way;
        Way -= HalfStep;
        Tween.To(this, static bridge => bridge.Way, static (bridge, value) => (bridge.Way, bridge.IsStale) = (value, true), way, 0.6).Ease(Ease.OutCubic);
    }

    protected override void Build()
    {
        Templates.Create("EncounterSky", World);
        var sun = World.Part("sun").GetOrAdd<Light>();
        sun.Transform.LocalAngles = new(38, -24, 0);
        (sun.Color, sun.Intensity, sun.Ambient) = (Color.Parse("#C8B4FF"), 1.1f, Color.Parse("#241C3E"));
        (Camera.Enabled, Camera.Transform.LocalAngles) = (false, new(1, 0, 0));

        // The red light at the end is as far off as ever.
        Far = World.Part("far");
        var glow = WorldParts.Glow();
        WorldParts.Spot(Far, new(0, 14, 150), 150, Color.Parse("#FF3A2A").WithAlpha(0.38f), glow);
        WorldParts.Spot(Far, new(0, 10, 120), 46, Color.Parse("#FF8A5A").WithAlpha(0.55f), glow);
        WorldParts.Streak(Far, new(0, 7, 110), 150, 2, Color.Parse("#FF5A3A").WithAlpha(0.4f), glow);
        // Stays empty until Show is called with a number of contests that differs from the last
        // one.
        Gates = World.Part("gates");
    }

    protected override void OnDrawing()
    {
        Camera.Transform.LocalPosition = new(0, 0.4f, Way);
        // The glow travels with the camera, so its distance stays the same however far the player
        // walks, while gates and stones come closer.
        Far.Transform.LocalPosition = new(0, 0, Way);
    }

    protected override void OnDisabled()
    {
        // Both tweens have this view as their target, so one call ends either of them.
        Tweens.Kill(this);
        base.OnDisabled();
    }

    /// <summary>
    /// The first contest is met from the start of the bridge, later ones from just behind the gate
    /// before: contest 1 gives 14 + 4.2 = 18.2, which is 1.2 past gate 0 at 17.
    /// </summary>
    private static float WayTo(int contest) => contest == 0 ? 0 : contest * BetweenGates + PastGate;

    /// <summary>
    /// The last gate stands 26 further off than its turn. Of four gates, they are at 17, 31, 45 and
    /// 17 + 42 + 26 = 85.
    /// </summary>
    private float PlaceOf(int gate) => FirstGate + gate * BetweenGates + (gate == _contests - 1 ? BeforeLast : 0);

    /// <summary>The lamp of the next gate is warm.</summary>
    private void Light(int current)
    {
        foreach (var (i, gate) in _gates.Index())
        {
            gate.Now.SetActive(i == current);
            gate.Later.SetActive(i != current);
        }
        IsStale = true;
    }

    private void BuildGates(int count)
    {
        Gates.ClearChildren();
        // The old lamps went with the children of Gates, so the list must not keep them.
        _gates.Clear();
        var mesh = new MeshBuilder();
        AddDeck(mesh, PlaceOf(count - 1) + 8);
        // AddGate appends to _gates, so the gates have to be added in the order of the contests.
        for (var i = 0; i < count; i++) AddGate(mesh, i);
        AddStones(mesh);
        WorldParts.Plates(Gates, mesh, Color.Parse("#B49CFF").WithAlpha(0.8f), Color.Parse("#FF5A3A").WithAlpha(1.4f), new(0, 0.3f, 1));
    }

    private static void AddDeck(MeshBuilder mesh, float length)
    {
        // A block is centred on its place, so half the length as z makes the deck run from 0 to
        // length.
        Block(mesh, new(0, -2.4f, length / 2), new(2.3f, 0.3f, length), _deck);
        for (var z = 4f; z < length; z += 2)
        {
            Block(mesh, new(0, -2.23f, z), new(2.1f, 0.05f, 0.12f), Color.Parse("#8A7CB4"));
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                Block(mesh, new(1.12f * side, -1.9f, z), new(0.08f, 0.7f, 0.08f), Color.Parse("#8A7CB4"));
                Block(mesh, new(1.1f * side, -2.2f, z), new(0.07f, 0.05f, 0.5f), _lamp, shines: true);
            }
        }
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) Block(mesh, new(1.12f * side, -1.55f, length / 2), new(0.06f, 0.06f, length), _rail);
    }

    private void AddGate(MeshBuilder mesh, int index)
    {
        var (isLast, z) = (index == _contests - 1, PlaceOf(index));
        // Ordinary gates grow by 4% each, and the last is 3.6 times the size of the first. Heights
        // start from -2.2, so that the pillars keep their feet on the deck at any scale.
        var scale = isLast ? 3.6f : 1 + 0.04f * index;
        var color = isLast ? _last : Color.Lerp(_stone, _far, index / 3f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) Block(mesh, new(1.7f * scale * side, -2.2f + 2.1f * scale, z), new(0.5f * scale, 4.2f * scale, 0.5f * scale), color, taper: 0.3f);
        var lintel = -2.2f + 4.2f * scale;
        Block(mesh, new(0, lintel, z), new(4.6f * scale, 0.4f * scale, 0.6f * scale), color);
        // The lintel is 0.6 * scale deep, so 0.31 * scale puts the lamp just before its near face.
        // At the last gate both lamps are red, and switching them changes nothing to the eye.
        _gates.Add((AddLamp(new(0, lintel - 0.25f * scale, z - 0.31f * scale), scale, isLast ? _red : _now), AddLamp(new(0, lintel - 0.25f * scale, z - 0.31f * scale), scale, isLast ? _red : _later)));
    }

    private SceneObject AddLamp(Vector3 at, float scale, Color color)
    {
        var lamp = new SceneObject("lamp", Gates);
        var glow = WorldParts.Glow();
        WorldParts.Spot(lamp, at, 5 * scale, color.WithAlpha(0.4f), glow);
        WorldParts.Streak(lamp, at, 1.46f * scale, 0.05f * scale, color, glow);
        return lamp;
    }

    /// <summary>What the abyss has kept.</summary>
    private static void AddStones(MeshBuilder mesh)
    {
        // The fixed seed gives the same stones at each rebuild, as long as the order of the random
        // calls below stays as it is.
        var random = new Random(5);
        for (var i = 0; i < Stones; i++)
        {
            var at = new Vector3(Any() * 60, -16 + Any() * 9, 70 + Any() * 60);
            (mesh.Color, mesh.Part) = (Color.Parse("#4A4068"), 0);
            // The rotation comes first in the product, so a stone turns about its own centre and
            // is then moved to its place.
            mesh.Placement = Matrix4x4.CreateFromQuaternion(Angles.ToRotation(new(Any() * 180, Any() * 180, Any() * 180))) * Matrix4x4.CreateTranslation(at);
            // Multiplying two random numbers favours small stones: the factor runs from 0.25 to
            // just under 1.85, with a mean of 0.65.
            mesh.Box(default, new Vector3(2.4f, 0.9f, 2.4f) * (0.25f + random.NextSingle() * random.NextSingle() * 1.6f), uvScale: 0.35f);
        }

        float Any() => random.NextSingle() * 2 - 1;
    }

    private static void Block(MeshBuilder mesh, Vector3 at, Vector3 size, Color color, bool shines = false, float taper = 0)
    {
        (mesh.Color, mesh.Part, mesh.Placement) = (color, shines ? 1 : 0, Matrix4x4.CreateTranslation(at));
        mesh.Box(default, size, taper, 0.35f);
    }
}
