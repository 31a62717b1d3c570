/*
 * Checks small engine helpers one by one: delayed actions, typed events, the error marker, the bit
 * grid, the piecewise curve and the ordered map. The tests share no fields. What reaches over
 * frames is stepped by hand with Frames, so a result is only asserted once enough frames have run.
 * The log gathered in Logged serves as a second witness, since a helper that fails quietly would
 * still leave an entry there.
 */
using Core.Config;
using Core.Serialization.SmallerJSON;
using Core.Utility;
using Game.ServerState;

namespace Tests;

public class UtilityTests : EngineTest
{
    [Fact]
    public void ADelayedActionFollowsTheRealClockAndCanBeCalledOff()
    {
        var done = "";
        // With the game clock stopped, only real time can bring the delays to their end.
        Clock.Scale = 0;
        TimeUtil.Cancellation first = new() { Cts = TimeUtil.Delay(() => done += "a", 2) };
        TimeUtil.Cancellation second = new() { Cts = TimeUtil.Delay(() => done += "b", 2) };
        // 1.9 seconds fall just short of the delay of 2. The next three frames of 0.2 take the
        // total to 2.5, so the first action runs while the second has already been called off.
        Frames(1, 1.9);
        second.Cancel();
        Frames(3, 0.2);
        // Cancelling after the action has run, cancelling twice and cancelling without a Cts must
        // all pass without a log entry.
        first.Cancel();
        second.Cancel();
        new TimeUtil.Cancellation().Cancel();
        Assert.Equal("a", done);
        Assert.Empty(Logged);
    }

    private class Docked : Core.Utility.GameEvent;
    private sealed class DockedAtNight : Docked;

    [Fact]
    public void EventsGoByTheTypeTheyAreRaisedAs()
    {
        var heard = new List<string>();
        void Docked(Docked _) => heard.Add("docked");
        void AtNight(DockedAtNight _) => heard.Add("night");
        GameEventManager.AddListener<Docked>(Docked);
        GameEventManager.AddListener<DockedAtNight>(AtNight);
        // The type argument picks the listeners, not the object's own class, so only "docked" is
        // added here. Further down the compiler infers DockedAtNight from the argument, and only
        // "night" is added.
        GameEventManager.Raise<Docked>(new DockedAtNight());
        GameEventManager.RemoveListener<Docked>(Docked);
        GameEventManager.Raise(new Docked());
        GameEventManager.Raise(new DockedAtNight());
        GameEventManager.RemoveListener<DockedAtNight>(AtNight);
        Assert.Equal(["docked", "night"], heard);
    }

    [Fact]
    public void TheFirstExceptionShowsADot()
    {
        ConfigDatabase.Init();
        var trigger = new SceneObject("Errors").Add<ErrorDotTrigger>();
        trigger.Intialize();
        Log.Error("not this");
        Frames();
        Assert.Empty(trigger.Object.Children);
        // Three exceptions in a row must still give a single child.
        for (var i = 0; i < 3; i++) Log.Exception(new InvalidOperationException("this"));
        Frames(2);
        Assert.Single(trigger.Object.Children);

        // Reset removes the dot and also arms the trigger again, which the next exception proves.
        trigger.Reset();
        Assert.Empty(trigger.Object.Children);
        Log.Exception(new InvalidOperationException("again"));
        Frames(2);
        Assert.Single(trigger.Object.Children);
        Assert.DoesNotContain(Logged, entry => entry.Level == LogLevel.Warning);

        ConfigDatabase.SetString("env", "production", persist: false);
        trigger.Intialize();
        Frames();
        // The setting is put back before the assertion, so a failure there does not leave
        // "production" behind.
        ConfigDatabase.Reset("env");
        Assert.True(trigger.Object.IsDestroyed);
    }

    [Fact]
    public void AGridKnowsItsNeighbours()
    {
        var grid = new BitGrid(5, 7);
        // The 35 cells are rounded up to 64, so Length is not the number of cells. Cells are
        // numbered row by row: (1, 6) is 6 * 5 + 1 = 31.
        Assert.Equal(64, grid.Length);
        grid.SetBit(1, 0, true);
        grid.SetBit(1, 6, true);
        Assert.True(grid.GetBit(31) && grid.GetBit(1, 6));

        var around = new BitGrid.Neighbors();
        // The last argument settles what lies beyond the edge: with true it counts as clear, with
        // false as set. North and west of (0, 0) therefore change between the two calls, while
        // south is a clear cell inside the grid and stays false.
        grid.GetNeightbors(0, 0, around, true);
        Assert.True(around is { east: true, north: false, west: false, south: false, southEast: false });
        Assert.Equal((1, 0), around.GetRandom(true));
        grid.GetNeightbors(0, 0, around, false);
        Assert.True(around is { north: true, west: true, east: true, south: false });
        Assert.Equal((0, 0), new BitGrid.Neighbors().GetRandom(true));
    }

    [Fact]
    public void ACurveOfStraightLines()
    {
        PiecewiseLinearFunction Load(string steps)
        {
            var curve = new PiecewiseLinearFunction();
            JsonSerializable.Deserialize(curve, (ArrayDict)Json.Deserialize($$"""{"steps": {{steps}}}""")!, ListMode.kMerge);
            return curve;
        }
        var curve = Load("""[{"x": 0, "y": 0}, {"x": 10, "y": 100}, {"x": 20, "y": 120}]""");
        // Between two steps the value is interpolated: 15 lies halfway from 10 to 20, so it gives
        // 110. Past either end the nearest step's y holds, as 30 gives 120 and, below, 1 gives 10.
        Assert.Equal([0, 50, 110, 120], new[] { 0f, 5, 15, 30 }.Select(curve.ValueFor));
        Assert.Equal(10, Load("""[{"x": 2, "y": 10}, {"x": 4, "y": 20}]""").ValueFor(1));
    }

    [Fact]
    public void MapsKeepTheirOrder()
    {
        var map = new Map<string, int>();
        map.set("a", 1);
        map.set("b", 2);
        map.set("b", 3);
        // Keys that are not named are dropped, missing ones are added with the default value, and
        // "b" keeps the 3 that replaced its 2.
        map.VerifyKeys(["b", "c"]);
        Assert.Equal(["b 3", "c 0"], map.KeysList.Select(key => $"{key} {map.get(key)}"));
        map.Remove("b");
        Assert.Equal((0, 1), (map.get("b"), map.Count));
    }
}
