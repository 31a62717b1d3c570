/*
 * Makes nine further classes out of six existing hulls. RefitOf pairs a class with a frame, a
 * table of swapped paints and a method that adds parts; Build draws the frame under that table and
 * then calls the method on the same hull. Before that call it turns IsTwin off, sets Paint to Pale
 * and Belly to null and empties Bands, and the methods here lean on that start. Their positions
 * are fitted to the frame's numbers, so a frame that changes shape can leave the added parts
 * floating or buried.
 */
namespace Space;

// Ships that were built on the hull of another class.
internal static partial class ShipYard
{
    private static readonly Color _cream = new(0.62f, 0.55f, 0.43f), _navy = new(0.12f, 0.18f, 0.3f), _glass = new(0.06f, 0.24f, 0.13f);

    /// <summary>The class whose hull a class shares; itself for most.</summary>
    public static ShipClass FrameOf(ShipClass kind) => RefitOf(kind)?.Frame ?? kind;

    /// <summary>
    /// Makes a new Refit and table at each call for a refitted class; null means that the class has
    /// a plan of its own. The keys are paints that the frame sets, and they match by value, so a
    /// colour typed out in the frame's plan stays as it is. Frame must be a class that Build draws
    /// itself: the lookup is one step deep, and a frame that was itself a refit would end in the
    /// default case as a Cruiser.
    /// </summary>
    private static Refit? RefitOf(ShipClass kind) => kind switch
    {
        ShipClass.Skiff => new(ShipClass.Scout, new() { [ShipHull.Pale] = new(0.36f, 0.4f, 0.36f), [_amber] = new(0.42f, 0.17f, 0.13f) }, Skiff),
        ShipClass.Mule => new(ShipClass.Freighter, new() { [ShipHull.Pale] = new(0.5f, 0.4f, 0.24f), [_amber] = new(0.4f, 0.17f, 0.08f), [_blue] = new(0.22f, 0.26f, 0.14f) }, Mule),
        ShipClass.Ferry => new(ShipClass.Courier, new() { [ShipHull.Pale] = _cream, [ShipHull.Grey] = _navy, [_amber] = _navy }, Ferry),
        ShipClass.Lamplighter => new(ShipClass.Explorer, new() { [ShipHull.Pale] = new(0.5f, 0.33f, 0.2f), [_silver] = new(0.3f, 0.27f, 0.27f), [_teal] = new(0.75f, 0.55f, 0.28f) }, Lamplighter),
        ShipClass.Hospital => new(ShipClass.Cruiser, new() { [ShipHull.Pale] = new(0.6f, 0.68f, 0.62f), [ShipHull.Grey] = new(0.14f, 0.36f, 0.24f), [_amber] = new(0.1f, 0.5f, 0.26f) }, Hospital),
        ShipClass.Privateer => new(ShipClass.Warship, new() { [_steel] = new(0.2f, 0.21f, 0.24f), [ShipHull.Pale] = new(0.15f, 0.16f, 0.19f), [_red] = new(0.62f, 0.58f, 0.48f) }, Privateer),
        ShipClass.Stormbird => new(ShipClass.Scout, new() { [ShipHull.Pale] = new(0.2f, 0.19f, 0.33f), [ShipHull.Grey] = new(0.16f, 0.15f, 0.22f), [_amber] = new(0.78f, 0.62f, 0.28f) }, Stormbird),
        ShipClass.Orchard => new(ShipClass.Explorer, new() { [ShipHull.Pale] = new(0.62f, 0.43f, 0.48f), [_silver] = new(0.14f, 0.16f, 0.26f), [ShipHull.Grey] = new(0.22f, 0.23f, 0.33f), [_teal] = new(0.78f, 0.62f, 0.36f) }, Orchard),
        ShipClass.Flagship => new(ShipClass.Cruiser, new() { [ShipHull.Pale] = new(0.34f, 0.15f, 0.15f), [ShipHull.Grey] = new(0.24f, 0.13f, 0.14f), [_amber] = new(0.76f, 0.57f, 0.3f) }, Flagship),
        _ => null,
    };

