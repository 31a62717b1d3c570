using KelmSpace;

/// <summary>
/// A wave that runs from the ship to the horizon when it scans a place, and lights the outlines of all that it passes. Between two
/// scans nothing is drawn.
/// </summary>
public sealed class CameraScanFX : CameraEffect
{
    private const float DimmedSun = 0.45f, DimTime = 0.7f;

    private double _startingTime;

    /// <summary>How long the wave takes, in seconds.</summary>
    public float dur { get; set; } = 4;

    public Color color { get; set; } = new(0.35f, 0.9f, 1);

    protected override Material Material { get; } = new(Shader.ForPicture("scan_wave", "#include \"scan_wave\"")) { Blend = BlendMode.Solid };
    protected override int Order => 6;

    public void ActivateScan()
    {
        // The wave is seen better while the sun holds its breath.
        if (SunLight.exists)
            PropertyModifier.InOut(SunLight.instance, "Intensity", static sun => sun.Intensity, static (sun, v) => sun.Intensity = v, DimmedSun, DimTime, dur - DimTime, PropertyEntry.Mode.Multiply);
        // Where no other effect is drawn, the ship's own beam has to do.
        if (AssetBundleManager.variantLevel == AssetBundleManager.BundleVariantLevel.ld) return;
        _startingTime = Clock.Time;
        Enabled = true;
    }

    public void ResetScan() => Enabled = false;

    protected override void OnCreated()
    {
        base.OnCreated();
        Enabled = false;
    }

    protected override void OnFrame()
    {
        if (Clock.Time - _startingTime > dur) ResetScan();
    }

    protected override void Prepare(RenderTarget picture)
    {
        picture.Finish(withDepth: true);
        Material.Set("passed", (float)((Clock.Time - _startingTime) / dur));
        Material.Set("color", color);
    }
}
