/*
 * Draws an endless stream of craft from the ship above it in the tree to that ship's opponent,
 * placing them by the clock alone. It is on the LightSheet's list only while enabled.
 */
using KelmSpace;

namespace Space;

/// <summary>Small craft that cross over from a ship to its opponent, one after the other.</summary>
public sealed class BoardingParty : Component, ILightSource
{
    private const int Count = 5;
    private const float Flight = 2.2f, Curve = 0.12f, Tail = 0.05f;

    public Color Color { get; set; } = Color.White;

    /// <summary>How much of the way they manage.</summary>
    public float Reach { get; set; } = 1;

    public void Shine(LightSheet sheet)
    {
        if (Object.GetInParents<SpaceShipModel>() is not { opponent: { } goal } ship) return;
        var (from, to) = (ship.Transform.Position, goal.Transform.Position);
        var way = to - from;
        var time = (float)(Clock.Time % 3600) / Flight;
        for (var i = 0; i < Count; i++)
        {
            // The craft are spaced a fifth of the flight apart, and each starts over after 2.2
            // seconds.
            var share = (time + (float)i / Count) % 1;
            var aside = LightSheet.Way(i * 7).Way * (way.Length * Curve);
            var (at, before) = (At(share), At(MathF.Max(0, share - Tail)));
            // Fades in and out over the outer fifths, which hides the jump back to the start.
            var seen = MathF.Min(1, 5 * MathF.Min(share, 1 - share));
            sheet.Ray(before, at, 0.12f, Color.WithAlpha(0.7f * seen));
            sheet.Spot(at, 0.42f, Color.WithAlpha(seen));
            sheet.Spot(at, 0.16f, Color.White.WithAlpha(seen));

            // Reach shortens the way but not the sideways arc, which is widest at half the flight.
            Vector3 At(float part) => from + way * (part * Reach) + aside * MathF.Sin(part * MathF.PI);
        }
    }

    protected override void OnEnabled() => LightSheet.Add(this);

    protected override void OnDisabled() => LightSheet.Remove(this);
}
