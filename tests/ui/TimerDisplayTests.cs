/*
 * Runs a countdown in steps of whole seconds and checks its label and the callback at its end,
 * including callbacks that set the same timer again.
 */
using Game.Activities;

namespace Tests;

public sealed class TimerDisplayTests : PanelTest
{
    private const string Scene = "<TimerDisplay rect=\"center 200 40\"><Text name=\"ValueTxt\"/></TimerDisplay>";

    private readonly List<string> _heard = [];

    public TimerDisplayTests() => Clock.Provider = new GameTime();

    [Fact]
    public void ItCountsDownAndEnds()
    {
        var (timer, label) = Make();
        timer.Set(Timestamp.FromOffset(62.5f), () => _heard.Add("over"), fullString: "in {0}", clearOnComplete: true);
        Assert.Equal("in 1m 2s", label.Value);
        // 62.5 seconds less 3 leaves 59.5, and fractions are cut off, hence 59s. The next 61 steps
        // pass zero, and the callback is heard just once.
        Frames(3, 1);
        Assert.Equal("in 59s", label.Value);
        Frames(61, 1);
        Assert.Equal(("", "over"), (label.Value, string.Join(' ', _heard)));
    }

    [Fact]
    public void TheNextCountdownCanBeginAtTheEnd()
    {
        var (timer, label) = Make();
        timer.Set(Timestamp.FromOffset(-1), () => timer.Set(Timestamp.FromOffset(9.5f)), clearOnComplete: true);
        // The first step notices the end and starts 9.5 seconds; two more leave 7.5. Clearing on
        // completion must not wipe this new countdown.
        Frames(3, 1);
        Assert.Equal("7s", label.Value);
        timer.Clear();
        Frames(2, 1);
        Assert.Equal("", label.Value);
    }

    [Fact]
    public void AnEndThatSetsOneAlreadyPassedIsToldOnceASecond()
    {
        var (timer, _) = Make();
        void Begin() => timer.Set(Timestamp.FromOffset(-1), () =>
        {
            _heard.Add("over");
            Begin();
        }, clearOnComplete: true);
        Begin();
        // `Set` must not call back at once even for a time already passed, or `Begin` would call
        // itself without end.
        Assert.Empty(_heard);
        Frames(3, 1);
        Assert.Equal(3, _heard.Count);
    }

    private (TimerDisplay Timer, Text Label) Make()
    {
        var timer = Load<TimerDisplay>(Scene);
        return (timer, timer.Object.GetInChildren<Text>()!);
    }
}
