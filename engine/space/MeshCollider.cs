namespace Engine;

/// <summary>A collider with the exact form of a mesh, which is touched from the front.</summary>
[Attached]
public sealed class MeshCollider : Collider
{
    /// <summary>The mesh; the one that the object shows, unless set.</summary>
    public Mesh? Mesh { get; set; }

    internal override float? Touch(Vector3 origin, Vector3 direction)
    {
        if ((Mesh ?? Get<MeshRenderer>()?.Mesh) is not { } mesh || Misses(mesh, origin, direction)) return null;
        float? nearest = null;
        var vertices = mesh.Vertices;
        var indices = mesh.Indices;
        for (var i = 0; i < indices.Length; i += 3)
        {
            var a = vertices[indices[i]].Position;
            var (ab, ac) = (vertices[indices[i + 1]].Position - a, vertices[indices[i + 2]].Position - a);
            var across = Vector3.Cross(direction, ac);
            var facing = Vector3.Dot(ab, across);
            // In this left-handed space a triangle turns its front to the ray when this is negative.
            if (facing > -1e-12f) continue;
            var way = origin - a;
            var u = Vector3.Dot(way, across) / facing;
            if (u is < 0 or > 1) continue;
            var rest = Vector3.Cross(way, ab);
            var v = Vector3.Dot(direction, rest) / facing;
            if (v < 0 || u + v > 1) continue;
            var at = Vector3.Dot(ac, rest) / facing;
            if (at >= 0 && !(at >= nearest)) nearest = at;
        }
        return nearest;
    }

    /// <summary>Most rays pass far from a thing, which the ball around it tells without a look at its triangles.</summary>
    private static bool Misses(Mesh mesh, Vector3 origin, Vector3 direction)
    {
        var way = mesh.Center - origin;
        var nearest = MathF.Max(0, Vector3.Dot(way, direction) / direction.SqrLength);
        return (way - direction * nearest).SqrLength > mesh.Radius * mesh.Radius * 1.01f;
    }
}
