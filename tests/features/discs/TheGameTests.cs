/*
 * Plays the disc game through simulated mouse and touch, and checks that closing its panel clears
 * it away. The constructor sets the stored level to 0 on the server before loading the player, so
 * both tests start at level 1. Screen positions come from the discs themselves through the main
 * camera.
 */
namespace Tests.Features;

public sealed class TheGameTests : GameTest
{
    public TheGameTests()
    {
        SignInAsVeteran();
        LoadContent();
        LoadPanels();
        Server.Edit(player => player.Character["xrv_the_game_level"] = 0);
        LoadPlayer();
    }

    [Fact]
    public void WhatIsThrownIsSwallowedUntilALevelHasNoHungryCreatureLeft()
    {
        Open<TheGameLauncherPanel>();
        RunUntil(() => Sees("Level 1"));
        RunUntil(() => Character.Get.xrv_the_game_level == 1);
        var game = SceneTree.FindFirst<TheGame>()!;
        Assert.Equal((1, 1), (game.Discs.Count, game.Targets.Count));
        // Beside the disc nothing happens.
        Player.MoveTo(new Vector2(0, 400));
        Player.Press();
        Player.Release();
        Assert.False(game.Discs[0].isFlung);

        // A finger throws, too, wherever the mouse is.
        Player.Touch(0, PlaceOf(game.Discs[0]));
        Player.Lift(0);
        RunUntil(() => Sees("Level 2"));
        RunUntil(() => Character.Get.xrv_the_game_level == 2);
        // Discs are thrown as they come until the level is won. The step at the end keeps time
        // moving when there is none to throw, or the loop would not end.
        while (!Sees("Level 3"))
        {
            // No two targets share a place, and none lies beyond column 6 or row 2.
            Assert.Equal(game.Targets.Count, game.Targets.Select(target => (target.x, target.y)).Distinct().Count());
            Assert.All(game.Targets, target => Assert.True(target is { x: < 7, y: < 3 }));
            if (game.Discs.Count > 0) Throw(game);
            Loop.Step(1 / 60.0);
        }
    }

    [Fact]
    public void NothingIsLeftOfItOnceItIsClosed()
    {
        var panel = Open<TheGameLauncherPanel>();
        // While it still loads, and once more when it is there.
        panel.Close();
        // Closing does not stop the loading, so it is seen through, with a step more, to show that
        // a late arrival does not bring up the game after all.
        RunUntil(() => !AssetBundleManager.instance.isLoading);
        Loop.Step(0.1);
        Assert.Null(SceneTree.FindFirst<TheGame>());
        Open<TheGameLauncherPanel>();
        RunUntil(() => Sees("Level 1"));
        Assert.Equal(RenderingStack.Mode.Whatever, RenderingStack.Top);
        panel.Close();
        Assert.Equal(RenderingStack.Mode.World, RenderingStack.Top);
        Assert.Null(SceneTree.FindFirst<TheGame>());
    }

    private static void Throw(TheGame game)
    {
        var disc = game.Discs[0];
        Player.MoveTo(PlaceOf(disc));
        Player.Press();
        Player.Release();
        // Waits until the throw has registered, so the caller does not take hold of the same disc
        // as if it were still at rest.
        RunUntil(() => disc.isFlung);
    }

    private static Vector2 PlaceOf(TheGameDisc disc) => Camera.Main!.ToScreen(disc.Seen).XY;
}
