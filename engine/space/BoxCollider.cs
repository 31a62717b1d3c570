/*
 * Lets rays touch a box by narrowing the ray, axis by axis, to the stretch between each pair of
 * faces.
 */
namespace Engine;

[Attached]
public sealed class BoxCollider : Collider
{
    public Vector3 Center { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    internal override float? Touch(Vector3 origin, Vector3 direction) => Enter(origin - Center, direction, Size * 0.5f);

    /// <summary>The distance at which a ray enters a box around 0.</summary>
    internal static float? Enter(Vector3 origin, Vector3 direction, Vector3 half)
    {
        var (enter, leave) = (float.NegativeInfinity, float.PositiveInfinity);
        if (!Narrow(origin.X, direction.X, half.X) || !Narrow(origin.Y, direction.Y, half.Y) || !Narrow(origin.Z, direction.Z, half.Z)) return null;
        // Below 0 the ray begins inside the box or past it, which counts as a miss.
        return enter < 0 || enter > leave ? null : enter;

        bool Narrow(float from, float step, float limit)
        {
            // Dividing by 0 would give NaN for a ray that runs within a face.
            if (step == 0) return MathF.Abs(from) <= limit;
            // From -5 with step 1 and limit 1 this gives 4 and 6; a negative step swaps near and
            // far.
            var (a, b) = ((-limit - from) / step, (limit - from) / step);
            enter = MathF.Max(enter, MathF.Min(a, b));
            leave = MathF.Min(leave, MathF.Max(a, b));
            return true;
        }
    }
}
