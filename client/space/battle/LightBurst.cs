namespace Space;

/// <summary>
/// A flash, an impact, an explosion: light that comes and goes with its object. Nothing of it is kept from frame to frame; each
/// piece follows from its number and the time.
/// </summary>
public sealed class LightBurst : Component, ILightSource
{
    private const float RingTime = 0.7f, LongestFlash = 0.5f;

    private double _start;
    private int _seed;

    /// <summary>The seconds that it takes, or that a round of it takes.</summary>
    public float Life { get; set; } = 0.6f;
    public bool Loops { get; set; }
    public Color Color { get; set; } = Color.White;

    /// <summary>The colour of the side that fires, laid over its own.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>How large the light in its middle is, and the ring that runs out from it.</summary>
    public float Flash { get; set; }
    public float Ring { get; set; }

    /// <summary>How far its light runs out to both sides in the lens.</summary>
    public float Streak { get; set; }

    /// <summary>How many sparks fly, how far, and how much to all sides rather than ahead, from 0 to 1.</summary>
    public int Sparks { get; set; }
    public float SparkSize { get; set; } = 1;
    public float Reach { get; set; } = 1;
    public float Spread { get; set; } = 1;

    /// <summary>How many clouds of fire and smoke rise, and how large each becomes.</summary>
    public int Clouds { get; set; }
    public float CloudSize { get; set; } = 1;

    public void Shine(LightSheet sheet)
    {
        var age = (float)(Clock.Time - _start);
        if (age >= Life && !Loops) return;
        var share = age % Life / Life;
        var (at, color) = (Transform.Position, Color * Tint);
        if (Clouds > 0) Burn(sheet, at, age, share);
        var flash = MathF.Min(Life, LongestFlash);
        if (Flash > 0 && age < flash) Glare(sheet, at, color, 1 - age / flash);
        if (Ring > 0 && share < RingTime)
        {
            var left = 1 - share / RingTime;
            sheet.Ring(at, Ring * (1 - left * left), color.WithAlpha(left * left));
        }
        if (Sparks > 0) sheet.Burst(at, Reach, Sparks, _seed, share, color, Transform.Forward * (1 - Spread), Spread, SparkSize);
    }

    protected override void OnEnabled()
    {
        (_start, _seed) = (Clock.Time, Chance.Range(0, 60));
        LightSheet.Add(this);
    }

    protected override void OnDisabled() => LightSheet.Remove(this);

    private void Glare(LightSheet sheet, Vector3 at, Color color, float left)
    {
        var size = MathF.Min(Flash, sheet.Largest(at));
        sheet.Spot(at, size * (1.3f - 0.3f * left), color.WithAlpha(left));
        sheet.Spot(at, size * 0.4f * left, Color.White);
        if (Streak > 0) sheet.Streak(at, Streak * left, size * 0.16f, color.WithAlpha(left));
    }

    /// <summary>Each cloud is born as fire, rises, and ends as smoke.</summary>
    private void Burn(LightSheet sheet, Vector3 at, float age, float share)
    {
        for (var i = 0; i < Clouds; i++)
        {
            var (side, part) = LightSheet.Way(_seed + i * 7);
            var old = Loops ? (age / Life + (float)i / Clouds) % 1 : Math.Clamp(share * (1 + part * 0.3f), 0, 1);
            // At the beginning of a fire that goes on, not every cloud has been born.
            if (old >= 1 || Loops && old * Life > age) continue;
            var place = at + side * (CloudSize * (Loops ? 0.12f + 0.5f * old : 0.25f + 0.5f * old * part));
            var (size, turn) = (CloudSize * (0.45f + 0.75f * MathF.Sqrt(old)), part * 6 + old);
            var faint = old < 0.1f ? old * 10 : 1;
            sheet.Smoke(place, size * 1.15f, new Color(0.05f, 0.05f, 0.06f, 0.5f * (1 - old) * faint), _seed + i, turn);
            if (old < 0.6f) sheet.Fire(place, size, Color.WithAlpha((1 - old / 0.6f) * faint), _seed + i, turn);
        }
    }
}
