/*
 * Draws brackets that face the camera around the opponent of the ship this component hangs under.
 * Enabling it notes the time and joins the light sheet, and disabling it leaves the sheet. Shine
 * reads ship, hull and camera afresh, so only the start time is kept between calls.
 */
using KelmSpace;

namespace Space;

/// <summary>Four corners of light around the opponent of a ship that has the better position.</summary>
public sealed class TargetMark : Component, ILightSource
{
    private const float Arrival = 0.4f, Room = 1.15f, Corner = 0.28f, Width = 0.09f;

    private double _start;

    public void Shine(LightSheet sheet)
    {
        if (Object.GetInParents<SpaceShipModel>() is not { opponent: { hull: { IsShown: true, Cloak: < 0.5f } hull } } ship || Camera.Main is not { } eye) return;
        var (middle, half) = hull.Extent;
        var scale = Vector3.Distance(hull.Transform.ToWorld(Vector3.Right), hull.Transform.Position);
        // They close in on the ship from afar.
        var here = Math.Clamp((float)(Clock.Time - _start) / Arrival, 0, 1);
        // The last factor eases from 2 to 1 over Arrival: 2 at the start, 1.25 after 0.2 s, 1 from
        // 0.4 s on.
        var size = MathF.Max(half.X, half.Z * 0.6f) * scale * Room * (2 - here * (2 - here));
        var at = hull.Transform.ToWorld(middle);
        var (right, up) = (eye.Transform.Right * size, eye.Transform.Up * (size * 0.7f));
        var width = Width * size / 2;
        var color = ship.weaponColor.WithAlpha(0.9f * here);
        for (var i = 0; i < 4; i++)
        {
            var (x, y) = (i % 2 * 2 - 1, i / 2 * 2 - 1);
            var corner = at + right * x + up * y;
            sheet.Ray(corner, corner - right * (x * Corner), width, color);
            // Up is only 0.7 as long as right, so 1.4 makes both arms about equal: 0.274 against
            // 0.28 of size.
            sheet.Ray(corner, corner - up * (y * Corner * 1.4f), width, color);
        }
    }

    protected override void OnEnabled()
    {
        _start = Clock.Time;
        LightSheet.Add(this);
    }

    protected override void OnDisabled() => LightSheet.Remove(this);
}
