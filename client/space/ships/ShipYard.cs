/*
 * Turns a class of ship into a mesh. Get keeps one task for each class and starts Build on the
 * thread pool at the first request; Build makes a ShipHull, lets one plan draw on it, lets a refit
 * add its parts and then asks the hull for the mesh. In the plans z runs from the stern to the
 * bow, y up and x to the side. Paint, Belly, Bands and IsTwin stay as they are until changed, so
 * the lines of a plan can't be reordered freely.
 */
namespace Space;

/// <summary>The plans of all classes of ship. Each is built once, beside the game's own thread, when the first ship of its class appears.</summary>
internal static partial class ShipYard
{
    /// <summary>
    /// Holds tasks and not meshes, so a call that comes during a build gets the same task. Nothing
    /// is taken out, so a build that threw leaves its failed task for later callers too. There is
    /// no lock: Get has to be called from one thread at a time.
    /// </summary>
    private static readonly Dictionary<ShipClass, Task<Mesh>> _built = [];

    /// <summary>
    /// These are also keys in the tables of RefitOf. A plan that should change colour with a refit
    /// has to paint with these fields, and two fields with equal values would become one key.
    /// </summary>
    private static readonly Color _amber = new(0.8f, 0.45f, 0.12f), _red = new(0.47f, 0.22f, 0.18f), _teal = new(0.1f, 0.45f, 0.44f),
        _blue = new(0.18f, 0.3f, 0.4f), _steel = new(0.4f, 0.44f, 0.5f), _silver = new(0.55f, 0.57f, 0.6f);

    /// <summary>
    /// Only Build runs on the pool; the dictionary is read and written by the caller. Each build
    /// draws on a hull of its own and only reads the static paints, so several classes can be built
    /// at once.
    /// </summary>
    public static Task<Mesh> Get(ShipClass kind) => _built.TryGetValue(kind, out var mesh) ? mesh : _built[kind] = Task.Run(() => Build(kind));

    private static Mesh Build(ShipClass kind)
    {
        // The number comes from the class that was asked for and not from its frame, so a Skiff
        // passes another one than a Scout.
        var hull = new ShipHull((int)kind + 1);
        var refit = RefitOf(kind);
        // Set before the frame is drawn and left in place afterwards, so the frame and the added
        // parts go by the same table.
        if (refit is not null) hull.Livery = refit.Livery;
        // A refit draws its frame here. Cruiser has no case of its own and comes through the
        // default, and so does a class with neither a case nor a refit: forget the case for a new
        // class and it appears as a Cruiser, without an error.
        switch (refit?.Frame ?? kind)
        {
            case ShipClass.Scout: Scout(hull); break;
            case ShipClass.Freighter: Freighter(hull); break;
            case ShipClass.Warship: Warship(hull); break;
            case ShipClass.Courier: Courier(hull); break;
            case ShipClass.Explorer: Explorer(hull); break;
            case ShipClass.Shuttle: Shuttle(hull); break;
            case ShipClass.Furnace: Furnace(hull); break;
            case ShipClass.Organ: Organ(hull); break;
            default: Cruiser(hull); break;
        }
        // Frames end in different states: Scout and Warship leave IsTwin on and Bands filled,
        // Cruiser leaves only Bands. The reset gives every refit the same start, or its first
        // pieces would be doubled or striped by what the frame left behind.
        if (refit is not null)
        {
            (hull.IsTwin, hull.Paint, hull.Belly) = (false, ShipHull.Pale, null);
            hull.Bands.Clear();
            refit.Build(hull);
        }
        return hull.Build();
    }

