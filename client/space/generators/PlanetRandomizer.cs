/*
 * Writes a random palette, and one of the airs that belong to it, into the planet's descriptor and
 * applies it. If a child object has clouds, they get their own seed and the same air's cloud
 * colour afterwards. Without a descriptor nothing happens, not even to the clouds.
 */
namespace KelmSpace;

/// <summary>Another planet with a ground each time.</summary>
public sealed class PlanetRandomizer : GeneratorBase
{
    public List<PlanetPaletteAsset> Palettes { get; } = [];

    /// <summary>Only seas have any.</summary>
    public Curve WaterHeight { get; } = Curve.Line(0, 0.4f, 1, 0.75f);
    /// <summary>
    /// EvalAnimCurve draws between the first and last key times, so an end at 1.5 still gives
    /// heights from 0.3 to 1.
    /// </summary>
    public Curve AtmosphereHeight { get; } = Curve.Line(0, 0.3f, 1.5f, 1);
    public Curve CloudSpeed { get; } = Curve.Line(0, 0, 1, 0.3f);
    public Curve CloudDensity { get; } = Curve.Line(0, 0.1f, 1, 0.6f);

    protected override void OnStarted()
    {
        if (Get<PlanetDescriptor>() is not { } planet) return;
        var palette = Chance.Pick(Palettes);
        var air = Chance.Pick(palette.Airs);
        (planet.Seed, planet.Surface, planet.SurfaceGradient, planet.OverlayColor) = (AnySeed(), palette.Surface, palette.SurfaceGradient, palette.OverlayColor);
        planet.NightLightColor = palette.NightLightColors.Count > 0 ? Chance.Pick(palette.NightLightColors) : default;
        // The 0 clears any height that the descriptor held before.
        planet.WaterHeight = palette.Surface == PlanetSurface.Ocean ? EvalAnimCurve(WaterHeight) : 0;
        (planet.WaterDiffuse, planet.ShorelineColor, planet.WaterSpecular, planet.WaterEmissive) = (air.WaterDiffuse, air.ShorelineColor, air.WaterSpecular, air.WaterEmissive);
        (planet.AtmosphereNear, planet.AtmosphereFar, planet.AtmosphereHeight) = (air.AtmosphereNear, air.AtmosphereFar, EvalAnimCurve(AtmosphereHeight));
        planet.Apply();
        // The planet is already applied here, so one without clouds is complete.
        if (Object.GetInChildren<Clouds>() is not { } clouds) return;
        (clouds.Seed, clouds.CloudSpeed, clouds.CloudDensity, clouds.CloudColor) = (AnySeed(), EvalAnimCurve(CloudSpeed), EvalAnimCurve(CloudDensity), air.CloudColor);
        clouds.Forget();
    }
}
