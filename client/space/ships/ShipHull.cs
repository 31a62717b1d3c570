namespace Space;

/// <summary>
/// Builds ships from a few strokes: bodies through stations, wings, engines, decks. The bow points along +Z. What is added while
/// <see cref="IsTwin"/> is set appears on both sides.
/// </summary>
public sealed class ShipHull(int seed)
{
    // The parts of the mesh, in the order of the model's materials.
    private const int Skin = 0, Lights = 1, Plumes = 2, Lamps = 3, EngineGlow = 4;
    private const int Corners = 32, BillboardCorners = 6;
    private const float GlowSize = 9, GlowBehind = 0.4f;

    private readonly MeshBuilder _mesh = new();
    private readonly Random _random = new(seed);
    private float _aside;

    public static Color Pale => new(0.46f, 0.52f, 0.61f);
    public static Color Grey => new(0.34f, 0.38f, 0.44f);
    public static Color Dark => new(0.17f, 0.19f, 0.23f);
    public static Color Warm => new(1, 0.82f, 0.5f);

    public bool IsTwin { get; set; }
    public Color Paint { get; set; } = Pale;

    /// <summary>What some of the paints are exchanged for.</summary>
    public IReadOnlyDictionary<Color, Color> Livery { get; set; } = new Dictionary<Color, Color>();

    /// <summary>How often the plates repeat in a unit.</summary>
    public float Plating { get; set; } = 1 / 1.15f;

    /// <summary>The paint for the undersides of bodies; the paint of the rest unless set.</summary>
    public Color? Belly { get; set; }

    /// <summary>Bands of colour around bodies, by where they begin and end.</summary>
    public List<(float From, float To, Color Paint)> Bands { get; } = [];

    public void Body(params Station[] stations) => Skins(() =>
    {
        var rings = Rings(stations);
        _mesh.Loft(rings, Plating, paint: (ring, corner) =>
        {
            var z = (rings[ring][0].Z + rings[ring + 1][0].Z) / 2;
            // Just below where the hull is widest the paint changes.
            if (corner is >= Corners / 2 + 1 and < Corners - 1) return Wear(Belly ?? Paint);
            foreach (var band in Bands)
                if (z > band.From && z < band.To) return Wear(band.Paint);
            return Wear(Paint);
        });
    });

    /// <summary>Lit windows along a body, at a turn of its outline.</summary>
    public void Windows(Station[] body, float from, float to, float turn, float gap = 0.07f, float width = 0.035f, float height = 0.02f)
    {
        Twice(() =>
        {
            _mesh.Part = Lights;
            for (var z = from; z < to; z += gap)
            {
                // Some windows are dark.
                if (_random.Next(5) == 0) continue;
                _mesh.Color = Color.Lerp(Warm, Color.White, _random.NextSingle() * 0.5f);
                var (a, b) = (Cut(body, z), Cut(body, z + width));
                var size = height / MathF.Max(1e-3f, (a.At(turn + 0.01f) - a.At(turn)).Length) * 0.01f;
                var (p, q, r, s) = (a.At(turn), b.At(turn), b.At(turn + size), a.At(turn + size));
                var off = Vector3.Cross(s - p, q - p).Normalized * 0.006f;
                _mesh.Quad(p + off, q + off, r + off, s + off);
            }
        });
    }

    /// <summary>A flat, tapering blade from the root to the tip; each has a length from back to front and a thickness.</summary>
    public void Wing(Vector3 root, float rootLength, float rootThickness, Vector3 tip, float tipLength, float tipThickness)
    {
        Skins(() =>
        {
            const int steps = 10;
            var way = tip - root;
            var flat = new Vector3(-way.Y, way.X, 0).Normalized;
            var rings = new Vector3[steps + 1][];
            for (var i = 0; i <= steps; i++)
            {
                var share = (float)i / steps;
                var (length, thickness) = (float.Lerp(rootLength, tipLength, share), float.Lerp(rootThickness, tipThickness, share));
                var middle = root + way * share;
                Vector3 Point(float z, float y) => middle + new Vector3(0, 0, z * length) + flat * (y * thickness);
                rings[i] = [Point(0.5f, 0), Point(0.34f, -0.42f), Point(0.05f, -0.5f), Point(-0.3f, -0.4f), Point(-0.5f, -0.12f), Point(-0.5f, 0.12f), Point(-0.3f, 0.4f), Point(0.05f, 0.5f), Point(0.34f, 0.42f)];
            }
            _mesh.Loft(rings, Plating);
        });
    }

