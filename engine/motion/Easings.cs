namespace Engine;

public static class Easings
{
    private const float Overshoot = 1.70158f;

    /// <summary>The easing of tweens that were given none.</summary>
    public const Ease Default = Ease.OutSine;

    /// <summary>The eased share for a share of the time; both run from 0 to 1, though some easings swing beyond.</summary>
    public static float Apply(this Ease ease, float t)
    {
        if (ease == Ease.Linear) return t;
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        var (family, direction) = Math.DivRem((int)ease - 1, 3);
        return direction switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2,
        };
    }

    private static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t * t,
        2 => 1 - MathF.Sqrt(1 - t * t),
        // The curve is shifted a little, so that it really begins at 0.
        3 => (MathF.Pow(2, 10 * (t - 1)) - 1 / 1024f) / (1 - 1 / 1024f),
        4 => t * t * ((Overshoot + 1) * t - Overshoot),
        _ => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
    };
}
