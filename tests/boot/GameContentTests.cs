/*
 * Checks the game's own content instead of bundles made for a test. After LoadContent, one test
 * loads whatever the manifest names, and the others read single settings out of the content and
 * look at what the game makes of them.
 */
using Kelm.Scripts.IAP;

namespace Tests;

public class GameContentTests : GameTest
{
    [Fact]
    public void EveryBundleOfTheGameLoads()
    {
        LoadContent();
        var manager = AssetBundleManager.instance;
        var names = manager.GetAllAssetBundleNames().ToList();
        names.ForEach(name => manager.LoadAssetBundle(name));
        RunUntil(() => !manager.isLoading);

        var bundles = names.Select(name => manager.GetLoadedAssetBundle(name, out _)!.m_AssetBundle);
        // ToList starts the loads once. Without it each look at the sequence would start them
        // again.
        var assets = bundles.SelectMany(bundle => bundle.AssetNames.Select(bundle.LoadLater)).ToList();
        RunUntil(() => assets.TrueForAll(asset => asset.IsDone));
        Assert.All(assets, asset => Assert.NotNull(asset.Asset));
        Assert.DoesNotContain(Logged, entry => entry.Level >= LogLevel.Warning);
    }

    [Fact]
    public void TheContentNamesTheMissionsThatAreMeasured()
    {
        // The settings are static and may be left from another test. Without them no mission is
        // tracked, not even first_light.
        AppsFlyerDelegateSettings.DefaultSettings = null;
        Assert.False(AppsFlyerDelegateSettings.ShouldTrackMission("first_light"));
        LoadContent();
        var loading = AppsFlyerDelegateSettings.LoadDefaultSettings();
        RunUntil(() => loading.IsCompletedSuccessfully);
        Assert.Equal((true, false), (AppsFlyerDelegateSettings.ShouldTrackMission("first_light"), AppsFlyerDelegateSettings.ShouldTrackMission("other")));
    }

    [Fact]
    public void TheContentSaysHowLongAScreenMayBe()
    {
        LoadContent();
        var loading = UIAspectLimiterSettings.LoadDefaultSettings();
        RunUntil(() => loading.IsCompletedSuccessfully);
        Assert.NotNull(UIAspectLimiterSettings.DefaultSettings);
    }
}
