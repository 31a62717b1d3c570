namespace Engine;

/// <summary>
/// Finds how open each place of a mesh is to the light from all sides, which gives form to things without any shadows: what lies
/// in a corner stays dark. The answer goes into the alpha of the vertices' colours.
/// </summary>
public static class Openness
{
    private const int Cells = 96;
    private const int Rays = 40;
    private const float Least = 0.35f;

    /// <param name="reach">How far things darken each other, in units.</param>
    public static void Measure(Mesh mesh, float reach)
    {
        var size = mesh.Radius * 2.02f / Cells;
        var origin = mesh.Center - Vector3.One * (mesh.Radius * 1.01f);
        var isFull = Fill(mesh, origin, size);
        var directions = Directions();
        var steps = Math.Max(2, (int)(reach / size));

        var vertices = mesh.Vertices.ToArray();
        Parallel.For(0, vertices.Length, i =>
        {
            ref var vertex = ref vertices[i];
            if (vertex.Kind != VertexKind.Surface) return;
            var (open, all) = (0f, 0f);
            foreach (var direction in directions)
            {
                var weight = Vector3.Dot(direction, vertex.Normal);
                if (weight <= 0.08f) continue;
                all += weight;
                // It begins off the surface, which fills cells of its own.
                var at = vertex.Position + vertex.Normal * (size * 1.8f) - origin;
                var step = 0;
                while (step < steps && !IsFull((at + direction * (size * (step + 0.5f))) / size)) step++;
                open += weight * step / steps;
            }
            // A corner buried in another part would draw its darkness out into the open.
            var share = all > 0 ? MathF.Max(open / all, Least) : 1;
            vertex.Color = vertex.Color & 0xFFFFFF | (uint)(share * 255) << 24;
        });
        mesh.Set(vertices, mesh.Indices.ToArray(), mesh.Parts.ToArray());

        bool IsFull(Vector3 cell)
        {
            var (x, y, z) = ((int)cell.X, (int)cell.Y, (int)cell.Z);
            return (uint)x < Cells && (uint)y < Cells && (uint)z < Cells && isFull[(x * Cells + y) * Cells + z];
        }
    }

    private static bool[] Fill(Mesh mesh, Vector3 origin, float size)
    {
        var cells = new bool[Cells * Cells * Cells];
        var vertices = mesh.Vertices;
        var indices = mesh.Indices;
        for (var i = 0; i < indices.Length; i += 3)
        {
            if (vertices[indices[i]].Kind != VertexKind.Surface) continue;
            var a = vertices[indices[i]].Position;
            var (ab, ac) = (vertices[indices[i + 1]].Position - a, vertices[indices[i + 2]].Position - a);
            var count = 1 + (int)(MathF.Max(ab.Length, ac.Length) / size * 1.5f);
            for (var u = 0; u <= count; u++)
            {
                for (var v = 0; v <= count - u; v++)
                {
                    var cell = (a + ab * ((float)u / count) + ac * ((float)v / count) - origin) / size;
                    cells[((int)cell.X * Cells + (int)cell.Y) * Cells + (int)cell.Z] = true;
                }
            }
        }
        return cells;
    }

    /// <summary>Evenly over a ball, like the seeds of a sunflower.</summary>
    private static Vector3[] Directions()
    {
        var directions = new Vector3[Rays * 2];
        for (var i = 0; i < directions.Length; i++)
        {
            var y = 1 - (i + 0.5f) / Rays;
            var (sin, cos) = MathF.SinCos(i * 2.399963f);
            var around = MathF.Sqrt(1 - y * y);
            directions[i] = new(cos * around, y, sin * around);
        }
        return directions;
    }
}