    /// <summary>An engine whose mouth lies at the given place, with its fire behind it.</summary>
    public void Engine(Vector3 mouth, float radius, float length, float plume = 6)
    {
        var paint = Paint;
        Paint = Dark;
        Skins(() =>
        {
            Vector3[] Ring(float r, float z) => Circle(mouth + new Vector3(0, 0, z), r);
            // A bell with ribs that carry its heat away.
            var rings = new List<Vector3[]> { Ring(radius, 0) };
            for (var i = 1; i < 9; i++) rings.Add(Ring(radius * (1.04f - i * 0.035f + (i % 2 == 0 ? 0.05f : 0)), length * i / 10));
            rings.Add(Ring(radius * 0.66f, length));
            _mesh.Loft(rings, Plating, closeStart: false);
            // The inside of the bell, seen from behind.
            _mesh.Loft([Ring(radius * 0.55f, length * 0.3f), Ring(radius * 0.9f, 0), Ring(radius, 0)], Plating, closeStart: false, closeEnd: false);
        });
        Paint = paint;
        Twice(() =>
        {
            _mesh.Part = Lights;
            _mesh.Color = new(0.72f, 0.95f, 1);
            _mesh.Cap(Circle(mouth + new Vector3(0, 0, length * 0.2f), radius * 0.75f), isEnd: false);
            _mesh.Part = Plumes;
            _mesh.Color = Color.White;
            var rings = new Vector3[9][];
            for (var i = 0; i < rings.Length; i++)
            {
                var share = i / 8f;
                rings[i] = Circle(mouth + new Vector3(0, 0, length * 0.1f - share * radius * plume), radius * float.Lerp(0.82f, 0.12f, MathF.Pow(share, 0.8f)));
            }
            AddPlume(rings);
            _mesh.Part = EngineGlow;
            _mesh.Billboard(mouth - new Vector3(0, 0, radius * GlowBehind), radius * GlowSize);
        });
    }

    /// <summary>A round floor of embers, seen from ahead.</summary>
    public void Embers(Vector3 at, float radius, Color color) => Twice(() =>
    {
        (_mesh.Part, _mesh.Color) = (Lights, color);
        _mesh.Cap(Circle(at, radius), isEnd: true);
    });

    /// <summary>Where the engines of a ship have their mouths, as its glow tells.</summary>
    public static List<(Vector3 Mouth, float Radius)> EnginesOf(Mesh ship)
    {
        var engines = new List<(Vector3, float)>();
        for (var i = ship.Parts[Lamps]; ship.PartCount > EngineGlow && i < ship.Parts[EngineGlow]; i += BillboardCorners)
        {
            var corner = ship.Vertices[ship.Indices[i]];
            var radius = MathF.Abs(corner.Normal.X) * 2 / GlowSize;
            engines.Add((corner.Position + new Vector3(0, 0, radius * GlowBehind), radius));
        }
        return engines;
    }

    /// <summary>A block with a smaller roof: decks, towers, containers.</summary>
    public void Block(Vector3 center, Vector3 size, float taper = 0) => Skins(() => _mesh.Box(center, size, taper, Plating));

    /// <summary>Small machines strewn over the top or the bottom of a body.</summary>
    public void Machines(Station[] body, float from, float to, int count, bool below = false)
    {
        var paint = Paint;
        for (var i = 0; i < count; i++)
        {
            var z = float.Lerp(from, to, _random.NextSingle());
            var turn = (below ? 0.75f : 0.25f) + (_random.NextSingle() - 0.5f) * 0.16f;
            var at = Cut(body, z).At(turn);
            var size = new Vector3(0.04f + _random.NextSingle() * 0.1f, 0.03f + _random.NextSingle() * 0.05f, 0.06f + _random.NextSingle() * 0.2f);
            Paint = _random.Next(3) == 0 ? Dark : Grey;
            Block(at, size, 0.2f);
        }
        Paint = paint;
    }