    /// <summary>A scout that carries freight: a drum below, and a high fin so that it still flies straight.</summary>
    private static void Skiff(ShipHull hull)
    {
        // The table is still in force here, so _amber stands for the dull red that RefitOf gives
        // the Skiff.
        hull.Paint = _amber;
        hull.Wing(new(0, 0.12f, -1), 0.8f, 0.08f, new(0, 0.86f, -1.5f), 0.4f, 0.03f);
        hull.Paint = ShipHull.Grey;
        hull.Bands.Add((-0.3f, -0.2f, _amber));
        hull.Body(new(-1, 0.3f, 0.14f, 0.14f, -0.36f), new(-0.9f, 0.46f, 0.22f, 0.22f, -0.36f), new(0.5f, 0.46f, 0.22f, 0.22f, -0.36f), new(0.66f, 0.26f, 0.12f, 0.12f, -0.36f));
        hull.Bands.Clear();
        hull.Antenna(new(0, 0.2f, 0), 0.5f);
    }

    /// <summary>A freighter with cranes of its own, for harbours that have none.</summary>
    private static void Mule(ShipHull hull)
    {
        // The masts stand at the two ends of the Freighter's row of containers, which runs from
        // about -1.61 to 1.57.
        foreach (var z in (float[])[-1.64f, 1.62f])
        {
            hull.Paint = ShipHull.Dark;
            hull.Block(new(0, 0.72f, z), new(0.14f, 0.9f, 0.12f));
            hull.Paint = _amber;
            // Sign turns each jib inwards over the cargo: the mast at -1.64 gets a jib centred on
            // -1.09, the mast at 1.62 one centred on 1.07.
            hull.Block(new(0, 1.2f, z - Math.Sign(z) * 0.55f), new(0.1f, 0.08f, 1.5f));
            hull.Block(new(0, 1.12f, z), new(0.24f, 0.2f, 0.24f), 0.3f);
        }
        hull.Lamp(new(0, 1.28f, 0.4f), new(1, 0.8f, 0.4f), 0.3f);
        hull.Lamp(new(0, 1.28f, -0.4f), new(1, 0.8f, 0.4f), 0.3f);
    }

    /// <summary>A mail boat with a deck for passengers, and a funnel that is there for the look of it.</summary>
    private static void Ferry(ShipHull hull)
    {
        Station[] deck = [new(-1.25f, 0.6f, 0.14f, 0.1f, 0.62f, 4), new(-1.15f, 0.84f, 0.24f, 0.14f, 0.62f, 5), new(0.5f, 0.84f, 0.24f, 0.14f, 0.62f, 5), new(0.72f, 0.6f, 0.08f, 0.1f, 0.6f, 4)];
        hull.Body(deck);
        hull.Paint = new(0.45f, 0.17f, 0.13f);
        hull.Bands.Add((-0.46f, -0.36f, ShipHull.Dark));
        // The funnel's foot is at 0.8, below the top of the deck at 0.86, so no gap shows between
        // them.
        hull.Block(new(0, 1, -0.6f), new(0.34f, 0.4f, 0.44f), 0.1f);
        hull.Paint = ShipHull.Dark;
        hull.Block(new(0, 1.21f, -0.6f), new(0.36f, 0.08f, 0.46f), 0.05f);
        hull.IsTwin = true;
        hull.Windows(deck, -1.05f, 0.45f, 0.06f, 0.1f, 0.07f, 0.06f);
        hull.Lamp(new(0.3f, 0.8f, 0.74f), ShipHull.Warm, 0.2f);
    }

    /// <summary>It carries the light that it hangs up: a lamp in a hoop before the bow.</summary>
    private static void Lamplighter(ShipHull hull)
    {
        hull.Paint = _teal;
        Ring(hull, new(0, 0, 2.35f), 0.72f, 0.72f, 0.12f);
        hull.Paint = ShipHull.Dark;
        // The struts end at 0.7, just inside the hoop's 0.72. All four ways are written out
        // because IsTwin is off.
        foreach (var way in (Vector3[])[Vector3.Up, -Vector3.Up, Vector3.Right, -Vector3.Right]) hull.Wing(way * 0.2f + new Vector3(0, 0, 2), 0.2f, 0.05f, way * 0.7f + new Vector3(0, 0, 2.35f), 0.1f, 0.04f);
        // The Explorer's dome ends at 2.75, so at 2.85 the lamp is clear of the glass.
        hull.Lamp(new(0, 0, 2.85f), new(1, 0.78f, 0.36f), 1.1f);
    }

