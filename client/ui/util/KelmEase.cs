/// <summary>Curves from 0 to 1. The digits of a name give the curve's values at its start, middle point and end.</summary>
public static class KelmEase
{
    /// <summary>
    /// The greater the strength, the later the rise: 0.5 gives 0.25 at strength 2, while strength 1
    /// is a straight line.
    /// </summary>
    public static float EaseIn(float f, float strength) => MathF.Pow(f, strength);

    public static float EaseOut(float f, float strength) => 1 - MathF.Pow(1 - f, strength);

    public static float EaseInOut(float f, float strength) =>
        f < 0.5f ? 0.5f * MathF.Pow(2 * f, strength) : 1 - 0.5f * MathF.Pow(2 - 2 * f, strength);

    public static float Hermite(float f) => f * f * (3 - 2 * f);

    public static float Interp011(float value, float middle) => Share(value / middle);

    /// <summary>
    /// Expects a value up to 1 and a middle below 1, since the division follows the clamp. With
    /// middle 0.6, 0.8 gives 0.2 / 0.4 = 0.5.
    /// </summary>
    public static float Interp001(float value, float middle) => Share(value - middle) / (1 - middle);

    /// <summary>
    /// Both branches come to 1 at the middle, so the curve has no jump.
    /// </summary>
    public static float Interp010(float value, float middle) => value < middle ? Interp011(value, middle) : Interp110(value, middle);

    public static float Interp110(float value, float middle) => 1 - Interp001(value, middle);

    public static float Interp100(float value, float middle) => 1 - Interp011(value, middle);

    public static float Interp101(float value, float middle) => 1 - Interp010(value, middle);

    private static float Share(float value) => Math.Clamp(value, 0, 1);
}
