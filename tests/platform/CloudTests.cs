/*
 * Checks the cloud provider's signals and the filter for achievements. Listeners are added before
 * Initialize, and hear nothing until frames have passed: first that the provider is ready, then
 * that the cloud is loaded.
 */
using Skyvault;

namespace Tests.Platform;

public sealed class CloudTests : EngineTest
{
    public override void Dispose()
    {
        Cloud.Reset();
        base.Dispose();
    }

    /// <summary>The start of the game waits for the second signal.</summary>
    [Fact]
    public void TheCloudReportsThatItIsLoadedAfterTheCallThatAsked()
    {
        var heard = new List<string>();
        var provider = Cloud.Provider;
        provider.OnInitializeComplete.Add(() => heard.Add("ready"));
        provider.OnCloudLoadComplete.Add(success => heard.Add($"loaded {success}"));
        provider.Initialize(loadsCloud: true);
        Assert.Empty(heard);
        Frames(2);
        Assert.Equal(["ready", "loaded True"], heard);
    }

    [Fact]
    public void OnlyAchievementsOfTheGameAreGranted()
    {
        var granted = new List<string>();
        // The callback runs for a granted symbol only, so the unknown "Level_9" and the empty one
        // leave no trace.
        foreach (var symbol in new[] { "Level_9", "Level_10", "art_of_war", "" }) SkyvaultDelegate.grantAchievement(symbol, () => granted.Add(symbol));
        Assert.Equal(["Level_10", "art_of_war"], granted);
    }
}
