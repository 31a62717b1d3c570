namespace KelmSpace;

/// <summary>
/// Turns the camera of a battle to the two ships, wherever the clips have taken all three. It never stands in a hull, and in a
/// narrow window it sees as much to the sides as in a wide one.
/// </summary>
public sealed class BattleCameraAim : LayeredCamShotModifier
{
    private const float Clearance = 0.7f, UsualShape = 16 / 9f;

    /// <summary>Whom it looks at: 0 is the player's ship, 1 the opponent's; between them it has both in view.</summary>
    public float Focus { get; set; } = 0.5f;

    public BattleShotController? Battle { get; set; }

    public override int GetPriority() => -1;

    public override void Modify(ref LayeredCamMgr.CamData data)
    {
        if (Battle?.ship1.model is not { } ours || Battle.ship2.model is not { } theirs) return;
        data.pos = Battle.KeepOutside(data.pos, Clearance);
        var way = Vector3.Lerp((ours.Transform.Position - data.pos).Normalized, (theirs.Transform.Position - data.pos).Normalized, Focus);
        data.rot = Angles.Look(way, Battle.Transform.Up) * Transform.LocalRotation;
        var shape = Window.Size.X / Window.Size.Y;
        if (shape < UsualShape) data.FOV = 2 * MathF.Atan(MathF.Tan(data.FOV / 2 * Angles.ToRadians) * UsualShape / shape) * Angles.ToDegrees;
    }
}
