/*
 * Holds colours and water values that PlanetRandomizer copies into a planet and its clouds;
 * GasGiantRandomizer takes only the two atmosphere colours from it.
 */
namespace KelmSpace;

/// <summary>Colours of a planet's air and water.</summary>
public sealed class PlanetAtmospherePaletteAsset
{
    public Color WaterDiffuse { get; set; } = new(0.05f, 0.16f, 0.27f);
    public Color ShorelineColor { get; set; } = new(0.1f, 0.37f, 0.5f);
    public float WaterSpecular { get; set; }
    public float WaterEmissive { get; set; }
    public Color AtmosphereNear { get; set; } = new(0.6f, 0.8f, 1, 0.4f);
    public Color AtmosphereFar { get; set; } = new(0.6f, 0.8f, 1, 0.5f);
    public Color CloudColor { get; set; } = Color.White;
}