    /// <summary>A needle between swept wings.</summary>
    private static void Scout(ShipHull hull)
    {
        // A station is a cross-section: z, the whole width, the reach above and below, and then,
        // where given, the height of its middle. They are listed from stern to bow. The last one
        // here is 0.02 wide at a height of -0.08, so the nose runs out almost to a point and
        // droops a little.
        Station[] body =
        [
            new(-1.5f, 0.42f, 0.16f, 0.14f), new(-1.1f, 0.62f, 0.22f, 0.17f), new(-0.2f, 0.6f, 0.24f, 0.17f, 0, 2.4f),
            new(0.7f, 0.4f, 0.17f, 0.13f, -0.02f, 2.2f), new(1.6f, 0.2f, 0.08f, 0.07f, -0.05f), new(2.3f, 0.02f, 0.01f, 0.01f, -0.08f),
        ];
        hull.Belly = ShipHull.Grey;
        // A band is a stretch of z with its paint. The second one runs to 2.4, past the nose at
        // 2.3, so the whole tip is covered.
        hull.Bands.AddRange([(-0.95f, -0.8f, _amber), (1.75f, 2.4f, _amber)]);
        hull.Body(body);
        (hull.Paint, hull.Belly) = (ShipHull.Dark, null);
        // The canopy. Belly was set to null first, so that the grey underside of the hull isn't
        // carried over to it.
        hull.Body(new(0.1f, 0.05f, 0.02f, 0.1f, 0.18f), new(0.4f, 0.26f, 0.11f, 0.1f, 0.16f), new(0.8f, 0.22f, 0.07f, 0.1f, 0.12f), new(1.25f, 0.04f, 0.01f, 0.05f, 0.06f));
        // From here on a piece is given once, with x above zero, and the hull makes its
        // counterpart on the other side.
        hull.IsTwin = true;
        hull.Paint = ShipHull.Pale;
        hull.Wing(new(0.2f, 0, -0.55f), 1.35f, 0.12f, new(1.5f, -0.12f, -1.25f), 0.42f, 0.03f);
        hull.Wing(new(0.12f, 0.02f, 1.05f), 0.42f, 0.05f, new(0.62f, 0.05f, 0.8f), 0.16f, 0.015f);
        hull.Paint = _amber;
        // The fin starts at the wing's end point and is slightly longer and thicker there, 0.44
        // and 0.045 against 0.42 and 0.03, so it covers the tip.
        hull.Wing(new(1.5f, -0.12f, -1.25f), 0.44f, 0.045f, new(1.64f, 0.16f, -1.42f), 0.26f, 0.02f);
        hull.Paint = ShipHull.Grey;
        hull.Body(new(-1.55f, 0.2f, 0.1f, 0.1f, 0.02f), new(-1.2f, 0.27f, 0.14f, 0.13f, 0.02f), new(-0.4f, 0.2f, 0.1f, 0.09f, 0.02f), new(0, 0.03f, 0.02f, 0.02f, 0.02f));
        hull.Engine(new(0.33f, 0, -1.7f), 0.13f, 0.35f);
        hull.Windows(body, 0.45f, 1.2f, 0.06f, 0.06f);
        hull.Lamp(new(1.65f, 0.17f, -1.4f), new(0.4f, 1, 0.8f), 0.14f);
    }

