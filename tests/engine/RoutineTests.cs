/*
 * Checks in which frame routines and tasks go on, and how they end. A test starts iterators on the
 * Host component, or async methods beside them, runs a number of frames and compares the entries
 * that the steps left in _heard. Where the exact frame matters, the entry holds Clock.Frame.
 * Routines belong to their host, so switching its object off ends them, while a task that nobody
 * awaits reports its failure to the log through Forget.
 */
using System.Collections;

namespace Tests;

public class RoutineTests : EngineTest
{
    private readonly List<string> _heard = [];
    private readonly Host _host;

    public RoutineTests() => _host = new SceneObject("host").Add<Host>();

    [Fact]
    public void TheFirstStepRunsInsideTheStartCallAndWaitsAreShared()
    {
        // One wait object serves both routines, so it must not keep the start time itself: b
        // begins three frames after a and has to end three frames after it.
        var wait = Wait.Seconds(0.095);
        IEnumerator Work(string name)
        {
            _heard.Add(name);
            yield return wait;
            _heard.Add(name);
        }
        _host.StartRoutine(Work("a"));
        Frames(3);
        _host.StartRoutine(Work("b"));
        // No frame has run since b was started, so its entry comes from within StartRoutine.
        Assert.Equal(["a", "b"], _heard);
        Frames(3);
        Assert.Equal(["a", "b", "a"], _heard);
        Frames(3);
        Assert.Equal(["a", "b", "a", "b"], _heard);
    }

    [Fact]
    public void WhoWaitsForAReplyGoesOnInTheFrameInWhichItArrives()
    {
        var reply = new TaskCompletionSource();
        IEnumerator Work()
        {
            yield return Wait.Until(() => reply.Task.IsCompleted);
            _heard.Add("routine");
        }
        async Task WorkAsync()
        {
            await reply.Task;
            _heard.Add("task");
        }
        _host.StartRoutine(Work());
        _ = WorkAsync();
        Frames();
        // Post leaves SetResult to the next frame, which is why nothing is heard straight after
        // it.
        Loop.Post(reply.SetResult);
        Assert.Empty(_heard);
        Frames();
        // Both have to go on in that one frame; sorting the entries leaves open which of them is
        // first.
        Assert.Equal(["routine", "task"], _heard.Order());
    }

    [Fact]
    public void EveryEndingRunsTheCleanUp()
    {
        IEnumerator Work(string name)
        {
            // The inner routine has no end, so this finally runs only if an ending from outside
            // reaches the outer iterator while it waits for the inner one.
            try { yield return Inner(); }
            finally { _heard.Add(name); }
        }
        static IEnumerator Inner() { while (true) yield return null; }

        var stopped = _host.StartRoutine(Work("stopped"));
        _host.StartRoutine(Work("switched off"));
        stopped.Stop();
        // Disabling the component ends nothing, as the frame below shows. Switching off the object
        // ends its routines at once, without waiting for a frame.
        _host.Enabled = false;
        Frames();
        Assert.Equal(["stopped"], _heard);
        _host.Object.SetActive(false);
        Assert.Equal(["stopped", "switched off"], _heard);

        // An inactive object refuses the routine: that is logged, and no clean-up is heard for it.
        _host.StartRoutine(Work("refused"));
        Assert.Single(Logged);
        Assert.Equal(2, _heard.Count);
    }

    [Fact]
    public void ARoutineMayStopItself()
    {
        Routine? self = null;
        IEnumerator Work()
        {
            // The first step runs before StartRoutine has returned and self is set, so the routine
            // has to wait a frame before it can use self.
            yield return null;
            try
            {
                // Stop does not cut the running step short. The step goes on to its next yield,
                // and then the finally runs instead of the code after that yield.
                self!.Stop();
                _heard.Add("still in the step");
                yield return null;
                _heard.Add("never");
            }
            finally { _heard.Add("clean"); }
        }
        self = _host.StartRoutine(Work());
        Frames(3);
        Assert.Equal(["still in the step", "clean"], _heard);
        Assert.True(self.IsDone);
    }

