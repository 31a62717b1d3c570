namespace KelmSpace;

/// <summary>Colours of a sky that suit each other.</summary>
public sealed class NebulaPaletteAsset
{
    /// <summary>The largest cloud has one of these.</summary>
    public Gradient Main { get; set; } = new();

    /// <summary>All others have one of these.</summary>
    public Gradient Secondary { get; set; } = new();

    public Color FogColor { get; set; }
    public Color DustColor { get; set; } = new(0.004f, 0.008f, 0.018f, 0.65f);
    public Color MistColor { get; set; }
    public Curve FogAlpha { get; } = Curve.Line(0, 0, 1, 1);
}