    /// <summary>A long blade with a deck tower, a high fin and engines on short arms.</summary>
    private static void Cruiser(ShipHull hull)
    {
        Station[] body =
        [
            new(-2.5f, 0.5f, 0.2f, 0.2f, 0.02f, 2.6f), new(-2.1f, 0.86f, 0.32f, 0.26f, 0.02f, 3), new(-1.1f, 0.98f, 0.36f, 0.27f, 0, 3),
            new(0.1f, 0.86f, 0.31f, 0.25f, 0, 2.8f), new(1.2f, 0.76f, 0.23f, 0.2f, -0.03f, 2.6f), new(2.1f, 0.6f, 0.12f, 0.13f, -0.07f, 2.6f),
            new(2.75f, 0.4f, 0.045f, 0.05f, -0.1f, 3),
        ];
        hull.Belly = ShipHull.Grey;
        hull.Bands.AddRange([(-2.12f, -1.95f, _amber), (1.62f, 1.72f, _amber), (1.78f, 1.82f, _amber), (2.3f, 2.8f, ShipHull.Grey)]);
        hull.Body(body);
        // A dark seam where the halves of the hull meet.
        (hull.Paint, hull.Belly) = (ShipHull.Dark, null);
        // It shows because it is wider than the hull but very flat: 1.02 against 0.98 at z = -1.1,
        // and 0.615 against 0.6 at 2.1. Whoever widens the hull has to widen the seam as well, or
        // it sinks in.
        hull.Body(new(-2.3f, 0.76f, 0.03f, 0.05f, 0, 5), new(-1.1f, 1.02f, 0.035f, 0.05f, -0.015f, 5), new(0.1f, 0.9f, 0.035f, 0.05f, -0.02f, 5), new(1.2f, 0.79f, 0.03f, 0.04f, -0.045f, 5), new(2.1f, 0.615f, 0.02f, 0.03f, -0.08f, 5), new(2.6f, 0.4f, 0.01f, 0.01f, -0.095f, 5));
        // A keel of darker machines below, a spine above.
        hull.Paint = ShipHull.Grey;
        hull.Body(new(-2.3f, 0.1f, 0.1f, 0.05f, -0.2f), new(-1.8f, 0.44f, 0.1f, 0.2f, -0.22f, 4), new(0.2f, 0.4f, 0.1f, 0.2f, -0.2f, 4), new(1.1f, 0.08f, 0.1f, 0.05f, -0.17f));
        hull.Body(new(-2.35f, 0.2f, 0.12f, 0.1f, 0.28f, 3), new(-1.5f, 0.36f, 0.17f, 0.1f, 0.32f, 3.5f), new(-0.1f, 0.34f, 0.15f, 0.1f, 0.28f, 3), new(0.95f, 0.04f, 0.02f, 0.1f, 0.2f));
        // Kept in a variable, like body, because the windows further down need the stations that
        // Body drew; when the shape changes, they follow.
        Station[] tower = [new(-1.15f, 0.2f, 0.04f, 0.2f, 0.52f, 3), new(-0.85f, 0.32f, 0.14f, 0.2f, 0.52f, 3.5f), new(-0.35f, 0.28f, 0.1f, 0.2f, 0.5f, 3), new(0.1f, 0.05f, 0.01f, 0.15f, 0.42f)];
        hull.Paint = ShipHull.Pale;
        hull.Body(tower);
        hull.Wing(new(0, 0.42f, -1.75f), 0.95f, 0.1f, new(0, 1.22f, -2.35f), 0.42f, 0.03f);
        hull.Machines(body, -2, 0.4f, 22);
        hull.Paint = ShipHull.Dark;
        // Six ribs from z = -0.9 back to -1.55. They are 0.5 to 0.45 wide where the spine is at
        // most 0.36, so they stick out on both sides of it.
        for (var i = 0; i < 6; i++) hull.Block(new(0, 0.4f, -0.9f - i * 0.13f), new(0.5f - i * 0.01f, 0.05f, 0.07f));
        hull.Paint = ShipHull.Pale;
        hull.Machines(body, -1.8f, 0.6f, 12, below: true);
        hull.Antenna(new(0, 0.6f, -0.95f), 0.42f);

        hull.IsTwin = true;
        hull.Wing(new(0.3f, 0.02f, -1.3f), 1.5f, 0.16f, new(1.12f, -0.16f, -1.75f), 0.9f, 0.08f);
        Station[] pod = [new(-2.6f, 0.3f, 0.15f, 0.15f, -0.17f), new(-2.2f, 0.4f, 0.2f, 0.19f, -0.17f, 2.4f), new(-1.2f, 0.36f, 0.17f, 0.17f, -0.17f, 2.4f), new(-0.55f, 0.1f, 0.03f, 0.03f, -0.19f)];
        // A station has a height but no x, so Side moves what is drawn inside it out to 1.2.
        // Engine takes a whole position instead and repeats the 1.2 and -0.17 of the pod; move
        // them together.
        hull.Side(1.2f, () => hull.Body(pod));
        hull.Engine(new(1.2f, -0.17f, -2.78f), 0.16f, 0.34f);
        hull.Engine(new(0.2f, 0.03f, -2.66f), 0.14f, 0.3f, 4);
        // A blade at the bow.
        hull.Paint = ShipHull.Grey;
        hull.Wing(new(0.2f, -0.05f, 1.5f), 0.9f, 0.07f, new(0.62f, -0.1f, 1.12f), 0.36f, 0.02f);

        hull.Windows(body, -1.9f, 0.2f, 0.045f);
        hull.Windows(body, -1.2f, 1.5f, 0.085f);
        hull.Windows(body, 0.5f, 2.1f, 0.03f, 0.06f, 0.03f, 0.016f);
        hull.Windows(tower, -0.95f, -0.25f, 0.07f, 0.045f, 0.025f, 0.016f);
        hull.Lamp(new(1.42f, -0.17f, -1.9f), new(0.4f, 1, 0.8f), 0.13f);
        // Off again for the last lamp, which sits alone on the middle line behind the tip of the
        // fin.
        hull.IsTwin = false;
        hull.Lamp(new(0, 1.25f, -2.5f), new(1, 0.4f, 0.35f), 0.16f);
    }

