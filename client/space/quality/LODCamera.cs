/*
 * Carries the level of quality over to the effects that are found beside it. Being enabled
 * registers it with PerformanceManager, which calls Apply at once and again whenever a level is
 * applied; being disabled ends that. Effects that the object lacks are passed over.
 */
using KelmSpace;

/// <summary>Switches the effects of the camera on its object as the level of quality says.</summary>
[Attached]
public sealed class LODCamera : Component
{
    public void Apply(PerformanceManager.Level l)
    {
        // On the ld variant all five effects stay off, whatever their own switches say.
        var hasEffects = l.bundleVariantLevel != AssetBundleManager.BundleVariantLevel.ld;
        if (Get<LensAberration>() is { } aberration)
        {
            aberration.Enabled = hasEffects && l.aberationEnabled;
            aberration.blur = l.aberationBlurEnabled ? 0.5f : 0;
        }
        if (Get<LensDirtiness>() is { } lens) (lens.Enabled, lens.Iterations) = (hasEffects && l.lensEnabled, l.lensIteration);
        if (Get<OffScreenParticleCamera>() is { } particles) (particles.Enabled, particles.factor) = (hasEffects && l.offScreenEnabled, l.offScreenFactor);
        Get<DistortionImageEffect>()?.Enabled = hasEffects && l.distortionEnabled;
        Get<AlphaSortedGlobalFog>()?.Enabled = hasEffects && l.alphaFogEnabled;
    }

    protected override void OnEnabled() => PerformanceManager.instance.RegisterCamera(this);

    protected override void OnDisabled()
    {
        if (PerformanceManager.exists) PerformanceManager.instance.UnregisterCamera(this);
    }
}
