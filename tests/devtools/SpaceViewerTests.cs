/*
 * Walks through the viewer that starts the game directly in a stored place. The single test stores
 * a place, loads the start scene, moves about with the spaceview commands and finally leaves the
 * mode, so its steps build on one another and cannot be reordered.
 */
using Fenwold.Test;
using KelmSpace;

namespace Tests.DevTools;

/// <summary>The game begins in a place, and nobody signs in.</summary>
public sealed class SpaceViewerTests : GameTest
{
    private const string First = "map_corrin_deep_hold", Second = "map_halden_reach_halden_ring";

    /// <summary>
    /// The log is static, so lines from an earlier test could still be in it.
    /// </summary>
    public SpaceViewerTests() => ConsoleLog.Clear();

    [Fact]
    public void OneGoesFromPlaceToPlaceAndFindsTheWayOut()
    {
        // The place must be stored before the start scene loads, since that is what leads there
        // instead of to signing in.
        SpaceViewer.StorePlace(First);
        Scenes.Load("Start");
        RunUntil(() => SpaceViewer.HasArrived);
        Assert.Null(SceneTree.FindFirst<AutoSignInPanel>());
        Assert.Equal(First, SpaceViewer.CurrentPlace);

        var places = Say("spaceview-list").Split('\n');
        Assert.Contains("map_needle_gap_needles_eye", places);
        Assert.Equal("Invalid place map_nowhere", Say("spaceview-load MAP_nowhere"));
        Assert.Equal("Loading " + Second, Say("spaceview-load-next"));
        // The second of two quick wishes counts.
        Say("spaceview-load " + places[^1]);
        Say("spaceview-load " + Second.ToUpperInvariant());
        RunUntil(() => SpaceViewer.HasArrived);
        // One ship and one world: the wish that was overtaken must leave neither behind.
        Assert.Equal((Second, 1, 1), (SpaceViewer.CurrentPlace, SceneTree.FindAll<SpaceShip>().Count, SceneTree.FindAll<SpaceWorld>().Count));
        Say("spaceview-set " + places[^1]);
        // The last place was just set, so the next one is the first again.
        Assert.Equal("Loading " + places[0], Say("spaceview-load-next"));
        RunUntil(() => SpaceViewer.HasArrived);

        Assert.Equal(["spaceview-set", "spaceview-list", "spaceview-load", "spaceview-load-next", "HELP"], CommandDatabase.All.Select(command => command.Name));
        // Without a place the same command ends the mode, after which spaceview-load-next is
        // refused.
        Assert.Equal("Will return to normal gameplay on restart", Say("spaceview-set"));
        Assert.Equal("This cheat is only valid in SpaceView", Say("spaceview-load-next"));
        Assert.False(SpaceViewer.IsWanted);
    }

    /// <summary>
    /// Lines typed are left out, so only answers are returned. No frames run here, hence the waits
    /// for HasArrived in the test.
    /// </summary>
    private static string Say(string line)
    {
        ConsoleLog.Clear();
        ConsoleController.Submit(line);
        return string.Join('\n', ConsoleLog.Lines.Where(said => said.Kind != ConsoleLineKind.Typed).Select(said => said.Text)).Trim();
    }
}