    /// <summary>A cabin, a row of containers on a spine, and far too much engine.</summary>
    private static void Freighter(ShipHull hull)
    {
        Station[] cabin = [new(1.75f, 0.5f, 0.3f, 0.3f, 0.05f, 4), new(2, 0.74f, 0.36f, 0.36f, 0.05f, 4), new(2.5f, 0.66f, 0.3f, 0.34f, 0.03f, 3), new(3, 0.3f, 0.08f, 0.2f, -0.08f, 2.4f)];
        // Drawn in the paint that a new hull starts with, since none has been set yet.
        hull.Body(cabin);
        hull.Paint = ShipHull.Dark;
        // Both ends are buried, the stern end in the engine block, which reaches to -1.7, and the
        // other in the cabin, which begins at 1.75.
        Station[] spine = [new(-2.2f, 0.3f, 0.15f, 0.15f, 0, 4), new(1.9f, 0.3f, 0.15f, 0.15f, 0, 4)];
        hull.Body(spine);
        Station[] block = [new(-2.9f, 0.9f, 0.35f, 0.35f, 0, 4), new(-2.6f, 1.24f, 0.46f, 0.42f, 0, 5), new(-1.95f, 1.2f, 0.44f, 0.4f, 0, 5), new(-1.7f, 0.8f, 0.26f, 0.26f, 0, 4)];
        hull.Paint = ShipHull.Pale;
        hull.Body(block);
        hull.Machines(block, -2.6f, -1.9f, 10);
        hull.IsTwin = true;
        Color[] loads = [_amber, ShipHull.Pale, _blue, ShipHull.Grey];
        // Four places 0.82 apart with containers 0.72 long leave gaps of 0.1. The row runs from
        // -1.61 to 1.57 and just fits between the engine block and the cabin; the Mule's cranes
        // are set to these ends.
        for (var i = 0; i < 4; i++)
        {
            var z = -1.25f + i * 0.82f;
            hull.Paint = loads[i];
            hull.Block(new(0.44f, 0.27f, z), new(0.54f, 0.46f, 0.72f), 0.03f);
            // Two further on in the list, so the lower container never has the paint of the upper
            // one: amber stands over blue, and in the last place Grey over Pale.
            hull.Paint = loads[(i + 2) % 4];
            hull.Block(new(0.44f, -0.27f, z), new(0.54f, 0.46f, 0.72f), 0.03f);
        }
        hull.Engine(new(0.3f, 0.02f, -3.15f), 0.23f, 0.42f, 4);
        hull.Engine(new(0.68f, 0.02f, -2.9f), 0.12f, 0.3f, 4);
        hull.Windows(cabin, 2, 2.75f, 0.1f, 0.05f);
        hull.Windows(cabin, 2, 2.6f, 0.03f, 0.05f);
        hull.Lamp(new(0.75f, 0.5f, -1.6f), new(1, 0.7f, 0.3f), 0.14f);
        hull.IsTwin = false;
        hull.Antenna(new(0, 0.38f, 2.1f), 0.45f);
    }

