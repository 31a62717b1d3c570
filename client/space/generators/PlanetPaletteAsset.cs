namespace KelmSpace;

/// <summary>A kind of ground, with colours that suit it.</summary>
public sealed class PlanetPaletteAsset
{
    public PlanetSurface Surface { get; set; }
    public Gradient SurfaceGradient { get; set; } = new();
    public Color OverlayColor { get; set; }

    /// <summary>One of them is chosen; without any, nobody lives there.</summary>
    public List<Color> NightLightColors { get; set; } = [];

    /// <summary>One of them is chosen.</summary>
    public List<PlanetAtmospherePaletteAsset> Airs { get; } = [];
}
