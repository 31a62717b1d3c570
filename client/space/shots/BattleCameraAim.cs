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
    private const float Width = 0.91f, Top = 0.46f, Bottom = 0.58f;

    // How much of a clip's view may be taken or added, and up to which focus both ships are meant.
    private const float Nearest = 0.55f, Widest = 1.2f, PairFocus = 0.35f;

    // How near two numbers must be, as a share of the second, for one to take over from the other by and by.
    private const float Softness = 0.4f;

    // The camera draws near the place from which both are seen whole, by steps.
    private const int Looks = 9, Turns = 3;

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
        // In a narrow window the camera opens its view by itself, to keep the breadth.
        var opening = MathF.Max(UsualShape / shape, 1);
        var reach = MathF.Tan(data.FOV / 2 * Angles.ToRadians) * opening;
        var share = Ease.InOutSine.Apply(Math.Clamp((PairFocus - MathF.Abs(Focus - 0.5f)) * 4, 0, 1));
        if (share > 0 && IsThere(ours) && IsThere(theirs))
        {
            Frame(ours.hull, theirs.hull, shape, share, ref data.pos, ref rotation, ref reach);
            data.pos = Battle.KeepOutside(data.pos, Clearance);
        }
        data.rot = rotation * Transform.LocalRotation;
        data.FOV = 2 * MathF.Atan(reach / opening) * Angles.ToDegrees;
    }

    /// <summary>A wreck is looked at, too.</summary>
    private static bool IsThere(SpaceShipModel ship) => ship.isDead || ship.hull.IsShown;

    /// <summary>
    /// Turns to where both ships are between the bars above and the buttons below, and opens or narrows the view until they fill it.
    /// Where that is not enough, the camera draws back.
    /// </summary>
    private static void Frame(ShipModel ours, ShipModel theirs, float shape, float share, ref Vector3 eye, ref Quaternion rotation, ref float reach)
    {
        var (place, turned, needed, limit, wanted) = (eye, rotation, reach, reach * Widest, 0f);
        // What lies aside grows when the camera turns to it, so it looks again.
        for (var look = 0; look < Looks; look++)
        {
            var (least, most) = (new Vector2(float.MaxValue, float.MaxValue), new Vector2(float.MinValue, float.MinValue));
            var back = Quaternion.Conjugate(turned);
            Measure(ours, place, back, ref least, ref most);
            Measure(theirs, place, back, ref least, ref most);
            var (size, middle) = (most - least, (least + most) / 2);
            needed = Larger(size.X / (2 * Width * shape), size.Y / (Top + Bottom));
            if (look < Turns) wanted = Smaller(needed, limit);
            turned *= Angles.Look(new(middle.X, middle.Y - MathF.Min(needed, limit) * (Top - Bottom) / 2, 1));
            if (look < Turns) continue;
            var nearest = MathF.Min((ours.Transform.Position - place).Length, (theirs.Transform.Position - place).Length);
            place -= turned * Vector3.Forward * (nearest * Math.Clamp(needed / wanted - 1, -0.5f, 1));
        }
        eye = Vector3.Lerp(eye, place, share);
        rotation = Quaternion.Slerp(rotation, turned, share);
        reach = float.Lerp(reach, Larger(needed, reach * Nearest), share);
    }

    /// <summary>The larger of two numbers. It is a little more while one takes over, so that the camera never moves by jerks.</summary>
    public static float Larger(float a, float b, float softness = Softness)
    {
        var near = MathF.Max(1 - MathF.Abs(a - b) / (softness * b), 0);
        return MathF.Max(a, b) + near * near * softness * b / 4;
    }

    private static float Smaller(float a, float b) => a + b - Larger(a, b);

    /// <summary>How far a ship reaches in the picture: by its bow, the ends of its wings, wherever they point, and its engines.</summary>
    private static void Measure(ShipModel ship, Vector3 eye, Quaternion back, ref Vector2 least, ref Vector2 most)
    {
        var (middle, half) = ship.Extent;
        ReadOnlySpan<Vector3> ends = [new(0, 0, 1), new(1, 1, -0.75f), new(-1, 1, -0.75f), new(1, -1, -0.75f), new(-1, -1, -0.75f), new(0, 0, -1.15f)];
        foreach (var end in ends)
        {
            var seen = back * (ship.Transform.ToWorld(middle + half * end) - eye);
            var place = new Vector2(seen.X, seen.Y) / MathF.Max(seen.Z, 1);
            (least, most) = (Vector2.Min(least, place), Vector2.Max(most, place));
        }
    }
}
