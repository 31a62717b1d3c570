/*
 * Checks when a video ad may be offered, how long its placements pause afterwards and how a
 * provider's signals become a result. The provider, the placements and their timers are static, so
 * the constructor and Dispose both set the provider and clear the timers. The limits that the
 * server would send are written straight into the account's environment. Most of the work goes
 * through an AdContext, which reserves a placement, makes it active and shows the film.
 */
using Corvane.Ads;
using CorvaneEngine;

namespace Tests;

public sealed class VideoAdsTests : GameTest
{
    private readonly Films _films = new();
    private readonly AdContext _context = new();

    public VideoAdsTests()
    {
        VideoAds.AdProvider = _films;
        // The placements live as long as the program.
        VideoAds.ClearAllTimers();
        // The master limit pauses all placements for 10 minutes after a film; the others pause
        // only their own. A chance of 1 offers a film each time, 0 never. Warp gets no entry on
        // purpose.
        Limit("master_limit", 1, 10);
        Limit("qvm_rewarded_scan", 1, 60);
        Limit("qvm_rewarded_zarvo", 0, 60);
    }

    private static VideoAds Scan => VideoAds.qvm_rewarded_scan;
    private static VideoAds Warp => VideoAds.qvm_rewarded_warp;

    public override void Dispose()
    {
        VideoAds.AdProvider = new NullAdProvider();
        VideoAds.ClearAllTimers();
        base.Dispose();
    }

    [Fact]
    public void TheServerAndChanceDecideWhatIsOffered()
    {
        Assert.True(Run(_context.TryReserveAsync(Scan)));
        Assert.False(UIMgr.Instance.IsAnyUILocked);
        // Never by chance, and not named by the server.
        Assert.False(Run(_context.TryReserveAsync(VideoAds.qvm_rewarded_zarvo)));
        Assert.False(Run(_context.TryReserveAsync(Warp)));
        VideoAds.AdProvider = new NullAdProvider();
        Assert.False(Run(_context.TryReserveAsync(Scan)));
    }

    [Fact]
    public void AfterAFilmItsPlaceAndAllOthersPause()
    {
        var changes = 0;
        _context.ActiveChannelChanged.Add(() => changes++);
        Assert.True(Run(_context.TryReserveAndActivateChannelAsync(Scan)));
        Assert.True(_context.IsActive(Scan));
        // A film that isn't watched to the end leaves the placement active and starts no pause.
        _films.Answer = false;
        Assert.False(Run(_context.TryWatchAsync(Scan)));
        Assert.True(_context.IsActive(Scan) && Scan.IsAllowed);

        _films.Answer = true;
        Assert.True(Run(_context.TryWatchAsync(Scan)));
        // Two changes in all: one when the placement became active, one when the watched film
        // released it. The failed attempt added none.
        Assert.Equal((false, 2), (_context.IsActive(Scan), changes));
        Assert.False(Warp.IsAllowed);
        Time.Leap(TimeSpan.FromMinutes(11));
        // After 11 minutes the general pause of 10 is over, but Scan's own 60 are not. Another 50
        // make it 61.
        Assert.Equal((true, false), (Warp.IsAllowed, Scan.IsAllowed));
        Time.Leap(TimeSpan.FromMinutes(50));
        Assert.True(Scan.IsAllowed);
    }

    [Fact]
    public void AButtonIsMarkedWhileItLeadsToAFilm()
    {
        var icon = Templates.Create<AdNotificationIcon>("AdNotificationIcon", new SceneObject("button", isRect: true));
        icon.Set(Scan);
        var seen = new List<float> { icon.Get<CanvasGroup>()!.Alpha };
        // The icon follows the default context, so this test uses that one instead of its own.
        Assert.True(Run(AdContext.Default.TryReserveAndActivateChannelAsync(Scan)));
        Frames(2);
        seen.Add(icon.Get<CanvasGroup>()!.Alpha);
        AdContext.Default.CancelActive(Scan);
        Frames(2);
        seen.Add(icon.Get<CanvasGroup>()!.Alpha);
        Assert.Equal([0, 1, 0], seen);
    }

    /// <summary>The provider tells of the reward when it likes.</summary>
    [Theory]
    [InlineData(30, true)]
    [InlineData(90, false)]
    public void ARewardMayFollowTheEndOfTheFilm(int frames, bool isWatched)
    {
        // The sound is silent only between Opened and Closed. After closing, the requester waits a
        // while for the reward: 30 frames are within that time, 90 are beyond it, and the answer
        // is then already false.
        var volume = Mixer.Main.GetLevel("MasterVolume");
        var requester = new AdRequester(1);
        var answer = requester.Begin();
        requester.Opened();
        Assert.Equal(Mixer.Silence, Mixer.Main.GetLevel("MasterVolume"));
        requester.Closed();
        Assert.Equal(volume, Mixer.Main.GetLevel("MasterVolume"));
        Frames(frames);
        requester.Rewarded();
        Assert.Equal(isWatched, Run(answer));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheTestFilmPaysAtItsEnd(bool isWatched)
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPanels();
        var answer = new TestAdProvider().ShowAd(Scan.Key);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<AdFilmPanel>());
        Frames(60);
        if (!isWatched) Press("close");
        // Long enough for the film to run out by itself. The panel has to be gone in both cases,
        // but only the film that wasn't closed early pays.
        Frames(400);
        Assert.Equal((isWatched, false), (Run(answer), UIMgr.Instance.IsPanelOpen<AdFilmPanel>()));
    }

    private static void Limit(string key, float chance, int minutes) =>
        Account.Instance.environment.videoAdCampaignLimit[key] = new() { chance = chance, period_minutes = minutes };

    private sealed class Films : IAdProvider
    {
        public bool Answer { get; set; } = true;

        public string ProviderGameId => "";
        public bool IsInitialized => true;
        public bool IsInTestMode => true;

        public void Initialize(string userId, PlayerEnvironment environment, bool consent) { }
        public Task<bool> AdIsReady(string campaignKey) => Task.FromResult(true);
        public Task<bool> ShowAd(string campaignKey) => Task.FromResult(Answer);
    }
}
