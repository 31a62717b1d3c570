namespace KelmSpace;

/// <summary>Rocks that circle a planet in a belt.</summary>
public sealed class AsteroidDescriptor : Component
{
    // That of the place where the ship was last: often it comes back there, from a battle or another screen.
    private static Belt? _latest;

    private Mesh? _mesh;

    public int Seed { get; set; }

    public int Count { get; set; } = 500;

    /// <summary>To the middle of the belt, and from edge to edge, in radii of the planet.</summary>
    public float Radius { get; set; } = 1.8f;
    public float Width { get; set; } = 0.5f;
    public float Height { get; set; } = 0.05f;

    /// <summary>Of the largest rocks, in radii of the planet.</summary>
    public float Size { get; set; } = 0.012f;

    public Color Color { get; set; } = new(0.5f, 0.45f, 0.4f);

    /// <summary>Degrees a second.</summary>
    public float Speed { get; set; } = 0.15f;

    protected override void OnCreated()
    {
        var planet = Object.GetInParents<PlanetBody>(includeInactive: true);
        if (planet is null) return;
        var (renderer, stone) = (Object.GetOrAdd<MeshRenderer>(), Rock.MakeMaterial(2 / Size));
        renderer.Material = stone;
        renderer.OnDrawing.Add(_ => planet.SetSun(stone));
        Build(renderer).Forget();
    }

    protected override void OnFrame() => Transform.LocalRotation = Angles.ToRotation(new(0, (float)(-Speed * Clock.Time % 360), 0));

    protected override void OnDestroyed() => _mesh?.Dispose();

    private async Task Build(MeshRenderer renderer)
    {
        var form = new Form(Seed, Count, Radius, Width, Height, Size, Color);
        var belt = _latest is { } known && known.Form == form ? known : await Task.Run(() => _latest = new(form, MakeRocks()));
        if (!IsDestroyed) renderer.Mesh = _mesh = belt.Rocks;
    }

    private Mesh MakeRocks()
    {
        var random = new Random(Seed);
        var mesh = new MeshBuilder { Color = Color };
        for (var i = 0; i < Count; i++)
        {
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            // They crowd in the middle.
            var away = Radius + (random.Variance(0.5f) + random.Variance(0.5f)) * Width / 2;
            Rock.Add(mesh, random, new(cos * away, random.Variance(Height), sin * away), Size * float.Lerp(0.15f, 1, MathF.Pow(random.NextSingle(), 4)));
        }
        return mesh.Build(smoothAngle: 50);
    }

    /// <summary>All that makes one belt different from another.</summary>
    private readonly record struct Form(int Seed, int Count, float Radius, float Width, float Height, float Size, Color Color);

    private sealed record Belt(Form Form, Mesh Rocks);
}
