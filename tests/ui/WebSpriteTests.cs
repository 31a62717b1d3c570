/*
 * Drives a WebSprite through loading, failing and queueing, frame by frame. Each test calls
 * LoadContent first, then assigns an ImageRef and lets frames run until the sprite changes. What
 * is checked right after an assignment, with no frame between, must already hold at once. Bundle
 * counts and requests in flight show what stays loaded or waits.
 */
namespace Tests;

public class WebSpriteTests : GameTest
{
    private static readonly ImageRef _portrait = new("/crew/amaya_corrow.png");
    private static readonly ImageRef _icon = new("mastery_lowest_icon", "atlas_qvm_icons_info");

    private static int LoadedBundles => AssetBundleManager.instance.LoadedAssetBundlesCount;

    [Fact]
    public void APictureFadesInAndLeavesWithItsBundle()
    {
        LoadContent();
        var image = Make("image");
        Assert.Equal(0, image.Alpha);
        image.ImageRef = _portrait;
        RunUntil(() => image.Sprite is not null);
        Assert.Equal("amaya_corrow", image.Sprite!.Name);
        Frames(10);
        Assert.InRange(image.Alpha, 0.1f, 0.9f);
        Frames(10);
        Assert.Equal(1, image.Alpha);

        // An equal path in a new ImageRef must not start over: the sprite is still there before
        // any frame has run.
        image.ImageRef = new(_portrait.file);
        Assert.NotNull(image.Sprite);
        // Kept here because the image drops it for the icon, and its unloading is checked
        // afterwards.
        var portrait = image.Sprite;
        image.ImageRef = _icon;
        RunUntil(() => image.Sprite is not null);
        Assert.Equal(_icon.file, image.Sprite!.Name);
        Assert.False(portrait.IsLoaded);

        image.Object.SetActive(false);
        Frames();
        Assert.Equal(1, LoadedBundles);
        // Showing the image again is enough to get a loaded sprite, without a new ImageRef.
        image.Object.SetActive(true);
        RunUntil(() => image.Sprite is { IsLoaded: true });
    }

    [Fact]
    public void AMissingPictureShowsThatItIs()
    {
        LoadContent();
        var image = Make("image");
        (image.loadingImage, image.errorImage) = (Sprites.Get("clock"), Sprites.Get("close"));
        image.ImageRef = new("/crew/nobody.png");
        Assert.Same(image.loadingImage, image.Sprite);
        RunUntil(() => image.Sprite == image.errorImage);
        // The path gives both names: /crew/nobody.png is sought as nobody in images_crew_nobody.
        Assert.Contains(Logged, entry => entry.Message == "Could not find nobody in images_crew_nobody");

        // Here the atlas exists but has no sprite of that name.
        image.ImageRef = new(_icon.file + "?", _icon.spriteAtlasInfo);
        RunUntil(() => image.Sprite == image.errorImage);
        Frames();
        Assert.Equal(1, LoadedBundles);
        Assert.DoesNotContain(Logged, entry => entry.Level == LogLevel.Warning);

        // An empty path counts as still loading, not as an error.
        image.ImageRef = new("");
        Assert.Same(image.loadingImage, image.Sprite);
    }

    [Fact]
    public void PicturesOfLowPriorityComeOneByOne()
    {
        LoadContent();
        var images = Enumerable.Range(0, 4).Select(i => Make($"{i}")).ToArray();
        foreach (var image in images)
        {
            image.lowPriority = true;
            image.ImageRef = _portrait;
        }
        images[1].ImageRef = new("/crew/ambrose_kett.png");
        Assert.Single(Http.InFlight);
        // A picture that is hidden while it loads, and one that waits, make room for the others.
        images[0].Object.SetActive(false);
        images[2].Object.SetActive(false);
        RunUntil(() =>
        {
            // Checked at each poll, so the limit holds all the way; zero is allowed between two
            // requests.
            Assert.InRange(Http.InFlight.Count, 0, 1);
            return images[1].Sprite is not null && images[3].Sprite is not null;
        });
    }

    private static WebSprite Make(string name) => new SceneObject(name, isRect: true).Add<WebSprite>();
}
