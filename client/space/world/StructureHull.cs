/*
 * Turns a few kinds of stroke, such as bows, beams, houses and lamps, into one mesh with four
 * parts. A plan makes a hull for a seed and a coat, sets Paint and Window, calls the strokes and
 * ends with Build. Each stroke picks a part and a colour with Begin and adds to the one
 * MeshBuilder, whose part, colour and placement last until they are set again. The parts must keep
 * the order in which Structure lists its materials. All chance comes from one Random, so the order
 * of the strokes shapes the result too.
 */
using Space;

namespace KelmSpace;

/// <summary>Builds stations and harbours from a few strokes. They stand upright, round a mast along Y.</summary>
internal sealed class StructureHull(int seed, Color coat)
{
    // The parts of the mesh, in the order of the materials.
    private const int Skin = 0, Lights = 1, Flares = 2, Stone = 3;
    private const float Plating = 2.6f;
    private const int Corners = 20;

    /// <summary>
    /// Arc, Tower, Boulder and Lamp don't set Placement, so a stroke that moves it must put
    /// Identity back, or the next one lands in the wrong place.
    /// </summary>
    private readonly MeshBuilder _mesh = new();

    public static Color Pale => new(0.5f, 0.55f, 0.63f);
    public static Color Grey => new(0.32f, 0.36f, 0.43f);
    public static Color Dark => new(0.15f, 0.17f, 0.21f);
    public static Color Amber => new(0.8f, 0.45f, 0.12f);
    public static Color Red => new(1, 0.4f, 0.35f);

    /// <summary>
    /// The plans draw from it as well. One draw more or less shifts all that come after it, and so
    /// changes what a known seed gives.
    /// </summary>
    public Random Random { get; } = new(seed);

    /// <summary>
    /// Holds until the next change. House and Globe choose their own skin and leave it unread.
    /// </summary>
    public Color Paint { get; set; } = Pale;

    /// <summary>Windows are warm unless told otherwise.</summary>
    public Color Window { get; set; } = new(1, 0.78f, 0.42f);

    /// <summary>From 0 to 1.</summary>
    public float Any() => Random.NextSingle();

    /// <summary>A bow round the mast with the given outline, from one turn to another.</summary>
    public void Arc(float radius, Station cut, float from = 0, float to = MathF.Tau, int steps = 72, float y = 0)
    {
        // One ring more than steps, because both ends need one; on a full turn the last lies on
        // the first.
        var rings = new Vector3[steps + 1][];
        for (var i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(float.Lerp(from, to, (float)i / steps));
            rings[i] = new Vector3[Corners];
            for (var j = 0; j < Corners; j++)
            {
                var p = cut.At(j / (float)Corners);
                // Turn 0 points along +Z and a quarter turn along +X. The outline's X is taken
                // from the radius, so its positive side faces the mast.
                rings[i][j] = new(sin * (radius - p.X), y + p.Y, cos * (radius - p.X));
            }
        }
        Begin(Skin, Paint * coat);
        _mesh.Loft(rings, Plating);
    }

    /// <summary>A round body along Y: heights and radii, from the bottom up.</summary>
    public void Tower(Vector3 at, params (float Y, float Radius)[] cuts)
    {
        Begin(Skin, Paint * coat);
        // The var pattern matches whatever SinCos returns; it only names the two values inside an
        // expression, and default is never reached.
        _mesh.Loft([.. cuts.Select(c => Enumerable.Range(0, 24).Select(i => MathF.SinCos(i * MathF.Tau / 24) is var (sin, cos) ? at + new Vector3(cos * c.Radius, c.Y, -sin * c.Radius) : default).ToArray())], Plating);
    }

    /// <summary>A beam between two places.</summary>
    public void Beam(Vector3 from, Vector3 to, float width)
    {
        Begin(Skin, Paint * coat);
        // The box is made round the origin with its length along Z, so it is turned first and then
        // moved to the middle of the beam.
        _mesh.Placement = Matrix4x4.CreateFromQuaternion(Angles.Look(to - from)) * Matrix4x4.CreateTranslation((from + to) / 2);
        _mesh.Box(default, new(width, width * 0.8f, (to - from).Length), 0, Plating);
        _mesh.Placement = Matrix4x4.Identity;
    }

