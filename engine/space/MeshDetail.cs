using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Simpler forms of a mesh for when it covers few pixels. They are made beside the game's own thread, each when it is first wanted.</summary>
internal sealed class MeshDetail(Mesh mesh) : IDisposable
{
    private const int Finest = -9, Coarsest = -3;
    private const int WorthIt = 1500;

    // Meshes that change all the time have no use for it.
    private const int StillFrames = 20;

    // To draw as much as this in software takes longer than to simplify it first.
    private const int Large = 30_000;

    private readonly Task<Mesh>?[,] _levels = new Task<Mesh>?[mesh.PartCount, Coarsest - Finest + 1];
    private int _frames;

    /// <param name="size">What is smaller need not be seen, in units of the mesh.</param>
    public Mesh For(int part, float size)
    {
        var length = mesh.IndicesOf(part).Length;
        var isUrgent = length >= Large && Camera.Detail < 1;
        if ((++_frames < StillFrames && !isUrgent) || size <= 0 || length < WorthIt) return mesh;
        var level = Math.Min((int)MathF.Round(MathF.Log2(size / mesh.Radius)), Coarsest) - Finest;
        if (level < 0) return mesh;
        var cell = mesh.Radius * MathF.Pow(2, level + Finest);
        var wanted = _levels[part, level] ??= Task.Run(() => IsLoose(part) ? Thin(mesh, cell, part) : Simplify(mesh, cell, part));
        if (wanted.IsCompletedSuccessfully) return wanted.Result;
        // Until it is there, a finer one does.
        for (var i = level - 1; i >= 0; i--)
            if (_levels[part, i] is { IsCompletedSuccessfully: true } finer) return finer.Result;
        return isUrgent ? wanted.Result : mesh;
    }

    public void Dispose()
    {
        foreach (var level in _levels)
            if (level is { IsCompletedSuccessfully: true }) level.Result.Dispose();
    }

    /// <summary>Whether a part is many small things, such as windows, rather than a surface: then its triangles share few corners.</summary>
    private bool IsLoose(int part)
    {
        var indices = mesh.IndicesOf(part);
        var corners = new HashSet<int>();
        foreach (var index in indices) corners.Add(index);
        return corners.Count * 3 >= indices.Length * 2;
    }

    /// <summary>A part of a mesh that is many small things, of which only one stays where several lie within a cell.</summary>
    internal static Mesh Thin(Mesh mesh, float cell, int part = 0)
    {
        // The triangles of one thing begin at the same corner.
        var first = new Dictionary<(int, int, int), int>();
        var indices = mesh.IndicesOf(part);
        var (kept, left) = (new List<MeshVertex>(), new List<int>());
        var known = new Dictionary<int, int>();
        for (var i = 0; i < indices.Length; i += 3)
        {
            ref var stays = ref CollectionsMarshal.GetValueRefOrAddDefault(first, Cell(mesh.Vertices[indices[i]].Position, cell), out var isTaken);
            if (!isTaken) stays = indices[i];
            else if (stays != indices[i]) continue;
            for (var corner = 0; corner < 3; corner++)
            {
                ref var index = ref CollectionsMarshal.GetValueRefOrAddDefault(known, indices[i + corner], out var isKnown);
                if (!isKnown)
                {
                    index = kept.Count;
                    kept.Add(mesh.Vertices[indices[i + corner]]);
                }
                left.Add(index);
            }
        }
        var thinner = new Mesh();
        thinner.Set(CollectionsMarshal.AsSpan(kept), CollectionsMarshal.AsSpan(left));
        return thinner;
    }

    private static (int, int, int) Cell(Vector3 place, float size) =>
        ((int)MathF.Floor(place.X / size), (int)MathF.Floor(place.Y / size), (int)MathF.Floor(place.Z / size));

    /// <summary>A part of a mesh, in which all corners within a cell have become one place. Triangles without an extent are gone.</summary>
    internal static Mesh Simplify(Mesh mesh, float cell, int part = 0)
    {
        var places = new Dictionary<(int, int, int), int>();
        var middles = new List<(Vector3 Sum, int Count)>();
        var placeOf = new int[mesh.Vertices.Length];
        Array.Fill(placeOf, -1);
        var vertices = mesh.Vertices;
        var indices = mesh.IndicesOf(part);
        foreach (var index in indices)
        {
            if (placeOf[index] >= 0) continue;
            ref var place = ref CollectionsMarshal.GetValueRefOrAddDefault(places, Cell(vertices[index].Position, cell), out var isKnown);
            if (!isKnown)
            {
                place = middles.Count;
                middles.Add(default);
            }
            placeOf[index] = place;
            middles[place] = (middles[place].Sum + vertices[index].Position, middles[place].Count + 1);
        }

        var (kept, simple) = (new List<MeshVertex>(), new List<int>());
        var known = new Dictionary<(int, int), int>();
        for (var i = 0; i < indices.Length; i += 3)
        {
            var (a, b, c) = (placeOf[indices[i]], placeOf[indices[i + 1]], placeOf[indices[i + 2]]);
            if (a == b || b == c || c == a) continue;
            for (var corner = 0; corner < 3; corner++)
            {
                var vertex = vertices[indices[i + corner]];
                var place = placeOf[indices[i + corner]];
                ref var index = ref CollectionsMarshal.GetValueRefOrAddDefault(known, (place, Look(vertex)), out var isKnown);
                if (!isKnown)
                {
                    index = kept.Count;
                    kept.Add(vertex with { Position = middles[place].Sum / middles[place].Count });
                }
                simple.Add(index);
            }
        }
        var simpler = new Mesh();
        simpler.Set(CollectionsMarshal.AsSpan(kept), CollectionsMarshal.AsSpan(simple));
        return simpler;
    }

    /// <summary>Corners that face the same way, have the same colour and show the same piece of a texture can be one.</summary>
    private static int Look(in MeshVertex vertex)
    {
        var (normal, uv) = (vertex.Normal * 1.4f, vertex.Uv * 8);
        return HashCode.Combine((int)MathF.Round(normal.X), (int)MathF.Round(normal.Y), (int)MathF.Round(normal.Z),
            vertex.Color & 0xE0E0E0, (int)MathF.Floor(uv.X), (int)MathF.Floor(uv.Y));
    }
}