    /// <summary>Two armoured prongs around a long gun.</summary>
    private static void Warship(ShipHull hull)
    {
        Station[] body = [new(-2.4f, 0.9f, 0.25f, 0.22f, 0, 3), new(-1.9f, 1.3f, 0.36f, 0.3f, 0, 3), new(-0.8f, 1.24f, 0.34f, 0.28f, 0, 2.6f), new(0.3f, 0.8f, 0.22f, 0.2f, 0, 2.4f), new(1, 0.3f, 0.1f, 0.1f)];
        hull.Paint = _steel;
        hull.Belly = ShipHull.Dark;
        hull.Body(body);
        hull.Paint = ShipHull.Dark;
        // The gun starts at 0.2, well inside the body, which ends at z = 1, so it seems to grow
        // out of it. It lies on the middle line and is drawn before IsTwin is set.
        hull.Body(new(0.2f, 0.2f, 0.1f, 0.1f, 0, 3), new(2.2f, 0.16f, 0.08f, 0.08f, 0, 3), new(2.25f, 0.1f, 0.05f, 0.05f));
        hull.Paint = ShipHull.Pale;
        Station[] tower = [new(-1.7f, 0.3f, 0.1f, 0.1f, 0.34f, 3), new(-1.3f, 0.46f, 0.26f, 0.1f, 0.34f, 3), new(-0.7f, 0.36f, 0.16f, 0.1f, 0.3f, 3), new(-0.1f, 0.06f, 0.02f, 0.1f, 0.22f)];
        hull.Body(tower);
        hull.Machines(body, -2, 0, 14);
        hull.IsTwin = true;
        Station[] prong = [new(-1.6f, 0.2f, 0.12f, 0.1f, 0, 2.4f), new(-0.8f, 0.44f, 0.24f, 0.18f, 0, 2.6f), new(0.8f, 0.4f, 0.2f, 0.16f, -0.02f, 2.4f), new(2, 0.26f, 0.11f, 0.1f, -0.06f), new(2.75f, 0.02f, 0.01f, 0.01f, -0.1f)];
        // Added only after the body, the gun and the tower, so that just the prongs are striped.
        hull.Bands.AddRange([(0.95f, 1.1f, _red), (1.18f, 1.24f, _red)]);
        hull.Side(0.66f, () => hull.Body(prong));
        hull.Side(0.66f, () => hull.Windows(prong, -0.5f, 1.3f, 0.06f, 0.075f));
        hull.Paint = _red;
        // This fin and the next are rooted at x = 0.7, inside the prong round 0.66; if the prong
        // moves, they have to move along.
        hull.Wing(new(0.7f, 0.1f, -1.2f), 1.1f, 0.12f, new(1.35f, 0.62f, -2), 0.42f, 0.03f);
        hull.Wing(new(0.7f, -0.1f, -1.3f), 0.9f, 0.1f, new(1.2f, -0.5f, -2), 0.36f, 0.03f);
        hull.Engine(new(0.22f, 0.02f, -2.62f), 0.17f, 0.34f, 5);
        hull.Engine(new(0.54f, 0.02f, -2.5f), 0.12f, 0.3f, 5);
        hull.Windows(tower, -1.4f, -0.5f, 0.07f, 0.05f);
        hull.Lamp(new(1.38f, 0.64f, -2.15f), new(1, 0.4f, 0.35f), 0.14f);
    }

