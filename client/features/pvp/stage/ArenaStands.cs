namespace Pvp;

/// <summary>The shape of the arena: three ranks of seats round a pit, a light for whoever sits there, and the tunnel that ships come in through.</summary>
internal static class ArenaStands
{
    // The parts of the stands: steel, and what shines in the colour of the league.
    private const int Steel = 0, Rails = 1;

    private const int Rows = 34, RowsOfRank = 12, Steps = 72;
    private const float From = -2.1f, To = 2.1f, SeatWidth = 0.0105f;

    private static readonly Color _dark = new(0.08f, 0.095f, 0.14f), _steel = new(0.12f, 0.14f, 0.2f);
    private static readonly Color[] _lights = [new(0.6f, 0.8f, 1), new(1, 0.95f, 0.86f), new(0.55f, 0.68f, 0.9f), new(1, 0.76f, 0.48f), new(1, 0.76f, 0.48f)];

    /// <param name="height">How high above the pit one looks from.</param>
    public static Mesh Build(float height)
    {
        var mesh = new MeshBuilder();
        for (var row = 0; row < Rows; row++)
        {
            for (var i = 0; i < Steps; i++)
            {
                var (a, b) = (float.Lerp(From, To, i / (float)Steps), float.Lerp(From, To, (i + 1) / (float)Steps));
                (mesh.Part, mesh.Color) = (Steel, IsRail(row) ? _steel : _dark);
                mesh.Quad(At(row, a, height), At(row, b, height), At(row + 1, b, height), At(row + 1, a, height), new(0.1f, 0.1f), new(0.102f, 0.102f));
                if (IsRail(row)) AddRail(mesh, row, i, a, b, height);
            }
        }
        return mesh.Build();
    }

    /// <summary>A light for each of ten thousand people: first those who stay when the arena is closed, then all others.</summary>
    public static Mesh BuildPeople(float height)
    {
        var (random, people, guards) = (new Random(3), new List<(Vector3 At, float Size, Color Color)>(12_000), new List<(Vector3 At, float Size, Color Color)>(2_000));
        for (var row = 0; row < Rows; row++)
        {
            for (var turn = From; turn < To && !IsRail(row); turn += SeatWidth)
            {
                if (random.NextSingle() > 0.82f) continue;
                var place = At(row, turn + random.NextSingle() * 0.006f, height) + new Vector3(0, 0.5f, 0);
                (random.Next(9) == 0 ? guards : people).Add((place, 0.62f + random.NextSingle() * 0.3f, _lights[random.Next(_lights.Length)].WithAlpha(0.25f + random.NextSingle() * 0.6f)));
            }
        }
        // A builder would look for equal corners among them, which takes long.
        var (vertices, indices) = (new MeshVertex[(guards.Count + people.Count) * 4], new int[(guards.Count + people.Count) * 6]);
        ReadOnlySpan<Vector2> corners = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];
        ReadOnlySpan<int> triangles = [0, 1, 2, 0, 2, 3];
        foreach (var (i, (at, size, color)) in guards.Concat(people).Index())
        {
            for (var corner = 0; corner < corners.Length; corner++)
                vertices[i * 4 + corner] = new(at, (corners[corner] - Vector2.Half) * size, corners[corner], color, VertexKind.Billboard);
            for (var corner = 0; corner < triangles.Length; corner++) indices[i * 6 + corner] = i * 4 + triangles[corner];
        }
        var mesh = new Mesh();
        mesh.Set(vertices, indices, [guards.Count * 6, indices.Length]);
        return mesh;
    }

    /// <summary>Somebody on the stands who takes a picture.</summary>
    public static Vector3 Flash(Random random, float height)
    {
        var (row, turn) = (random.Next(Rows), float.Lerp(-0.8f, 0.8f, random.NextSingle()));
        var away = 37 + row * 1.1f;
        return new(MathF.Sin(turn) * away * 1.25f, -5 - height + row * 0.8f, 30 + MathF.Cos(turn) * away);
    }

    /// <summary>A rib round the way in, and the light along its inner edge.</summary>
    /// <param name="lean">How much the picture rises with the distance.</param>
    public static (Mesh Rib, Mesh Light) BuildRib(float distance, float lean)
    {
        const float w = 4.72f, h = 2.74f, cut = 0.85f;
        var (rib, light) = (new MeshBuilder(), new MeshBuilder());
        ReadOnlySpan<Vector2> way = [new(-w, -h + cut), new(-w, h - cut), new(-w + cut, h), new(w - cut, h), new(w, h - cut), new(w, -h + cut), new(w - cut, -h), new(-w + cut, -h)];
        for (var i = 0; i < way.Length; i++)
        {
            var (a, b) = (way[i], way[(i + 1) % way.Length]);
            rib.Color = _steel;
            rib.Quad(Point(a, 1, 0), Point(b, 1, 0), Point(b, 1.5f, -0.2f), Point(a, 1.5f, -0.2f), default, new(0.8f, 0.5f));
            rib.Color = _dark;
            rib.Quad(Point(a, 1, 0), Point(b, 1, 0), Point(b, 1, 0.7f), Point(a, 1, 0.7f), default, new(0.8f, 0.1f));
            light.Quad(Point(a, 1.012f, -0.02f), Point(b, 1.012f, -0.02f), Point(b, 1.026f, -0.02f), Point(a, 1.026f, -0.02f));
        }
        return (rib.Build(smoothAngle: 20), light.Build());

        Vector3 Point(Vector2 p, float scale, float deep) => new(p.X * scale, p.Y * scale + lean * distance, distance + deep);
    }

    private static bool IsRail(int row) => row % RowsOfRank == RowsOfRank - 1;

    private static Vector3 At(int row, float turn, float height)
    {
        // Each rank is steeper than the one below, and a wall parts them.
        var rank = row / RowsOfRank;
        var (away, up) = (38 + row * 1.05f + rank * 1.5f, -7 - height + row * (0.62f + rank * 0.17f) + rank * 2.4f);
        return new(MathF.Sin(turn) * away * 1.25f, up, 30 + MathF.Cos(turn) * away);
    }

    private static void AddRail(MeshBuilder mesh, int row, int step, float a, float b, float height)
    {
        (mesh.Part, mesh.Color) = (Rails, Color.White);
        var lift = new Vector3(0, 0.32f, 0);
        mesh.Quad(At(row, a, height) + lift, At(row, b, height) + lift, At(row, b, height) + lift * 2, At(row, a, height) + lift * 2);
        if (step % 2 == 1) return;
        // Pennants hang from the wall above it.
        var (ahead, shade) = (new Vector3(0, 0, -0.4f), step % 4 == 0 ? 0.5f : 0.24f);
        mesh.Color = new(shade, shade, shade);
        mesh.Triangle(At(row + 1, float.Lerp(a, b, 0.1f), height) + ahead, At(row + 1, float.Lerp(a, b, 0.9f), height) + ahead,
            Vector3.Lerp(At(row, (a + b) / 2, height), At(row + 1, (a + b) / 2, height), 0.25f) + ahead);
    }
}