    public void Antenna(Vector3 foot, float height)
    {
        Block(foot + Vector3.Up * (height / 2), new(0.018f, height, 0.03f), 0.7f);
        Lamp(foot + Vector3.Up * height, new(1, 0.35f, 0.3f), 0.12f);
    }

    /// <summary>Moves everything that the action adds to the side.</summary>
    public void Side(float x, Action add)
    {
        _aside = x;
        add();
        _aside = 0;
    }

    /// <summary>A lamp to be seen from afar.</summary>
    public void Lamp(Vector3 at, Color color, float size = 0.16f)
    {
        Twice(() =>
        {
            (_mesh.Part, _mesh.Color) = (Lamps, color);
            _mesh.Billboard(at, size);
        });
    }

    public Mesh Build()
    {
        var mesh = _mesh.Build(smoothAngle: 32);
        Openness.Measure(mesh, reach: 0.7f);
        return mesh;
    }

    /// <summary>The outline of a body at any place along it.</summary>
    public static Station Cut(Station[] body, float z)
    {
        var i = 1;
        while (i < body.Length - 1 && body[i].Z < z) i++;
        var share = Math.Clamp((z - body[i - 1].Z) / (body[i].Z - body[i - 1].Z), 0, 1);
        return Station.Between(body[Math.Max(0, i - 2)], body[i - 1], body[i], body[Math.Min(body.Length - 1, i + 1)], share);
    }

    private Vector3[][] Rings(Station[] stations)
    {
        var places = new SortedSet<float> { stations[0].Z };
        for (var i = 1; i < stations.Length; i++)
        {
            var (from, to) = (stations[i - 1].Z, stations[i].Z);
            var steps = Math.Clamp((int)((to - from) / 0.14f), 1, 8);
            for (var j = 1; j <= steps; j++) places.Add(float.Lerp(from, to, (float)j / steps));
        }
        // Bands of colour begin and end at a ring.
        foreach (var band in Bands)
            foreach (var edge in (float[])[band.From, band.To])
                if (edge > stations[0].Z && edge < stations[^1].Z) places.Add(edge);
        return [.. places.Select(z => Ring(Cut(stations, z)))];

        static Vector3[] Ring(Station station) => [.. Enumerable.Range(0, Corners).Select(i => station.At((float)i / Corners))];
    }

    private static Vector3[] Circle(Vector3 center, float radius, int corners = 20)
    {
        var ring = new Vector3[corners];
        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            ring[i] = center + new Vector3(cos, sin, 0) * radius;
        }
        return ring;
    }

    /// <summary>As a loft, but U runs from 0 at the mouth to 1 at the end.</summary>
    private void AddPlume(Vector3[][] rings)
    {
        for (var i = 1; i < rings.Length; i++)
        {
            for (var j = 0; j < rings[i].Length; j++)
            {
                var k = (j + 1) % rings[i].Length;
                _mesh.Quad(rings[i][j], rings[i - 1][j], rings[i - 1][k], rings[i][k], new(i / 8f, 0), new((i - 1) / 8f, 1));
            }
        }
    }

    private Color Wear(Color paint) => Livery.GetValueOrDefault(paint, paint);

    private void Skins(Action add) => Twice(() =>
    {
        (_mesh.Part, _mesh.Color) = (Skin, Wear(Paint));
        add();
    });

    private void Twice(Action add)
    {
        _mesh.Placement = Matrix4x4.CreateTranslation(_aside, 0, 0);
        add();
        if (IsTwin)
        {
            _mesh.Placement *= Matrix4x4.CreateScale(-1, 1, 1);
            add();
        }
        _mesh.Placement = Matrix4x4.Identity;
    }
}
