/*
 * Adds dented stones to a mesh that the caller owns, so that many can be drawn together. The
 * twenty sides of an icosahedron are split once into a shared ball, and each call to Add turns,
 * squeezes and dents that ball anew. The chance comes from the caller's Random, so its state
 * decides the form of each stone.
 */
namespace KelmSpace;

/// <summary>Uneven stones, many in one mesh.</summary>
internal static class Rock
{
    private static readonly Shader _stone = Shader.ForSpace("stone");

    // A ball of eighty triangles.
    private static readonly (Vector3 A, Vector3 B, Vector3 C)[] _sides = [.. Sides().SelectMany(Split)];

    /// <param name="grain">How fine its roughness is, for each unit.</param>
    public static Material MakeMaterial(float grain)
    {
        var material = new Material(_stone) { Blend = BlendMode.Solid };
        // W of 0 is what PlanetBody.OwnSun uses for no sun of its own.
        material.Set("ownSun", default(Vector4));
        material.Set("grain", grain);
        return material;
    }

    public static void Add(MeshBuilder mesh, Random random, Vector3 at, float size)
    {
        var turn = Angles.ToRotation(new(random.Variance(180), random.Variance(180), random.Variance(180)));
        var form = new Vector3(1, random.Range(0.55f, 0.9f), random.Range(0.6f, 1)) * size;
        var (first, second) = (random.Range(0, 6), random.Range(0, 6));
        // Swapping b and c turns round the winding of the sides in the table.
        foreach (var (a, b, c) in _sides) mesh.Triangle(Place(a), Place(c), Place(b));

        Vector3 Place(Vector3 way)
        {
            // The dents depend on the direction alone, so triangles that share a corner move it
            // alike and no cracks open. They stay within 0.33 either way, which puts the factor
            // below between 0.52 and 1.18.
            var dents = MathF.Sin(way.X * 3.1f + first) * MathF.Cos(way.Y * 2.7f + second) * 0.2f + MathF.Sin(way.Z * 6.3f + second) * MathF.Sin(way.X * 5.9f + way.Y * 4.3f + first) * 0.13f;
            return at + turn * (way * form * (0.85f + dents));
        }
    }

    private static IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> Sides()
    {
        // The golden ratio, which makes the twelve corners those of a regular icosahedron.
        const float t = 1.618034f;
        Vector3[] corners =
        [
            new(-1, t, 0), new(1, t, 0), new(-1, -t, 0), new(1, -t, 0), new(0, -1, t), new(0, 1, t),
            new(0, -1, -t), new(0, 1, -t), new(t, 0, -1), new(t, 0, 1), new(-t, 0, -1), new(-t, 0, 1),
        ];
        (int A, int B, int C)[] sides =
        [
            (0, 11, 5), (0, 5, 1), (0, 1, 7), (0, 7, 10), (0, 10, 11), (1, 5, 9), (5, 11, 4), (11, 10, 2), (10, 7, 6), (7, 1, 8),
            (3, 9, 4), (3, 4, 2), (3, 2, 6), (3, 6, 8), (3, 8, 9), (4, 9, 5), (2, 4, 11), (6, 2, 10), (8, 6, 7), (9, 8, 1),
        ];
        foreach (var (a, b, c) in sides) yield return (corners[a].Normalized, corners[b].Normalized, corners[c].Normalized);
    }

    /// <summary>Makes four sides of one.</summary>
    private static IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> Split((Vector3 A, Vector3 B, Vector3 C) side)
    {
        var (a, b, c) = side;
        // Normalizing lifts the middles of the edges onto the ball; without it the four pieces
        // would lie flat in the old side.
        var (ab, bc, ca) = ((a + b).Normalized, (b + c).Normalized, (c + a).Normalized);
        return [(a, ab, ca), (ab, b, bc), (ca, bc, c), (ab, bc, ca)];
    }
}
