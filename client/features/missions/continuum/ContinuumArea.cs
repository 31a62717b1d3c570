/*
 * Lets players navigate to the continuum panel while its feature is enabled.
 */
using Game;

public sealed class ContinuumArea() : NavigationArea("ContinuumMissionPanel", FeatureUnlocks.GfContinuum, "continuum")
{
    public override bool Exists => base.Exists && FeatureUnlocks.FeatureIsEnabled(FeatureUnlocks.GfContinuum);
}