    /// <summary>A garden under glass on the back of a cruiser.</summary>
    private static void Hospital(ShipHull hull)
    {
        Station[] garden = [new(0.1f, 0.3f, 0.1f, 0.1f, 0.2f, 2.2f), new(0.35f, 0.74f, 0.42f, 0.1f, 0.16f, 2.2f), new(1.25f, 0.7f, 0.38f, 0.1f, 0.12f, 2.2f), new(1.75f, 0.3f, 0.08f, 0.05f, 0.08f, 2.2f)];
        hull.Paint = _glass;
        // Bands colour the bodies that are drawn while they are listed, so the ribs go in before
        // the garden and are cleared before the wards.
        for (var z = 0.3f; z < 1.6f; z += 0.26f) hull.Bands.Add((z, z + 0.035f, ShipHull.Pale));
        hull.Body(garden);
        hull.Bands.Clear();
        hull.IsTwin = true;
        hull.Windows(garden, 0.36f, 1.5f, 0.12f, 0.13f, 0.05f, 0.05f);
        hull.Windows(garden, 0.42f, 1.4f, 0.19f, 0.13f, 0.04f, 0.04f);
        // Wards on both sides.
        hull.Paint = ShipHull.Pale;
        Station[] ward = [new(-0.6f, 0.2f, 0.1f, 0.1f), new(-0.4f, 0.34f, 0.17f, 0.17f), new(0.8f, 0.34f, 0.17f, 0.17f), new(1.05f, 0.1f, 0.05f, 0.05f)];
        hull.Bands.AddRange([(0.1f, 0.3f, _amber)]);
        // The Cruiser reaches about 0.43 to each side here, so a ward of half-width 0.17 round
        // 0.62 lies close against it. The windows below need the same shift as the ward.
        hull.Side(0.62f, () => hull.Body(ward));
        hull.Side(0.62f, () => hull.Windows(ward, -0.35f, 0.75f, 0.04f, 0.08f));
    }

    /// <summary>A warship that has changed hands: more guns, and a keel to carry them.</summary>
    private static void Privateer(ShipHull hull)
    {
        hull.Paint = _red;
        hull.Wing(new(0, -0.2f, -0.9f), 1.5f, 0.14f, new(0, -0.95f, -1.5f), 0.6f, 0.04f);
        hull.Wing(new(0, 0.5f, -1.2f), 0.6f, 0.1f, new(0, 1.1f, -1.75f), 0.3f, 0.03f);
        // Switched on only after the keel and the fin, which lie on the middle line and need no
        // second copy.
        hull.IsTwin = true;
        hull.Paint = ShipHull.Pale;
        hull.Side(1.12f, () => hull.Body(new(-1, 0.1f, 0.06f, 0.06f), new(-0.8f, 0.3f, 0.15f, 0.15f, 0, 3), new(0.1f, 0.26f, 0.13f, 0.13f, 0, 3), new(0.2f, 0.1f, 0.05f, 0.05f), new(1.3f, 0.08f, 0.04f, 0.04f), new(1.34f, 0.02f, 0.01f, 0.01f)));
        // The stub joins the gun to the ship: it starts inside the Warship's prong, which reaches
        // 0.88, and ends at the gun's middle, 1.12.
        hull.Wing(new(0.8f, 0, -0.5f), 0.6f, 0.1f, new(1.12f, 0, -0.5f), 0.5f, 0.08f);
    }

    /// <summary>A scout grown up: long wings that reach ahead, and engines at their ends.</summary>
    private static void Stormbird(ShipHull hull)
    {
        hull.IsTwin = true;
        hull.Wing(new(0.24f, 0.08f, -0.2f), 1.3f, 0.13f, new(1.2f, 0.42f, 0.35f), 0.7f, 0.06f);
        // Starts with the point, length and thickness that the inner wing ends with, so the two
        // meet without a step; change both together.
        hull.Wing(new(1.2f, 0.42f, 0.35f), 0.7f, 0.06f, new(2.05f, 0.5f, 1.3f), 0.2f, 0.02f);
        hull.Paint = _amber;
        hull.Wing(new(2, 0.495f, 1.25f), 0.26f, 0.035f, new(2.2f, 0.52f, 1.6f), 0.1f, 0.015f);
        hull.Paint = ShipHull.Grey;
        hull.Bands.Add((0, 0.1f, _amber));
        hull.Side(1.2f, () => hull.Body(new(-0.5f, 0.24f, 0.12f, 0.12f, 0.42f), new(-0.2f, 0.34f, 0.17f, 0.17f, 0.42f), new(0.5f, 0.24f, 0.12f, 0.12f, 0.42f), new(0.95f, 0.03f, 0.01f, 0.01f, 0.42f)));
        hull.Engine(new(1.2f, 0.42f, -0.66f), 0.13f, 0.3f);
        hull.Lamp(new(2.2f, 0.52f, 1.7f), new(1, 0.85f, 0.4f), 0.2f);
    }