    [Fact]
    public void WaitsEndInTheirFrames()
    {
        var ready = false;
        IEnumerator Work()
        {
            yield return Wait.Seconds(0);
            _heard.Add($"zero {Clock.Frame}");
            yield return Wait.EndOfFrame;
            _heard.Add($"end {Clock.Frame}");
            // Begun at the end of frame 1, this wait must last to the end of frame 2 and not be
            // met by the same end again.
            yield return Wait.EndOfFrame;
            _heard.Add($"end {Clock.Frame}");
            yield return Wait.Until(() => ready);
            _heard.Add($"until {Clock.Frame}");
        }
        _host.StartRoutine(Work());
        Frames(4);
        // Four frames have passed, so the condition is first met in the fifth.
        ready = true;
        Frames();
        Assert.Equal(["zero 1", "end 1", "end 2", "until 5"], _heard);
    }

    [Fact]
    public void AWaitThatBeginsWithinAFrameLastsToTheNext()
    {
        IEnumerator Work()
        {
            yield return null;
            _heard.Add($"routine {Clock.Frame}");
        }
        // Within this test the name hides the Wait class, which the routine above does not need
        // because it yields null.
        async Task Wait(Task frame)
        {
            await frame;
            _heard.Add($"task {Clock.Frame}");
        }
        // These waits begin inside frame 1, while it is under way. None may end in that same
        // frame, not even the delay of zero, so all three are heard in frame 2.
        _host.Object.Add<Stepper>().FirstFrame = () =>
        {
            _host.StartRoutine(Work());
            Wait(Loop.NextFrame()).Forget();
            Wait(Loop.DelayUnscaled(0)).Forget();
        };
        Frames(3);
        Assert.Equal(["routine 2", "task 2", "task 2"], _heard);
    }

    [Fact]
    public void GameTimeStandsStillWhereRealTimeGoesOn()
    {
        IEnumerator Work(string name, Wait wait)
        {
            yield return wait;
            _heard.Add(name);
        }
        Clock.Scale = 0;
        _host.StartRoutine(Work("game", Wait.Seconds(0.01)));
        _host.StartRoutine(Work("real", Wait.RealSeconds(0.01)));
        Frames(5);
        Assert.Equal(["real"], _heard);
        // At five times the speed a single frame covers the 0.01 seconds that the game wait still
        // lacks.
        Clock.Scale = 5;
        Frames();
        Assert.Equal(["real", "game"], _heard);
    }

    [Fact]
    public void TasksComeBackToTheLoop()
    {
        async Task Work()
        {
            await Loop.NextFrame();
            _heard.Add($"next {Clock.Frame}");
            await Loop.Delay(0.05);
            _heard.Add($"later {Clock.Frame}");
            // Leaves for a pool thread, from which the await has to bring the method back to the
            // loop. How many frames that takes is open, hence FramesUntil below.
            await Task.Run(() => Thread.Sleep(1));
            Assert.True(Loop.IsMainThread);
            // Reaches the log through Forget. A failed assertion above would end there too, and
            // the message tells the two apart.
            throw new InvalidOperationException("on purpose");
        }
        Work().Forget();
        Assert.Empty(_heard);
        Frames(4);
        Assert.Equal(["next 1", "later 4"], _heard);
        FramesUntil(() => Logged.Count > 0);
        Assert.Equal("on purpose", Assert.Single(Logged).Message);
    }

    private sealed class Host : Component;

    private sealed class Stepper : Component
    {
        public Action FirstFrame { get; set; } = () => { };

        protected override void OnFrame()
        {
            FirstFrame();
            // Drops the action after its first run, or each further frame would start the waits
            // anew.
            FirstFrame = () => { };
        }
    }
}
