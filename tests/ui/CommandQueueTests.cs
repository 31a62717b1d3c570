/*
 * Checks that the queue runs its commands in order, one at a time, while the parts of a composite
 * run side by side. Each sample writes its name with a plus when it starts and a minus when it
 * ends, so the list tells the order of events.
 */
using System.Collections;

namespace Tests;

public class CommandQueueTests : EngineTest
{
    private readonly List<string> _done = [];

    [Fact]
    public void CommandsRunOneAfterAnother()
    {
        var host = new SceneObject("host").Add<Host>();
        var processor = new UICommandQueueProcessor(host);
        processor.Enqueue(Command("a", 2));
        processor.Enqueue(new CompositeUICommand(host, Command("b", 1), Command("c", 3)));
        processor.Enqueue(new CompositeUICommand(host));
        processor.Enqueue(Command("d", 1));
        processor.Start();
        // The first command starts within Start itself, before a frame has passed.
        Assert.Equal(["a+"], _done);
        Frames(3);
        // After a has ended, b and c begin together, and neither waits for the other.
        Assert.Equal(["a+", "a-", "b+", "c+"], _done);
        Frames(2);
        Assert.Equal("b-", _done[^1]);
        // The command that runs goes on to its end; nothing comes after it.
        processor.Clear();
        Frames(10);
        Assert.Equal("c-", _done[^1]);

        processor.Stop();
        processor.Enqueue(Command("e", 1));
        Frames(3);
        Assert.Equal("c-", _done[^1]);
        processor.Start();
        Assert.Equal("e+", _done[^1]);
    }

    private Sample Command(string name, int frames) => new(_done, name, frames);

    private sealed class Host : Component;

    private sealed record Sample(List<string> Done, string Name, int Frames) : UICommand
    {
        public IEnumerator Execute()
        {
            Done.Add(Name + "+");
            // Each yield waits for one frame, so the minus follows that many frames after the
            // plus.
            for (var i = 0; i < Frames; i++) yield return null;
            Done.Add(Name + "-");
        }
    }
}