    /// <summary>A beam outwards from the mast, with a row of lights.</summary>
    public void Spoke(float turn, float from, float to, float width = 0.09f)
    {
        _mesh.Placement = Matrix4x4.CreateRotationY(turn);
        Begin(Skin, Paint * coat);
        for (var i = 0; i < 4; i++) _mesh.Box(new(0, 0.02f, float.Lerp(from, to, (i + 0.5f) / 4)), new(width, width * 0.8f, (to - from) / 4), 0, Plating);
        Begin(Lights, new(0.55f, 0.85f, 1));
        // Eleven lights at the twelfths, none at the ends. The beam's top is at 0.02 + width *
        // 0.4, and 0.004 more, half of a light's height, sets them right on it.
        for (var i = 1; i < 12; i++) _mesh.Box(new(0, 0.024f + width * 0.4f, float.Lerp(from, to, i / 12f)), new(0.012f, 0.008f, 0.05f));
        _mesh.Placement = Matrix4x4.Identity;
    }

    /// <param name="at">The foot of the mast round which it stands.</param>
    public void House(float turn, float away, Vector3 at, float width, float height)
    {
        _mesh.Placement = Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(at);
        Begin(Skin, (Random.Next(5) == 0 ? Dark : Random.Next(2) == 0 ? Grey : Pale) * coat);
        _mesh.Box(new(0, height / 2, away), new(width, height, width * 1.1f), 0.18f, Plating);
        for (var up = 0.03f; up < height; up += 0.035f)
            for (var side = -1; side <= 1; side += 2)
                for (var x = -0.3f; x < 0.4f; x += 0.3f)
                {
                    if (Random.Next(3) == 0) continue;
                    Begin(Lights, Lit());
                    // A wall is 0.55 of the width from the middle, so 0.56 keeps the pane just
                    // outside it. On the side nearer the mast the negative width turns the pane
                    // round.
                    Pane(new(x * width, up, away + side * width * 0.56f), width * 0.16f * side, 0.012f);
                }
        _mesh.Placement = Matrix4x4.Identity;
        // Placement is Identity again, so the turn is worked out by hand.
        if (height > 0.5f) Lamp(at + new Vector3(MathF.Sin(turn) * away, height + 0.02f, MathF.Cos(turn) * away), Red, 0.14f);
    }

    /// <summary>A row of windows round the mast.</summary>
    public void Windows(float radius, float y, int count, float size = 0.02f, float from = 0, float to = MathF.Tau, Vector3 at = default)
    {
        for (var i = 0; i < count; i++)
        {
            // Somebody always sleeps.
            if (Random.Next(4) == 0) continue;
            _mesh.Placement = Matrix4x4.CreateRotationY(float.Lerp(from, to, (i + 0.5f) / count)) * Matrix4x4.CreateTranslation(at);
            Begin(Lights, Lit());
            Pane(new(0, y, radius + 0.003f), size * 1.3f, size * 0.7f);
        }
        _mesh.Placement = Matrix4x4.Identity;
    }

    /// <summary>A bowl that listens in a direction.</summary>
    public void Dish(Vector3 at, Vector3 toward, float radius)
    {
        _mesh.Placement = Matrix4x4.CreateFromQuaternion(Angles.Look(toward)) * Matrix4x4.CreateTranslation(at);
        Begin(Skin, Paint * coat);
        Vector3[] Ring(float share, float back) => [.. Enumerable.Range(0, 28).Select(i => MathF.SinCos(i * MathF.Tau / 28) is var (sin, cos) ? new Vector3(cos * share * radius, sin * share * radius, (share * share * 0.42f - back) * radius) : default)];
        // Its back, the rim, and the inside.
        _mesh.Loft([Ring(0.08f, 0.2f), Ring(0.5f, 0.09f), Ring(1, 0.05f), Ring(1, 0), Ring(0.75f, 0), Ring(0.5f, 0), Ring(0.25f, 0), Ring(0.02f, 0)], Plating);
        _mesh.Box(new(0, 0, radius * 0.35f), new(radius * 0.03f, radius * 0.03f, radius * 0.7f), 0, Plating);
        // Taken before Placement is reset, since Lamp wants it in the structure's own space.
        var tip = new Vector3(0, 0, radius * 0.72f).Transform(_mesh.Placement);
        _mesh.Placement = Matrix4x4.Identity;
        Lamp(tip, Red, radius * 0.3f);
    }

