/*
 * Plays an AdFilmPanel instead of a real advertisement: ShowAd begins a request, the panel reports
 * to the requester, and that completes the task the caller awaits.
 */
using CorvaneEngine;

namespace Corvane.Ads;

/// <summary>Always has a film of five seconds: <c>VideoAds.AdProvider = new TestAdProvider()</c>.</summary>
public sealed class TestAdProvider : IAdProvider
{
    private AdRequester _requester = new(1);

    public string ProviderGameId => "test";
    public bool IsInitialized { get; private set; }
    public bool IsInTestMode => true;

    public void Initialize(string userId, PlayerEnvironment environment, bool consent)
    {
        _requester = new(environment.ironSourceAdTimeout);
        IsInitialized = true;
    }

    public Task<bool> AdIsReady(string campaignKey) => Task.FromResult(true);

    public Task<bool> ShowAd(string campaignKey)
    {
        // Begun before the panel opens, so that its reports find a pending request; an older one
        // still waiting gets false.
        var answer = _requester.Begin();
        UIMgr.Instance.EnsurePanel<AdFilmPanel>(panel => panel.Play(_requester)).Catch(_ => _requester.Failed());
        return answer;
    }
}
