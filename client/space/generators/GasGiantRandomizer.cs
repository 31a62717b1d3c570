/*
 * Picks a palette, then one of that palette's airs, and writes them with random curve values into
 * the gas giant's descriptor on the same object, or does nothing without one.
 */
namespace KelmSpace;

/// <summary>Another giant of clouds each time.</summary>
public sealed class GasGiantRandomizer : GeneratorBase
{
    /// <summary>
    /// Read once, at the start, so it has to be filled by then.
    /// </summary>
    public List<PlanetPaletteAsset> Palettes { get; } = [];

    public Curve AtmosphereHeight { get; } = Curve.Line(0, 0.3f, 1, 1);
    public Curve Turbulence { get; } = Curve.Line(0, 0.1f, 1, 0.6f);
    public Curve Bands { get; } = Curve.Line(0, 0.6f, 1, 1.5f);

    protected override void OnStarted()
    {
        if (Get<GasGiantDescriptor>() is not { } planet) return;
        var palette = Chance.Pick(Palettes);
        var air = Chance.Pick(palette.Airs);
        (planet.Seed, planet.SurfaceGradient, planet.OverlayColor) = (AnySeed(), palette.SurfaceGradient, palette.OverlayColor);
        (planet.Turbulence, planet.Bands) = (EvalAnimCurve(Turbulence), EvalAnimCurve(Bands));
        (planet.AtmosphereNear, planet.AtmosphereFar, planet.AtmosphereHeight) = (air.AtmosphereNear, air.AtmosphereFar, EvalAnimCurve(AtmosphereHeight));
        // Comes last, after all the values are written.
        planet.Apply();
    }
}
