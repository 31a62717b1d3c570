/*
 * Checks how downloaded bundles are kept on disk, found again after a restart, and cleared or
 * trimmed. Each test fills a folder of bundles that stands for the server and loads from it.
 * Restart drops the manager but leaves the disk as it is, so what a second load finds must come
 * from the cache or be downloaded again.
 */
namespace Tests;

public class BundleCacheTests : BundleTest
{
    private static string Cache => Files.Data("bundles");

    [Fact]
    public void ASecondStartDownloadsOnlyTheList()
    {
        Bundles.Add("ship", "hull");
        LoadContent();
        Load("ship");
        Assert.Single(Directory.GetFiles(Cache));

        Restart();
        // Without the server's copy the bundle can only come from the disk.
        File.Delete(Bundles.PathOf("ship"));
        Assert.Equal("hull", Run(AssetBundleManager.LoadAssetAsync<string>("ship", "asset")));
    }

    [Fact]
    public void ASpoiltFileIsDownloadedAgain()
    {
        Bundles.Add("ship", "hull");
        LoadContent();
        Load("ship");
        Restart();
        var file = Assert.Single(Directory.GetFiles(Cache));
        // Only the first 20 bytes stay, so the file is there but can't be used.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..20]);
        Assert.Equal("hull", Run(AssetBundleManager.LoadAssetAsync<string>("ship", "asset")));
        Assert.Equal(File.ReadAllBytes(Bundles.PathOf("ship")), File.ReadAllBytes(file));
    }

    [Fact]
    public void AFullDiskOnlyCostsDownloads()
    {
        // No folder can be made where a file lies.
        File.WriteAllText(Cache, "");
        Bundles.Add("ship", "hull");
        // Another version makes a start clear the cache, as a test below shows; the current one
        // rules that out here.
        Preferences.Set("asset_cache_build_version", BuildVersion.ClientVersion);
        LoadContent();
        Assert.Equal("hull", Run(AssetBundleManager.LoadAssetAsync<string>("ship", "asset")));
        Assert.Contains(Logged, entry => entry.Message.StartsWith("Downloaded content cannot be kept"));
    }

    [Fact]
    public void TheServerCanHaveTheCacheClearedOnce()
    {
        Bundles.Add("ship");
        var config = new AssetConfig { assetForceCacheCleanId = 3 };
        LoadContent(config);
        Load("ship");
        Restart(config);
        // The id is still 3, so the file stays. Only a new id clears the cache, and it is then
        // remembered.
        Assert.Single(Directory.GetFiles(Cache));

        config.assetForceCacheCleanId = 4;
        Restart(config);
        Assert.False(Directory.Exists(Cache));
        Assert.Equal(4, Preferences.GetInt(BuildVersion.ClientVersion + "/asset_force_cache_clear_id"));

        Load("ship");
        // The id stays 4 here, so the other version alone must clear the cache.
        Preferences.Set("asset_cache_build_version", "0.9");
        Restart(config);
        Assert.False(Directory.Exists(Cache));
    }

    [Fact]
    public void WhatWasNotUsedForLongestGoes()
    {
        Directory.CreateDirectory(Cache);
        for (var i = 0; i < 4; i++)
        {
            var file = Path.Combine(Cache, $"{i}");
            File.WriteAllBytes(file, new byte[100]);
            // Files 0 to 3 get the days 1, 4, 3 and 2, so that age and name differ in order. Of
            // 400 bytes 250 may stay: 0 and 3, the oldest, go, and 200 remain.
            File.SetLastWriteTimeUtc(file, new DateTime(2020, 1, 1 + i * 3 % 4));
        }
        BundleCache.Trim(250);
        Assert.Equal(["1", "2"], Directory.GetFiles(Cache).Select(Path.GetFileName).Order());
    }

    private static void Restart(AssetConfig? config = null)
    {
        AssetBundleManager.EnsureDestroyed();
        LoadContent(config);
    }
}
