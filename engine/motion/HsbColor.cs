namespace Engine;

/// <summary>A colour by hue, saturation and brightness, each from 0 to 1.</summary>
public readonly record struct HsbColor(float Hue, float Saturation, float Brightness, float Alpha = 1)
{
    public static HsbColor From(Color color)
    {
        var max = MathF.Max(color.R, MathF.Max(color.G, color.B));
        var spread = max - MathF.Min(color.R, MathF.Min(color.G, color.B));
        if (max <= 0 || spread <= 0) return new(0, 0, MathF.Max(0, max), color.A);
        var sixth = color.G == max ? 2 + (color.B - color.R) / spread
            : color.B == max ? 4 + (color.R - color.G) / spread
            : (color.G - color.B) / spread;
        return new(Angles.Repeat(sixth / 6, 1), spread / max, max, color.A);
    }

    public Color ToColor() => new(Channel(5), Channel(3), Channel(1), Alpha);

    /// <summary>Mixes two, the hue by the shorter way around. Greys take on the hue of the other, black its saturation as well.</summary>
    public static HsbColor Lerp(HsbColor a, HsbColor b, float share)
    {
        share = Math.Clamp(share, 0, 1);
        if (a.Brightness == 0) a = b with { Brightness = 0, Alpha = a.Alpha };
        else if (b.Brightness == 0) b = a with { Brightness = 0, Alpha = b.Alpha };
        else if (a.Saturation == 0) a = a with { Hue = b.Hue };
        else if (b.Saturation == 0) b = b with { Hue = a.Hue };
        return new(
            Angles.Repeat(a.Hue + Angles.Between(a.Hue * 360, b.Hue * 360) / 360 * share, 1),
            float.Lerp(a.Saturation, b.Saturation, share), float.Lerp(a.Brightness, b.Brightness, share), float.Lerp(a.Alpha, b.Alpha, share));
    }

    private float Channel(int offset)
    {
        var k = (offset + Hue * 6) % 6;
        return Brightness * (1 - Saturation * Math.Clamp(MathF.Min(k, 4 - k), 0, 1));
    }
}