    /// <summary>A second crown of petals opens at the bow, with a light in each.</summary>
    private static void Orchard(ShipHull hull)
    {
        for (var i = 0; i < 5; i++)
        {
            // The first petal stands straight up and the others follow at 72 degrees. All five are
            // placed by the loop, so IsTwin has to be off.
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 + i * MathF.Tau / 5);
            Vector3 Out(float away, float z) => new(cos * away, sin * away, z);
            hull.Paint = ShipHull.Pale;
            hull.Wing(Out(0.2f, 1.7f), 0.5f, 0.08f, Out(0.78f, 2.15f), 0.85f, 0.05f);
            hull.Wing(Out(0.78f, 2.15f), 0.85f, 0.05f, Out(1.08f, 2.55f), 0.24f, 0.015f);
            hull.Lamp(Out(1.1f, 2.62f), new(1, 0.72f, 0.5f), 0.22f);
        }
        hull.Lamp(new(0, 0, 2.8f), new(1, 0.8f, 0.6f), 0.7f);
    }

    /// <summary>A ring of dwellings round the waist of a cruiser.</summary>
    private static void Flagship(ShipHull hull)
    {
        Vector3 waist = new(0, 0, 0.1f);
        Ring(hull, waist, 1.75f, 1.35f, 0.5f);
        hull.Paint = _amber;
        // The ring is 0.5 broad and so ends 0.25 from the waist; a trim of 0.06 centred on 0.28
        // covers 0.25 to 0.31 and sits against that edge.
        Ring(hull, waist + new Vector3(0, 0, 0.28f), 1.78f, 1.38f, 0.06f);
        Ring(hull, waist - new Vector3(0, 0, 0.28f), 1.78f, 1.38f, 0.06f);
        hull.Paint = ShipHull.Grey;
        hull.Wing(new(0, 0.2f, 0.1f), 0.4f, 0.12f, new(0, 1.34f, 0.1f), 0.3f, 0.08f);
        hull.Wing(new(0, -0.2f, 0.1f), 0.4f, 0.12f, new(0, -1.34f, 0.1f), 0.3f, 0.08f);
        for (var i = 0; i < 24; i++)
        {
            // The half step puts the lamps at 7.5 degrees, 22.5 and so on, so that none falls in
            // line with the four spokes.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 24);
            hull.Lamp(new(cos * 1.82f, sin * 1.42f, 0.1f), ShipHull.Warm, 0.14f);
        }
        hull.IsTwin = true;
        hull.Wing(new(0.3f, 0, 0.1f), 0.5f, 0.12f, new(1.74f, 0, 0.1f), 0.36f, 0.1f);
    }

    /// <summary>A band around the length of the ship.</summary>
    private static void Ring(ShipHull hull, Vector3 middle, float width, float height, float breadth)
    {
        const int pieces = 28;
        // The last piece ends at At(28), a full turn, which falls on At(0) and closes the ring.
        // Width and height are radii: 1.75 gives a ring 3.5 across. It goes round both sides
        // itself, in the paint that is set, so call it with IsTwin off.
        for (var i = 0; i < pieces; i++)
            hull.Wing(At(i), breadth, 0.09f, At(i + 1), breadth, 0.09f);

        Vector3 At(int piece)
        {
            var (sin, cos) = MathF.SinCos(piece * MathF.Tau / pieces);
            return middle + new Vector3(cos * width, sin * height, 0);
        }
    }

    /// <param name="Frame">Whose hull it is.</param>
    /// <param name="Livery">The paints that it has in place of others.</param>
    /// <param name="Build">What has been built on.</param>
    private sealed record Refit(ShipClass Frame, Dictionary<Color, Color> Livery, Action<ShipHull> Build);
}
