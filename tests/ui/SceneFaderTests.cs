/*
 * Checks that a cover drawn over a running fade stays opaque, whether that fade was going out or
 * coming in.
 */
namespace Tests;

public sealed class SceneFaderTests : GameTest
{
    /// <summary>A game that starts anew stays covered, whatever was fading before.</summary>
    [Fact]
    public void AnOldFadeLeavesTheNextCoverAlone()
    {
        var followed = "";
        SceneFader.FadeOut(0.1, Color.Black, callback: () => followed += "a");
        Frames(2);
        SceneFader.DrawColor(Color.White);
        // Time enough for the old fade of 0.1 to have run out; its callback is still expected,
        // once.
        Frames(20);
        var cover = SceneTree.FindFirst<SceneFader>()!.Object.GetInChildren<CanvasGroup>()!;
        Assert.Equal((1f, "a"), (cover.Alpha, followed));

        SceneFader.FadeIn(0.1, Color.Black, callback: () => followed += "b");
        Frames(2);
        SceneFader.DrawColor(Color.Black);
        // Once the player is forgotten, the interrupted fade's callback must not run, so "b" never
        // appears.
        GameInit.ForgetPlayer();
        Frames(20);
        Assert.Equal((1f, true, "a"), (cover.Alpha, cover.Object.IsActive, followed));
    }
}
