using KelmSpace;

namespace Space;

/// <summary>Lights that break out of the plates of the ship on which they hang, now here, now there.</summary>
public sealed class PlateLights : Component, ILightSource
{
    private const int Tries = 4;

    public Color Color { get; set; } = Color.White;

    /// <summary>How many there are at a time, how large, and for how long each.</summary>
    public int Count { get; set; } = 6;
    public float Size { get; set; } = 0.6f;
    public float Life { get; set; } = 0.5f;

    /// <summary>How many sparks fly from each.</summary>
    public int Sparks { get; set; }

    /// <summary>How far a current runs along the hull from each.</summary>
    public float Current { get; set; }

    public void Shine(LightSheet sheet)
    {
        if (Object.GetInParents<SpaceShipModel>() is not { hull: { IsShown: true, Skin.Length: > 0 } hull }) return;
        var time = (float)(Clock.Time % 3600) / Life;
        for (var i = 0; i < Count; i++)
        {
            var age = time + (float)i / Count;
            var (round, share) = ((int)age, age % 1);
            var (at, out_) = Place(hull, sheet.Eye, round * Count + i);
            var left = 1 - share;
            sheet.Spot(at, Size * (0.5f + left), Color.WithAlpha(left));
            sheet.Spot(at, Size * 0.4f * left, Color.White.WithAlpha(left));
            if (Sparks > 0) sheet.Burst(at, Size * 1.6f, Sparks, round + i * 5, share, Color, out_, 0.6f, Size);
            if (Current > 0) Run(sheet, at, out_, round * Count + i, left);
        }
    }

    protected override void OnEnabled() => LightSheet.Add(this);

    protected override void OnDisabled() => LightSheet.Remove(this);

    /// <summary>A corner of a plate that the camera sees, if one is found soon.</summary>
    private static (Vector3 At, Vector3 Out) Place(ShipModel hull, Vector3 eye, int number)
    {
        var skin = hull.Skin;
        var (at, way) = (Vector3.Zero, Vector3.Up);
        for (var i = 0; i < Tries; i++)
        {
            var corner = skin[(int)((uint)((number * Tries + i) * 2654435761u) % (uint)skin.Length)];
            at = hull.Transform.ToWorld(corner.Position);
            way = hull.Transform.ToWorld(corner.Position + corner.Normal) - at;
            if (Vector3.Dot(way, eye - at) > 0) break;
        }
        return (at, way.Normalized);
    }

    /// <summary>Three short strokes, each a little aside from the one before.</summary>
    private void Run(LightSheet sheet, Vector3 from, Vector3 away, int seed, float left)
    {
        for (var i = 0; i < 3; i++)
        {
            var way = LightSheet.Way(seed * 3 + i + 61 * 1000).Way;
            var to = from + (way - away * Vector3.Dot(way, away)) * (Current / 3) + away * (0.03f * Current);
            sheet.Ray(from, to, Size * 0.16f * left, Color.WithAlpha(left));
            from = to;
        }
    }
}