    /// <summary>A blunt mail boat: a barrel of letters between two engines that are too large for it.</summary>
    private static void Courier(ShipHull hull)
    {
        Station[] body =
        [
            new(-1.6f, 0.5f, 0.26f, 0.24f, 0, 2.6f), new(-1.2f, 0.92f, 0.46f, 0.4f, 0, 2.8f), new(0.2f, 0.98f, 0.5f, 0.42f, 0, 2.8f),
            new(1, 0.84f, 0.4f, 0.38f, -0.02f, 2.6f), new(1.55f, 0.5f, 0.2f, 0.24f, -0.08f, 2.4f), new(1.75f, 0.1f, 0.03f, 0.05f, -0.12f),
        ];
        hull.Belly = ShipHull.Grey;
        hull.Bands.AddRange([(-0.95f, -0.55f, _amber), (-0.45f, -0.38f, _amber), (0.62f, 0.7f, _amber)]);
        hull.Body(body);
        // The hatch below runs from -1.1 to 0.35, across two of these stripes, and would be
        // striped as well if they stayed.
        hull.Bands.Clear();
        // The pane of the cabin, and the loading hatch on the back.
        (hull.Paint, hull.Belly) = (new(0.05f, 0.07f, 0.1f), null);
        hull.Body(new(0.72f, 0.4f, 0.03f, 0.1f, 0.42f, 3), new(1, 0.66f, 0.1f, 0.14f, 0.34f, 3.2f), new(1.36f, 0.46f, 0.05f, 0.12f, 0.18f, 3), new(1.52f, 0.2f, 0.01f, 0.05f, 0.1f));
        hull.Paint = ShipHull.Grey;
        hull.Body(new(-1.1f, 0.4f, 0.08f, 0.1f, 0.46f, 4), new(-0.9f, 0.52f, 0.13f, 0.1f, 0.48f, 4), new(0.1f, 0.5f, 0.12f, 0.1f, 0.5f, 4), new(0.35f, 0.3f, 0.03f, 0.1f, 0.48f, 4));
        hull.Machines(body, -1.2f, 0.4f, 9, below: true);
        hull.Paint = ShipHull.Pale;
        hull.Wing(new(0, 0.42f, -1.15f), 0.7f, 0.09f, new(0, 0.98f, -1.6f), 0.36f, 0.03f);
        hull.Antenna(new(0.12f, 0.58f, 0.3f), 0.34f);

        hull.IsTwin = true;
        // Ends at x = 0.94, inside the pod, which reaches from 0.75 to 1.41, so the wing visibly
        // carries it.
        hull.Wing(new(0.36f, 0.08f, -0.5f), 0.8f, 0.17f, new(0.94f, 0.02f, -0.6f), 0.66f, 0.13f);
        Station[] pod = [new(-1.7f, 0.5f, 0.25f, 0.25f, 0, 2.2f), new(-1.3f, 0.66f, 0.33f, 0.33f, 0, 2.2f), new(-0.2f, 0.62f, 0.31f, 0.31f, 0, 2.2f), new(0.3f, 0.46f, 0.22f, 0.22f), new(0.62f, 0.06f, 0.03f, 0.03f)];
        hull.Bands.AddRange([(-0.1f, 0.12f, _amber)]);
        hull.Side(1.08f, () => hull.Body(pod));
        hull.Bands.Clear();
        hull.Engine(new(1.08f, 0, -1.95f), 0.24f, 0.4f, 4.5f);
        hull.Windows(body, -0.3f, 0.6f, 0.05f, 0.13f, 0.06f, 0.04f);
        hull.Lamp(new(1.42f, 0, 0), new(0.4f, 1, 0.8f), 0.16f);
        // The tail lamp and the third engine stand alone on the middle line, so they wait until
        // IsTwin is off.
        hull.IsTwin = false;
        hull.Lamp(new(0, 1, -1.72f), new(1, 0.4f, 0.35f), 0.16f);
        hull.Paint = ShipHull.Dark;
        // A collar for that engine: it begins behind the body's end at -1.6 and runs into it as
        // far as -1.56, which leaves no gap.
        hull.Body(new(-1.74f, 0.4f, 0.2f, 0.18f), new(-1.56f, 0.56f, 0.28f, 0.26f));
        hull.Engine(new(0, 0, -1.92f), 0.15f, 0.26f, 4);
    }

