/*
 * Tells whether a feature is open: the config supplies the level to show, the character decides.
 */
using Game;

/// <summary>Which features the player's level has opened.</summary>
public sealed partial class Account
{
    public bool CanParticipate(string featureKey, out int minLevel)
    {
        minLevel = ConfigFromServer.Instance.featuresUnlockConfig.GetUnlockLevelForFeature(featureKey);
        return character.IsFeatureUnlocked(featureKey);
    }

    /// <summary>
    /// CanParticipate stands first, so minLevel is set even while npe_complete is false.
    /// </summary>
    public bool CanParticipateInEvents(out int minLevel) => CanParticipate(FeatureUnlocks.GfEvents, out minLevel) && npe_complete;

    public bool CanParticipateInEvents() => CanParticipateInEvents(out _);
}
