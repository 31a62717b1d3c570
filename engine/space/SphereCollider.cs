namespace Engine;

[Attached]
public sealed class SphereCollider : Collider
{
    public Vector3 Center { get; set; }
    public float Radius { get; set; } = 1;

    internal override float? Touch(Vector3 origin, Vector3 direction)
    {
        // The numbers are doubles: a planet may be 60,000 units away.
        double dx = direction.X, dy = direction.Y, dz = direction.Z;
        double x = origin.X - Center.X, y = origin.Y - Center.Y, z = origin.Z - Center.Z;
        var a = dx * dx + dy * dy + dz * dz;
        var b = x * dx + y * dy + z * dz;
        var c = x * x + y * y + z * z - (double)Radius * Radius;
        var root = b * b - a * c;
        // From inside, a shape is not in the way.
        if (root < 0 || c < 0 || b > 0) return null;
        return (float)((-b - Math.Sqrt(root)) / a);
    }
}