    /// <summary>A round-shouldered cabin under a high wing that carries two ducted engines; it stands on three legs.</summary>
    private static void Shuttle(ShipHull hull)
    {
        Station[] body =
        [
            new(-1.75f, 0.62f, 0.26f, 0.2f, 0.12f, 3), new(-1.35f, 1.12f, 0.46f, 0.38f, 0.06f, 3.4f), new(-0.4f, 1.3f, 0.56f, 0.46f, 0, 3.4f),
            new(0.5f, 1.26f, 0.54f, 0.45f, 0, 3.2f), new(1.2f, 1.06f, 0.37f, 0.39f, -0.04f, 2.8f), new(1.7f, 0.78f, 0.2f, 0.28f, -0.12f, 2.6f), new(1.95f, 0.54f, 0.11f, 0.19f, -0.17f, 2.4f), new(2.06f, 0.3f, 0.045f, 0.09f, -0.19f), new(2.1f, 0.03f, 0.005f, 0.01f, -0.2f),
        ];
        // The only plan that sets Plating, and it does so before anything is drawn; the others
        // keep the value that the hull starts with.
        hull.Plating = 0.42f;
        hull.Belly = ShipHull.Grey;
        hull.Bands.AddRange([(-1.2f, -1.06f, _amber), (-1, -0.96f, _amber), (1.5f, 1.58f, _amber), (1.64f, 1.84f, _amber)]);
        hull.Body(body);
        hull.Bands.Clear();
        (hull.Paint, hull.Belly) = (new(0.05f, 0.07f, 0.1f), null);
        // A second body that comes through the roof: at z = 0.62 it reaches up to 0.58, where the
        // cabin ends at about 0.5.
        Station[] glass = [new(0.3f, 0.5f, 0.02f, 0.2f, 0.52f, 3), new(0.62f, 0.94f, 0.13f, 0.24f, 0.45f, 3.4f), new(1.05f, 0.9f, 0.13f, 0.24f, 0.32f, 3.2f), new(1.42f, 0.7f, 0.08f, 0.2f, 0.17f, 3), new(1.62f, 0.4f, 0.02f, 0.1f, 0.07f, 2.6f)];
        hull.Body(glass);
        // A dark sill round the cabin.
        hull.Body(new(-1.5f, 0.9f, 0.03f, 0.05f, -0.08f, 5), new(-0.4f, 1.35f, 0.035f, 0.05f, -0.1f, 5), new(0.5f, 1.31f, 0.035f, 0.05f, -0.1f, 5), new(1.2f, 1.07f, 0.03f, 0.04f, -0.12f, 5), new(1.75f, 0.7f, 0.02f, 0.02f, -0.17f, 5));
        hull.Paint = ShipHull.Grey;
        hull.Body(new(-1.7f, 0.3f, 0.1f, 0.1f, 0.42f, 3), new(-1.2f, 0.56f, 0.16f, 0.1f, 0.46f, 3.4f), new(-0.2f, 0.5f, 0.12f, 0.1f, 0.52f, 3), new(0.4f, 0.2f, 0.02f, 0.1f, 0.5f));
        hull.Machines(body, -1.3f, -0.1f, 12);
        hull.Antenna(new(0.16f, 0.6f, -0.3f), 0.42f);
        // The single front leg, on the middle line; the rear leg further down is given once and
        // doubled by IsTwin, which makes three.
        hull.Block(new(0, -0.52f, 1.05f), new(0.16f, 0.36f, 0.16f));
        hull.Paint = ShipHull.Dark;
        // This foot and the rear ones share the height -0.75 and the thickness 0.09, so all three
        // end at the same level. Change one and the ship stands crooked.
        hull.Block(new(0, -0.75f, 1.08f), new(0.34f, 0.09f, 0.46f), 0.2f);

        hull.IsTwin = true;
        hull.Paint = ShipHull.Pale;
        hull.Wing(new(0.4f, 0.42f, -0.5f), 1.5f, 0.2f, new(1.42f, 0.34f, -0.62f), 0.9f, 0.12f);
        hull.Wing(new(0.34f, 0.42f, -1.35f), 0.75f, 0.1f, new(0.78f, 1.16f, -1.85f), 0.36f, 0.03f);
        hull.Paint = _amber;
        hull.Wing(new(0.78f, 1.16f, -1.85f), 0.38f, 0.045f, new(0.86f, 1.3f, -1.94f), 0.28f, 0.03f);
        Station[] pod = [new(-1.5f, 0.5f, 0.25f, 0.25f, 0.3f), new(-1.1f, 0.66f, 0.33f, 0.33f, 0.3f), new(-0.3f, 0.68f, 0.34f, 0.34f, 0.3f), new(0.02f, 0.6f, 0.3f, 0.3f, 0.3f)];
        hull.Paint = ShipHull.Pale;
        hull.Bands.AddRange([(-0.12f, 0.1f, _amber)]);
        hull.Side(1.68f, () => hull.Body(pod));
        // The dark face of the duct, from -0.1 to 0.05, lies within this stripe and would come out
        // amber if it were still listed.
        hull.Bands.Clear();
        hull.Paint = ShipHull.Dark;
        // The duct is made of nested bodies on one axis: this face is 0.5 wide in a pod whose
        // mouth is 0.6, which leaves a pale lip, and the grey cone after it is 0.3 wide and stands
        // out ahead.
        hull.Side(1.68f, () => hull.Body(new(-0.1f, 0.5f, 0.25f, 0.25f, 0.3f), new(0.05f, 0.5f, 0.25f, 0.25f, 0.3f)));
        hull.Paint = ShipHull.Grey;
        hull.Side(1.68f, () => hull.Body(new(0, 0.3f, 0.15f, 0.15f, 0.3f), new(0.14f, 0.2f, 0.1f, 0.1f, 0.3f), new(0.26f, 0.02f, 0.01f, 0.01f, 0.3f)));
        hull.Engine(new(1.68f, 0.3f, -1.72f), 0.23f, 0.36f, 1.6f);
        hull.Block(new(0.54f, -0.5f, -0.7f), new(0.18f, 0.44f, 0.22f));
        hull.Paint = ShipHull.Dark;
        hull.Block(new(0.6f, -0.75f, -0.7f), new(0.36f, 0.09f, 0.6f), 0.2f);
        hull.Windows(body, -0.75f, 0.35f, 0.055f, 0.2f, 0.12f, 0.08f);
        hull.Lamp(new(0.86f, 1.32f, -2), new(1, 0.4f, 0.35f), 0.2f);
        hull.Lamp(new(2.04f, 0.32f, -0.4f), new(0.4f, 1, 0.8f), 0.2f);
    }

