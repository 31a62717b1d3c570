/// <summary>Changes the hue, the saturation or the brightness of a colour and leaves the rest: in shares, or in whole degrees of 360.</summary>
public static class Colorx
{
    private const float Degrees = 360;

    public static void Hue(ref Color color, int hue) => Hue(ref color, hue / Degrees);
    public static void Hue(ref Color color, float hue) => color = (HsbColor.From(color) with { Hue = hue }).ToColor();

    public static void Saturation(ref Color color, int saturation) => Saturation(ref color, saturation / Degrees);
    public static void Saturation(ref Color color, float saturation) => color = (HsbColor.From(color) with { Saturation = saturation }).ToColor();

    public static void Brightness(ref Color color, int brightness) => Brightness(ref color, brightness / Degrees);
    public static void Brightness(ref Color color, float brightness) => color = (HsbColor.From(color) with { Brightness = brightness }).ToColor();

    /// <summary>Mixes two by the way around the circle of hues, so that what lies between them doesn't turn grey.</summary>
    public static Color Slerp(Color a, Color b, float t) => HsbColor.Lerp(HsbColor.From(a), HsbColor.From(b), t).ToColor();
}
