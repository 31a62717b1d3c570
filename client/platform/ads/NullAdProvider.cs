using CorvaneEngine;

namespace Corvane.Ads;

/// <summary>Never has a film, so that no button offers one.</summary>
public sealed class NullAdProvider : IAdProvider
{
    public string ProviderGameId => "";
    public bool IsInitialized => false;
    public bool IsInTestMode => false;

    public void Initialize(string userId, PlayerEnvironment environment, bool consent) { }

    public Task<bool> AdIsReady(string campaignKey) => Task.FromResult(false);

    public Task<bool> ShowAd(string campaignKey) => Task.FromResult(false);
}