    /// <summary>A slender stem with three sails like the petals of a flower, for years on the way, and a dome of glass at the bow.</summary>
    private static void Explorer(ShipHull hull)
    {
        Station[] stem =
        [
            new(-2.3f, 0.3f, 0.15f, 0.15f), new(-1.9f, 0.56f, 0.28f, 0.28f), new(-1.1f, 0.5f, 0.25f, 0.25f), new(0.2f, 0.34f, 0.17f, 0.17f),
            new(1.3f, 0.3f, 0.15f, 0.15f), new(1.75f, 0.58f, 0.27f, 0.27f), new(2.1f, 0.66f, 0.3f, 0.3f), new(2.3f, 0.5f, 0.24f, 0.24f),
        ];
        hull.Paint = _silver;
        hull.Bands.AddRange([(-1.75f, -1.6f, _teal), (1.92f, 2, _teal)]);
        hull.Body(stem);
        hull.Bands.Clear();
        hull.Paint = new(0.06f, 0.1f, 0.13f);
        hull.Body(new(2.25f, 0.48f, 0.23f, 0.23f), new(2.5f, 0.42f, 0.2f, 0.2f), new(2.68f, 0.24f, 0.11f, 0.11f), new(2.75f, 0.03f, 0.01f, 0.01f));
        hull.Paint = ShipHull.Grey;
        // Three collars round the stem, each 0.25 long and widest in its middle, 0.5 against 0.42
        // at the ends.
        foreach (var z in (float[])[-0.6f, 0.1f, 0.8f]) hull.Body(new(z, 0.42f, 0.21f, 0.21f), new(z + 0.05f, 0.5f, 0.25f, 0.25f), new(z + 0.2f, 0.5f, 0.25f, 0.25f), new(z + 0.25f, 0.42f, 0.21f, 0.21f));
        hull.Machines(stem, -1.9f, -0.9f, 10);
        for (var i = 0; i < 3; i++)
        {
            // One petal stands up, two hang to the sides.
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 + i * MathF.Tau / 3);
            Vector3 Out(float away, float z) => new(cos * away, sin * away, z);
            hull.Paint = ShipHull.Pale;
            hull.Wing(Out(0.2f, -1.2f), 1.3f, 0.12f, Out(1.1f, -0.55f), 1.75f, 0.07f);
            // A sail has two parts that share the point, length and thickness in the middle;
            // change those in both calls, or the sail breaks apart there.
            hull.Wing(Out(1.1f, -0.55f), 1.75f, 0.07f, Out(1.72f, 0.05f), 0.7f, 0.02f);
            hull.Paint = _teal;
            // The teal tip starts at 1.68, before the sail ends at 1.72, and is thicker, 0.035
            // against 0.02, so it encloses the end.
            hull.Wing(Out(1.68f, 0.02f), 0.76f, 0.035f, Out(1.82f, 0.2f), 0.36f, 0.015f);
            hull.Engine(Out(1.05f, -1.52f), 0.11f, 0.3f, 7);
            hull.Lamp(Out(1.84f, 0.3f), new(0.4f, 1, 0.85f), 0.16f);
        }
        hull.Engine(new(0, 0, -2.5f), 0.17f, 0.36f, 6);
        hull.Paint = ShipHull.Grey;
        hull.Antenna(new(0, 0.28f, 1.95f), 0.5f);
        hull.IsTwin = true;
        hull.Windows(stem, -1.7f, 1.2f, 0.07f, 0.09f);
        hull.Windows(stem, 1.75f, 2.25f, 0.07f, 0.05f);
        hull.Windows(stem, 1.75f, 2.25f, 0.96f, 0.05f);
    }
}
