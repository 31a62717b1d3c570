/*
 * Damages or removes a bundle on the server's side and checks that loading retries, gives up in
 * the end, and works again once the file is whole. The tests also follow which bundles stay
 * loaded, since a bundle holds its dependencies.
 */
namespace Tests;

public class BundleFailureTests : BundleTest
{
    private readonly List<string> _errors = [];

    [Fact]
    public void ADownloadIsTriedAgainUntilItComesWhole()
    {
        Bundles.Add("ship", "hull");
        LoadContent();
        var whole = File.ReadAllBytes(Bundles.PathOf("ship"));
        // Without its last 30 bytes the file arrives but can't be opened; later it is missing
        // altogether. Both must lead to another try.
        File.WriteAllBytes(Bundles.PathOf("ship"), whole[..^30]);
        var load = AssetBundleManager.LoadAssetAsync<string>("ship", "asset");
        RunUntil(() => Logged.Exists(entry => entry.Message.StartsWith("Asset Bundle downloaded is null, name: ship")));
        File.Delete(Bundles.PathOf("ship"));
        RunUntil(() => Manager.PrintLoadingState().Contains("retry: 6"));
        File.WriteAllBytes(Bundles.PathOf("ship"), whole);
        Assert.Equal("hull", Run(load));
    }

    [Fact]
    public void ABundleThatHasFailedCanBeLoadedLater()
    {
        Bundles.Add("base");
        Bundles.Add("ship", "hull", dependencies: "base");
        LoadContent();
        Manager.OnDownloadError.Add(failure => _errors.Add(failure.Bundle));
        var whole = File.ReadAllBytes(Bundles.PathOf("ship"));
        File.Delete(Bundles.PathOf("ship"));
        var load = Manager.LoadAssetAsync("ship", "asset");
        var waited = 0.0;
        while (_errors.Count == 0)
        {
            // The pauses grow up to half a minute each.
            var isWaiting = Http.InFlight.Count > 0;
            if (isWaiting) Thread.Sleep(1);
            // During a request the game's clock stands still, so real network time doesn't count.
            // Otherwise each frame passes one second, and waited adds up only the pauses.
            Frames(1, isWaiting ? 0 : 1);
            waited += isWaiting ? 0 : 1;
        }
        Assert.InRange(waited, 4000, 6000);
        Assert.Equal(["ship"], _errors);
        Assert.True(load.IsDone);
        Assert.Null(load.GetAsset());
        Frames();
        // The failed load must let go of "base" too, which was itself sound.
        Assert.Equal("", Loaded);

        File.WriteAllBytes(Bundles.PathOf("ship"), whole);
        Assert.Equal("hull", Run(AssetBundleManager.LoadAssetAsync<string>("ship", "asset")));
        // The one whose load failed gives his reference back; the other still holds his.
        Manager.UnloadAssetBundle("ship");
        Assert.Equal("base ship", Loaded);
        Manager.UnloadAssetBundle("ship");
        // With the last reference to "ship" gone, "base" goes as well.
        Assert.Equal("", Loaded);
    }
}
