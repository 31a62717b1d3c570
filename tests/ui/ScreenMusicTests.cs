/*
 * Tests which music is heard while screens ask for pieces and let them go. Each request names a
 * bundle, a piece and an owner, and IsHeard looks for the piece among the sounds that reach the
 * listener. The ship's own music, from HomeMusic, yields to a requested piece and returns after
 * it.
 */
namespace Tests;

public sealed class ScreenMusicTests : GameTest
{
    private readonly HomeMusic _home;

    public ScreenMusicTests()
    {
        Open<ConfirmationPopupPanel>().Close();
        _home = new SceneObject("home").Add<HomeMusic>();
    }

    [Fact]
    public void APieceGoesOnFromScreenToScreenAndIsLetGoInTheEnd()
    {
        ScreenMusic.Play("music_gauntlet", "back_room", _home);
        RunUntil(() => IsHeard("back_room"));
        Frames(90);
        ScreenMusic.Stop(_home);
        Frames(20);
        // The next screen needs a moment to open, and wants the same.
        var next = _home.Object.Add<AudioListener>();
        // The new owner asks 20 frames after the old one let go, and the piece must not pause for
        // a single frame.
        ScreenMusic.Play("music_gauntlet", "back_room", next);
        for (var i = 0; i < 300; i++)
        {
            Frames();
            Assert.True(IsHeard("back_room"));
        }
        // The first owner no longer holds the piece, so stopping it again must not silence the
        // second.
        ScreenMusic.Stop(_home);
        Frames(300);
        Assert.True(IsHeard("back_room"));

        ScreenMusic.Stop(next);
        // With its last owner gone, the bundle must be unloaded too.
        RunUntil(() => !AssetBundleManager.instance.IsAssetBundleLoaded("music_gauntlet"));
        Assert.False(IsHeard("back_room"));
    }

    [Fact]
    public void TheShipsOwnMusicGivesWayAndComesBack()
    {
        RunUntil(() => IsHeard("home"));
        ScreenMusic.Play("music_wonder", "wonder", _home);
        RunUntil(() => IsHeard("wonder") && !IsHeard("home"));
        ScreenMusic.Stop(_home);
        RunUntil(() => IsHeard("home") && !IsHeard("wonder"), seconds: 60);
        // It ends, and after a while it begins again.
        RunUntil(() => !IsHeard("home"), seconds: 60);
        RunUntil(() => IsHeard("home"), seconds: 60);
    }

    private static bool IsHeard(string piece) => Ear.Heard.Any(heard => heard.Sound.Name == piece);
}
