/*
 * Models two giants, Furnace and Organ, as calls on the ShipHull that Build hands over. Both start
 * from Ball, which gives the stations of a sphere cut open ahead, then set their teeth or pipes
 * round the z axis and finish with a few Arms and an engine. Paint stays on the hull until it is
 * set again, so the order of the lines decides the colour of a part.
 */
namespace Space;

// What comes out of the dark and takes a whole fleet.
internal static partial class ShipYard
{
    private static readonly Color _rust = new(0.34f, 0.19f, 0.12f), _bone = new(0.5f, 0.44f, 0.38f), _verdigris = new(0.16f, 0.3f, 0.32f), _pipe = new(0.52f, 0.6f, 0.6f);

    /// <summary>A wandering foundry that eats ships: plates of rust round a fire, with jaws before it.</summary>
    private static void Furnace(ShipHull hull)
    {
        Color fire = new(1, 0.46f, 0.14f);
        (hull.Paint, hull.Belly) = (_rust, ShipHull.Dark);
        var ball = Ball(1.6f, to: 1.15f);
        hull.Body(ball);
        hull.Machines(ball, -1.3f, 0.8f, 46);
        hull.Machines(ball, -1.3f, 0.8f, 34, below: true);
        hull.Paint = ShipHull.Dark;
        Ring(hull, new(0, 0, 1.1f), 1.16f, 1.16f, 0.3f);
        hull.Paint = _bone;
        // Sixteen teeth lean inwards from radius 1.1 at the rim to 0.42 further ahead, so they
        // close in front of the embers.
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            hull.Wing(new(cos * 1.1f, sin * 1.1f, 1.2f), 0.26f, 0.14f, new(cos * 0.42f, sin * 0.42f, 1.85f), 0.04f, 0.02f);
            hull.Lamp(new(cos * 1.62f, sin * 1.62f, -0.1f), fire, 0.2f);
        }
        hull.Embers(new(0, 0, 1.17f), 1.08f, new(0.72f, 0.2f, 0.04f));
        // So far ahead and so small that the floor doesn't cut them when one looks from aside.
        hull.Lamp(new(0, 0, 1.75f), fire, 1.7f);
        hull.Lamp(new(0, 0, 1.6f), new(1, 0.8f, 0.5f), 0.9f);
        foreach (var turn in (float[])[0.5f, 1.35f, 2.5f, 3.75f, 5.1f]) Arm(hull, turn, _rust, fire);
        hull.Engine(new(0, 0, -1.9f), 0.5f, 0.5f, 4);
    }

    /// <summary>An organ of cold pipes, all of which sing at what comes near.</summary>
    private static void Organ(ShipHull hull)
    {
        Color cold = new(0.3f, 1, 0.88f);
        (hull.Paint, hull.Belly) = (_verdigris, ShipHull.Dark);
        var ball = Ball(1.35f, to: 1);
        hull.Body(ball);
        hull.Machines(ball, -1.1f, 0.6f, 30);
        for (var ring = 0; ring < 3; ring++)
        {
            // The rings hold 18, 12 and 6 pipes at radii 1.15, 0.75 and 0.35.
            var (count, away) = (18 - 6 * ring, 1.15f - 0.4f * ring);
            for (var i = 0; i < count; i++)
            {
                var (sin, cos) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / count);
                // The mouths lie between 1.7 and 2.4; a sine of the index makes them uneven, yet
                // alike at each build.
                var (x, y, mouth) = (cos * away, sin * away, 1.7f + 0.7f * MathF.Abs(MathF.Sin(i * 1.7f + ring)));
                hull.Paint = i % 3 == 0 ? _verdigris : _pipe;
                hull.Side(x, () => hull.Body(new(0.2f, 0.2f, 0.1f, 0.1f, y), new(mouth - 0.1f, 0.2f, 0.1f, 0.1f, y), new(mouth - 0.06f, 0.25f, 0.125f, 0.125f, y), new(mouth, 0.25f, 0.125f, 0.125f, y)));
                hull.Lamp(new(x, y, mouth + 0.02f), cold, 0.2f);
            }
        }
        hull.Lamp(new(0, 0, 1.9f), cold, 1.6f);
        foreach (var turn in (float[])[0.3f, 2.2f, 4.2f]) Arm(hull, turn, _verdigris, cold);
        hull.Engine(new(0, 0, -1.65f), 0.4f, 0.5f, 4);
    }

    /// <summary>A ball that is open ahead.</summary>
    private static Station[] Ball(float radius, float to)
    {
        const int cuts = 14;
        return [.. Enumerable.Range(0, cuts + 1).Select(i =>
        {
            // The factor 0.995 leaves a stern ring of about a tenth of the radius instead of a
            // point. The far end must not exceed the radius, or the root below is of a negative
            // number and gives NaN.
            var z = float.Lerp(-radius * 0.995f, to, i / (float)cuts);
            var away = MathF.Sqrt(radius * radius - z * z);
            return new Station(z, 2 * away, away, away);
        })];
    }

    /// <summary>An arm of many joints that reaches ahead.</summary>
    private static void Arm(ShipHull hull, float turn, Color paint, Color light)
    {
        var (sin, cos) = MathF.SinCos(turn);
        // The step outwards is 0.19 - 0.035 * i, negative from i = 6: the arm swells to about 1.97
        // from the axis, then bends in to 1.68 while z climbs from -0.3 to 1.6.
        var (away, z) = (1.35f, -0.3f);
        for (var i = 0; i < 11; i++)
        {
            var size = 0.42f - 0.033f * i;
            hull.Paint = i % 3 == 0 ? _bone : paint;
            hull.Block(new(cos * away, sin * away, z), new(size, size, 0.26f), 0.2f);
            if (i % 4 == 3) hull.Lamp(new(cos * away, sin * away, z + 0.1f), light, 0.3f);
            (away, z) = (away + 0.19f - 0.035f * i, z + 0.1f + 0.02f * i);
        }
    }
}
