using Space;

namespace KelmSpace;

/// <summary>
/// Turns the camera of a battle to the two ships, wherever the clips have taken all three. It never stands in a hull, and in a
/// narrow window it sees as much to the sides as in a wide one.
/// </summary>
public sealed class BattleCameraAim : LayeredCamShotModifier
{
    private const float Clearance = 0.7f, UsualShape = 16 / 9f;

    // How far from the middle of the picture the ships may reach, of what is seen.
    private const float Width = 0.95f, Top = 0.4f, Bottom = 0.72f;

    // How much of a clip's view may be taken or added, and up to which focus both ships are meant.
    private const float Nearest = 0.8f, Widest = 1.5f, PairFocus = 0.2f;

    /// <summary>Whom it looks at: 0 is the player's ship, 1 the opponent's; between them it has both in view.</summary>
    public float Focus { get; set; } = 0.5f;

    public BattleShotController? Battle { get; set; }

    public override int GetPriority() => -1;

    public override void Modify(ref LayeredCamMgr.CamData data)
    {
        if (Battle?.ship1.model is not { } ours || Battle.ship2.model is not { } theirs) return;
        data.pos = Battle.KeepOutside(data.pos, Clearance);
        var way = Vector3.Lerp((ours.Transform.Position - data.pos).Normalized, (theirs.Transform.Position - data.pos).Normalized, Focus);
        var (rotation, shape) = (Angles.Look(way, Battle.Transform.Up), Window.Size.X / Window.Size.Y);
        var reach = MathF.Tan(data.FOV / 2 * Angles.ToRadians);
        if (shape < UsualShape) reach *= UsualShape / shape;
        var share = Math.Clamp((PairFocus - MathF.Abs(Focus - 0.5f)) * 10, 0, 1);
        if (share > 0 && ours.hull.IsShown && theirs.hull.IsShown) Frame(data.pos, ours.hull, theirs.hull, shape, share, ref rotation, ref reach);
        data.rot = rotation * Transform.LocalRotation;
        data.FOV = 2 * MathF.Atan(reach) * Angles.ToDegrees;
    }

    /// <summary>Turns to where both ships are between the bars above and the buttons below, and opens or narrows the view until they fill it.</summary>
    private static void Frame(Vector3 eye, ShipModel ours, ShipModel theirs, float shape, float share, ref Quaternion rotation, ref float reach)
    {
        var (turned, needed, limit) = (rotation, reach, reach * Widest);
        // What lies aside grows when the camera turns to it, so it looks again.
        for (var look = 0; look < 3; look++)
        {
            var (least, most) = (new Vector2(float.MaxValue, float.MaxValue), new Vector2(float.MinValue, float.MinValue));
            var back = Quaternion.Conjugate(turned);
            Measure(ours, eye, back, ref least, ref most);
            Measure(theirs, eye, back, ref least, ref most);
            var (size, middle) = (most - least, (least + most) / 2);
            needed = MathF.Max(size.X / (2 * Width * shape), size.Y / (Top + Bottom));
            turned *= Angles.Look(new(middle.X, middle.Y - MathF.Min(needed, limit) * (Top - Bottom) / 2, 1));
        }
        // A ship that passes close by is too large to be seen whole; then the clip's own aim holds.
        rotation = Quaternion.Slerp(rotation, turned, share * Math.Clamp(3 - 2 * needed / limit, 0, 1));
        reach = float.Lerp(reach, Math.Clamp(needed, reach * Nearest, limit), share);
    }

    /// <summary>How far a ship reaches in the picture: by its bow, the ends of its wings, and what stands up and hangs down at its stern.</summary>
    private static void Measure(ShipModel ship, Vector3 eye, Quaternion back, ref Vector2 least, ref Vector2 most)
    {
        var (middle, half) = ship.Extent;
        ReadOnlySpan<Vector3> ends = [new(0, 0, 1), new(1, 0, -0.7f), new(-1, 0, -0.7f), new(0, 1, -0.7f), new(0, -1, -0.7f), new(0, 0, -1.15f)];
        foreach (var end in ends)
        {
            var seen = back * (ship.Transform.ToWorld(middle + half * end) - eye);
            var place = new Vector2(seen.X, seen.Y) / MathF.Max(seen.Z, 1);
            (least, most) = (Vector2.Min(least, place), Vector2.Max(most, place));
        }
    }
}
