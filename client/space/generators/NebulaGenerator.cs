/*
 * Fills the sky's descriptor with one palette's colours and a few random shells of cloud, then
 * applies it; without a descriptor it does nothing.
 */
namespace KelmSpace;

/// <summary>Another sky each time.</summary>
public sealed class NebulaGenerator : GeneratorBase
{
    public List<NebulaPaletteAsset> Palettes { get; } = [];

    /// <summary>
    /// The cast to int drops the fraction, so 4.7 gives 4 shells. Ending at 4.99 makes 2, 3 and 4
    /// about equally likely and keeps 5 out.
    /// </summary>
    public Curve NumberToGenerate { get; } = Curve.Line(0, 2, 100, 4.99f);
    public Curve BrightnessDistribution { get; } = Curve.Line(0, 0.6f, 100, 1.2f);
    public Curve DistortionDistribution { get; } = Curve.Line(0, 0.4f, 100, 0.95f);
    public Curve NebulaScales { get; } = Curve.Line(0, 0.8f, 1, 1.6f);

    protected override void OnStarted()
    {
        if (Get<NebulaDescriptor>() is not { } sky) return;
        var palette = Chance.Pick(Palettes);
        (sky.Seed, sky.Scale, sky.Distortion) = (AnySeed(), EvalAnimCurve(NebulaScales), EvalAnimCurve(DistortionDistribution));
        (sky.fogColor, sky.dustColor, sky.mistColor, sky.fogAlpha) = (palette.FogColor, palette.DustColor, palette.MistColor, EvalAnimCurve(palette.FogAlpha));
        // The old shells must go first, since an empty list is what marks the first new one, with
        // the main colour and full spread.
        sky.Shells.Clear();
        for (var i = (int)EvalAnimCurve(NumberToGenerate); i > 0; i--)
        {
            var isFirst = sky.Shells.Count == 0;
            sky.Shells.Add(new()
            {
                Color = (isFirst ? palette.Main : palette.Secondary).At(Chance.Value),
                Brightness = EvalAnimCurve(BrightnessDistribution),
                Toward = Chance.OnSphere(),
                Spread = isFirst ? 1 : Chance.Range(0.3f, 0.9f),
            });
        }
        sky.Apply();
    }
}
