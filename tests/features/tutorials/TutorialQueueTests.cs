/*
 * Checks the command queue of the shared TutorialManager. Each Step writes its name to _done when
 * it is executed and hands out its completion callback as End, so a test decides when a command is
 * over. The queue runs nothing before StartProcessingCommands, and a command that doesn't support
 * immediate execution begins some frames after the one before it has ended.
 */
namespace Tests;

public sealed class TutorialQueueTests : GameTest
{
    private readonly List<string> _done = [];
    private static TutorialManager Manager => TutorialManager.instance;

    [Fact]
    public void CommandsRunOneAfterTheOther()
    {
        var empty = 0;
        Manager.OnQueueEmpty.Add(() => empty++);
        var (tap, late) = (new Step("tap", _done), new Step("late", _done));
        Manager.QueueCommands([tap, new Step("at once", _done) { IsImmediate = true, EndsAtOnce = true }, late], "npe", "welcome");
        Assert.Empty(_done);
        Manager.StartProcessingCommands();
        // The running command stays in the list, in colour, until it has ended.
        Assert.Equal("<#FF0000FF>npe/welcome/Step</color>\nnpe/welcome/Step\nnpe/welcome/Step", Manager.QueueInfo);

        // Pressed twice, it counts once.
        var end = tap.End!;
        end();
        end();
        // "at once" may follow immediately and ends by itself. "late" may not, and has to wait for
        // the frames below.
        Assert.Equal(["tap", "at once"], _done);
        Frames(3);
        Assert.Equal(["tap", "at once", "late"], _done);
        Assert.Equal(0, empty);
        late.End!();
        // The callback of a command long gone must not report an empty queue a second time.
        end();
        Assert.Equal(1, empty);

        // What is queued while nothing runs begins at once, also when the one before fails.
        Manager.QueueCommands([new Step("broken", _done) { Fails = true }, new Step("next", _done) { IsImmediate = true }], "npe", "map");
        Assert.Equal("next", _done[^1]);
    }

    [Fact]
    public void AForgottenCommandChangesNothingAnyMore()
    {
        Manager.StartProcessingCommands();
        var (old, next) = (new Step("old", _done), new Step("next", _done));
        Manager.QueueCommands([old, new Step("never", _done)], "npe", "welcome");
        var end = old.End!;
        end();
        // The next begins in two frames. Until then something else may have happened.
        Manager.ClearQueuedCommands();
        Manager.QueueCommand(next);
        // The end of the forgotten command comes again while "next" is queued. It must neither
        // finish "next" nor bring back "never".
        end();
        Frames(4);
        Assert.Equal(["old", "next"], _done);
        Assert.True(Manager.HasCommand(next));

        Manager.QueueCommand(new Step("waits", _done) { Tutorial = "other" });
        Manager.ClearQueuedCommands("npe");
        Assert.Equal(1, Manager.QueueSize);
        // After this the skip command begins at once, although "next" has never ended.
        Manager.PrepareSkip();
        Manager.QueueCommand(new Step("skip", _done));
        Assert.Equal("skip", _done[^1]);
        // The late end of "next" must not take the skip command off the queue.
        next.End!();
        Assert.True(Manager.HasCommands);
    }

    [Fact]
    public void APausedQueueGoesOnWhereItWas()
    {
        Manager.Pause(true);
        Manager.QueueCommands([new Step("first", _done) { EndsAtOnce = true }, new Step("second", _done)], "npe", "welcome");
        Manager.Pause(false);
        // Lifting the pause isn't enough, because processing has not been started yet.
        Assert.Empty(_done);
        Manager.StartProcessingCommands();
        // "first" is over and "second" is due in two frames. The pause holds it back, and lifting
        // the pause runs it without another frame.
        Manager.Pause(true);
        Frames(4);
        Assert.Equal(["first"], _done);
        Manager.Pause(false);
        Assert.Equal(["first", "second"], _done);
    }

    private sealed class Step(string name, List<string> done) : TutorialCommand
    {
        public bool IsImmediate { get; init; }
        public bool EndsAtOnce { get; init; }
        public bool Fails { get; init; }
        public Action? End { get; private set; }

        public override bool SupportsImmediateExecution => IsImmediate;

        public override void Execute(Action onComplete)
        {
            if (Fails) throw new InvalidOperationException("It is broken");
            done.Add(name);
            // Kept before onComplete is called, so that End is set even for a step that ends at
            // once.
            End = onComplete;
            if (EndsAtOnce) onComplete();
        }

        public override void Serialize(IStreamSerializer s) { }
    }
}
