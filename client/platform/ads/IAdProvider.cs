using CorvaneEngine;

namespace Corvane.Ads;

/// <summary>Has films of advertisers, for which the player gets something.</summary>
public interface IAdProvider
{
    /// <summary>How the provider knows the game.</summary>
    string ProviderGameId { get; }

    bool IsInitialized { get; }
    bool IsInTestMode { get; }

    void Initialize(string userId, PlayerEnvironment environment, bool consent);

    Task<bool> AdIsReady(string campaignKey);

    /// <summary>Gives, once that is certain, whether the player has watched to the reward.</summary>
    Task<bool> ShowAd(string campaignKey);
}