    /// <summary>A ball of glass, lit from within.</summary>
    public void Globe(Vector3 at, float radius, Color light)
    {
        Begin(Skin, Dark * coat);
        _mesh.Placement = Matrix4x4.CreateTranslation(at);
        _mesh.Ball(radius * 0.94f, 6);
        Begin(Lights, light);
        // Panes between ribs.
        for (var i = 0; i < 12; i++)
            for (var j = -2; j <= 2; j++)
            {
                // A column is 0.52 wide and a pane 0.46, a row 0.5 and a pane 0.44; the dark ball
                // shows through the gaps and at the poles.
                var (turn, up) = (i * MathF.Tau / 12, j * 0.5f);
                Vector3 Point(float t, float u) => new Vector3(MathF.Cos(u) * MathF.Cos(t), MathF.Sin(u), MathF.Cos(u) * MathF.Sin(t)) * (radius * 1.015f);
                _mesh.Color = Color.Lerp(light, light * new Color(0.45f, 0.5f, 0.55f), Any()).WithAlpha(1);
                _mesh.Quad(Point(turn + 0.03f, up - 0.22f), Point(turn + 0.49f, up - 0.22f), Point(turn + 0.49f, up + 0.22f), Point(turn + 0.03f, up + 0.22f));
            }
        _mesh.Placement = Matrix4x4.Identity;
        Lamp(at, light, radius * 5);
    }

    /// <summary>A great uneven stone.</summary>
    public void Boulder(Vector3 at, Vector3 size, Func<Vector3, float> height)
    {
        Begin(Stone, Paint * coat);
        var rings = new Vector3[61][];
        for (var i = 0; i < rings.Length; i++)
        {
            // The 0.998 stops the end rings short of the poles, where they keep a radius of about
            // 0.003 instead of shrinking to a point.
            var (up, across) = MathF.SinCos((i / 60f - 0.5f) * MathF.PI * 0.998f);
            rings[i] = [.. Enumerable.Range(0, 96).Select(j => MathF.SinCos(j * MathF.Tau / 96) is var (sin, cos) ? new Vector3(cos * across, up, -sin * across) : default).Select(way => at + way * size * height(way))];
        }
        _mesh.Loft(rings, Plating);
    }

    /// <summary>A lamp to be seen from afar.</summary>
    public void Lamp(Vector3 at, Color color, float size)
    {
        Begin(Flares, color);
        _mesh.Billboard(at, size);
    }

    public Mesh Build()
    {
        var mesh = _mesh.Build(smoothAngle: 32);
        Openness.Measure(mesh, reach: 0.4f);
        return mesh;
    }

    /// <summary>A window that looks along Z, or against it when its width is below 0.</summary>
    private void Pane(Vector3 at, float width, float height)
    {
        var (x, y) = (new Vector3(width / 2, 0, 0), new Vector3(0, height / 2, 0));
        _mesh.Quad(at + x - y, at - x - y, at - x + y, at + x + y);
    }

    /// <summary>
    /// One in seven is bluish; the rest lie between Window and a near white. Neither takes the
    /// coat.
    /// </summary>
    private Color Lit() => Random.Next(7) == 0 ? new(0.6f, 0.88f, 1) : Color.Lerp(Window, new(1, 0.95f, 0.82f), Any());

    private void Begin(int part, Color color) => (_mesh.Part, _mesh.Color) = (part, color);
}
